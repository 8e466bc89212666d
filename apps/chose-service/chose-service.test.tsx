import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { session } from '~/core/session';
import { wechat } from '~/platform/wechat';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, world } from '~/test/world';
import ChoseService from './index';

const channels = (qq: string, weChat: string) => {
  world.sandbox.control('customer service: qq', { on: qq });
  world.sandbox.control('customer service: weChat', { on: weChat });
};

test('QQ accounts come before WeChat’s, and each opens its own conversation', async () => {
  channels('1', '1');
  const talk = jest.spyOn(wechat, 'customerService').mockImplementation();
  const open = jest.spyOn(Linking, 'openURL').mockRejectedValueOnce(new Error()).mockResolvedValue(true);
  openScreen(ChoseService, {}, 'ChoseService');
  await screen.findByText('客服小云');
  expect(asked()).toEqual(['GET /customerService/qq/detail/0/2', 'GET /customerService/weChat/detail/0']);
  expect(screen.getAllByText(/^客服小|售/).map(({ props }) => props.children)).toEqual([
    '客服小云',
    '客服小福',
    '售前咨询',
    '售后服务',
  ]);
  fireEvent.press(screen.getByText('售后服务'));
  expect(talk.mock.calls[0]?.[0]).toEqual({ corpId: 'ww-mall', url: 'https://work.weixin.example/kfid/after' });
  fireEvent.press(screen.getByText('客服小云'));
  await waitFor(() => expect(world.alerts).toEqual(['在线客服 暂未安装手机QQ，无法打开，请先安装?']));
  await answerAlert('确定');
  expect(open.mock.calls.flat()).toEqual([
    'mqqwpa://im/chat?chat_type=wpa&uin=800012345&version=1&src_type=web',
    expect.stringContaining('apps.apple.com'),
  ]);
  open.mockRestore();
});

test('a store without contacts says so, and a failed request can be tried again', async () => {
  channels('0', '0');
  world.sandbox.fail('/customerService/weChat/detail/7', { code: 'K1', message: '稍后再试' }, 1);
  openScreen(ChoseService, { storeId: 7 }, 'ChoseService');
  await screen.findByText('稍后再试');
  fireEvent.press(screen.getByText('刷新重试'));
  await screen.findByText('暂时没有可以联系的客服');
});

test('the back button returns to the user centre if the buyer came from there', async () => {
  session.routerList = ['UserCenter'];
  openScreen(ChoseService, { whereFrom: 'UserCenter' }, 'ChoseService');
  fireEvent.press(screen.getByLabelText('返回'));
  expect([world.opened, emitted('router: back')]).toEqual([[{ routeName: 'UserCenter' }], []]);
  await screen.findByText('售前咨询');
});
