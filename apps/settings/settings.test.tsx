import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { session } from '~/core/session';
import * as platformAlert from '~/platform/alert';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import AboutUs from '../about-us';
import Settings from './index';
import Version from './version';

const press = async (label: string | RegExp) => fireEvent.press(await screen.findByLabelText(label));

test('the settings offer a customer every screen that has no other entry', async () => {
  await logIn();
  openScreen(Settings);
  await screen.findByText('138****5678');
  for (const label of ['基础信息', '账户安全', '登录密码', '财务信息', '收货地址', '消息推送', '关于我们'])
    await press(label);
  await press(/^版本号/);
  expect(world.opened).toEqual([
    { routeName: 'UserInfo' },
    { routeName: 'UserSafe' },
    { routeName: 'UserPassword', fromSetting: true },
    { routeName: 'UserFinance' },
    { routeName: 'UserReceiveAddress', whereFrom: 'UserCenterWithoutBottom' },
    { routeName: 'PushSetting' },
    { routeName: 'AboutUs' },
    { routeName: 'Version', upgradeInfo: expect.objectContaining({ dotShow: false, oldVersion: '1.0.0' }) },
  ]);
});

test('a visitor’s settings send no customer requests, and have no logout button', async () => {
  openScreen(Settings);
  await press('分享应用');
  await screen.findByText('微信好友');
  expect(asked().filter((request) => request.includes('customerCenter'))).toEqual([]);
  expect(screen.queryByLabelText('退出账号')).toBeNull();
});

test.each([
  [false, undefined, 'UserCenterWithoutBottom', 0],
  [false, ['UserCenter'], 'UserCenter', 0],
  [true, ['UserCenter'], 'UserCenter', 1],
])('a logout, with a required login: %s, and the tabs %j', async (needLogin, routerList, routeName, modals) => {
  const alert = jest.spyOn(platformAlert, 'showAlert').mockImplementation(({ buttons }) => buttons.at(-1)?.onPress?.());
  await logIn();
  Object.assign(session, { needLogin, routerList });
  openScreen(Settings);
  await press('退出账号');
  expect(session.token).toBe('');
  const asks = emitted('loginModal:toggleVisible');
  expect(asks).toHaveLength(modals);
  asks[0]?.callBack?.();
  expect(world.opened).toEqual([{ routeName }]);
  alert.mockRestore();
});

test.each([
  ['1.10.0', '1.0.0', 1],
  ['1.0.0', '1.0.0', 0],
])('with %s as the newest version', async (version, shown, updates) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  world.sandbox.control('new version', { version });
  openScreen(Version);
  await screen.findByText(shown);
  expect(screen.queryAllByText(`最新版本号${version}`)).toHaveLength(updates);
  if (updates) {
    await press('立即更新');
    await waitFor(() => expect(open).toHaveBeenCalled());
  }
  open.mockRestore();
});

test('a page about the mall that failed to load is not shown as empty', async () => {
  world.sandbox.fail('/mobile-setting/get-about-us', 'no connection', 1);
  openScreen(AboutUs);
  await press('刷新重试');
  await waitFor(() => expect(screen.queryByText('刷新重试')).toBeNull());
});
