import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import CancellationCheck from './check';
import { noteClosing } from './closing';
import CancellationFailed from './failed';
import UserAccountCancellation from './index';
import CancellationReason from './reason';
import CancellationSuccess from './success';

beforeEach(logIn);

const press = async (label: string) => fireEvent.press(await screen.findByLabelText(label));
const opened = (...routes: object[]) => waitFor(() => expect(world.opened).toEqual(routes));
const withdrawn = { by: 'replace', routeName: 'Main' };

test('closing the account needs the agreement', async () => {
  openScreen(UserAccountCancellation);
  await screen.findByText('138****5678');
  await press('已清楚风险，确认注销');
  expect(world.tips).toEqual(['请勾选用户注销协议']);
  await press('勾选即表示已阅读并同意');
  await press('已清楚风险，确认注销');
  await opened({ routeName: 'CancellationCheck', account: '138****5678' });
});

test('unsettled business prevents the closing, and is listed', async () => {
  world.sandbox.control('place an order');
  world.sandbox.control('pay for a membership');
  openScreen(CancellationCheck);
  await press('申请注销');
  await waitFor(() => expect(world.opened).toHaveLength(1));
  const [{ param }] = world.opened as unknown as [{ param: string }];
  openScreen(CancellationFailed, { param });
  screen.getByText('*有1条未完成或未过售后期的订单/退单');
  screen.getByText('*付费会员仍在有效期内');
  expect(screen.queryByText(/^\*授信/)).toBeNull();
});

test.each([
  [{ code: 'K1', message: '校验失败' }, []],
  [{ code: 'K000000', context: { another: {} } }, ['CancellationFailed']],
  [{ code: 'K000000', context: { count: 0, hasBalance: false } }, ['CancellationReason']],
] as const)('after the check answered %j', async (answer, routes) => {
  world.sandbox.fail('/logout/validateTradeAndAccount', answer);
  openScreen(CancellationCheck);
  await press('申请注销');
  await waitFor(() => expect(world.opened.length + world.tips.length).toBe(1));
  expect(world.opened.map(({ routeName }) => routeName)).toEqual(routes);
});

test('the application contains only the chosen reason', async () => {
  // This customer has no debts and no assets.
  session.token = world.sandbox.login('13987654321');
  openScreen(CancellationReason);
  await press('其他原因');
  await press('确认注销');
  fireEvent.changeText(screen.getByLabelText('请输入其他原因'), ' 太吵 ');
  await press('更换了手机号');
  await press('更换了手机号');
  await press('确认注销');
  expect(world.tips).toEqual(['请输入注销原因', '请选择注销原因']);
  await press('更换了手机号');
  world.sandbox.fail('/logout/confirm', 'lost answer', 1);
  await press('确认注销');
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，注销申请可能已经提交，请再试一次']));
  await press('确认注销');
  await opened({ routeName: 'CancellationSuccess' });
  expect(world.sandbox.calls.at(-1)?.body).toEqual({ cancellationReasonId: '2', cancellationReason: '' });

  openScreen(CancellationSuccess);
  await press('撤销');
  await opened({ routeName: 'CancellationSuccess' }, withdrawn);
});

test.each([
  ['K070033', true],
  ['K070034', false],
])('a refused revocation (%s) leads home, logged in: %s', async (code, isIn) => {
  world.sandbox.fail('/logout/cancel', { code, message: '无法撤销' });
  await noteClosing(true);
  openScreen(CancellationSuccess);
  await press('撤销');
  await opened(withdrawn);
  expect(world.tips).toEqual(['无法撤销']);
  expect(Boolean(session.token)).toBe(isIn);
});

test('an address cannot open this screen without an application', async () => {
  openScreen(CancellationSuccess);
  await opened(withdrawn);
  expect(screen.queryByText('您的账号已提交注销申请！')).toBeNull();
});

test('leaving the last step logs the customer out and leads home', async () => {
  await noteClosing(true);
  openScreen(CancellationSuccess);
  await press('退出');
  await opened(withdrawn);
  expect(session.token).toBe('');
});
