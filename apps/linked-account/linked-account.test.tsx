import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { wechat } from '~/platform/wechat';
import type { WeChatAuth } from '~/platform/wechatTypes';
import { people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import LinkedAccount from './index';

let answer: (auth: WeChatAuth) => void;
beforeEach(async () => {
  await logIn();
  jest.spyOn(wechat, 'onAuth').mockImplementation((take) => {
    answer = take;
    return () => undefined;
  });
  jest.spyOn(wechat, 'quickLogin').mockImplementation(({ state }) => answer({ state, code: 'lin', appId: 'wx-mall' }));
});
afterEach(() => void jest.restoreAllMocks());

const press = () => act(async () => void fireEvent.press(screen.getByText('微信')));

test('a WeChat user is linked, and stays linked when the server refuses to end it', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const choose = (button: string) =>
    act(async () =>
      alert.mock.calls
        .at(-1)?.[2]
        ?.find(({ text }) => text === button)
        ?.onPress?.(),
    );
  openScreen(LinkedAccount);
  await screen.findByText('未绑定');
  await press();
  screen.getByText('已绑定');
  await press();
  await choose('取消');
  expect(asked().at(-1)).toBe('POST /third/login/wechat/bind');
  await press();
  await choose('解除');
  screen.getByText('已绑定');
  const customer = people(world.sandbox.mall).byAccount('13812345678');
  if (customer?.wechat) customer.wechat.since = 0;
  await press();
  await choose('解除');
  screen.getByText('未绑定');
  expect(world.tips).toEqual(['您已绑定成功', '绑定后30天内不可解除', '解除绑定成功']);
});

test.each([
  [
    'because the user is taken shows the server’s text',
    { code: 'K010049', message: '该微信账号已绑定其他账号' },
    '该微信账号已绑定其他账号',
  ],
  ['for another reason hides the server’s text', { code: 'K000009', message: 'NullPointerException' }, '功能不可用'],
  ['without a connection says so', 'no connection', '网络错误'],
] as const)('a link that fails %s', async (_what, fault, told) => {
  world.sandbox.fail('/third/login/wechat/bind', fault);
  openScreen(LinkedAccount);
  await screen.findByText('未绑定');
  await press();
  expect(world.tips).toEqual([told]);
  screen.getByText('未绑定');
});
