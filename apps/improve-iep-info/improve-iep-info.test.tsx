import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { digest, people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, pass, world } from '~/test/world';
import { companyIn } from '~/tykit/biz/account/company';
import { keepAccountToken } from '~/tykit/biz/account/incomplete';
import ImproveIepInfo from './index';

/** Opens the screen with the first customer's company in this state of its review, and with the token of its login. */
function open(enterpriseCheckState: number, customerId = 'c1001', enterpriseCheckReason?: string) {
  const known = people(world.sandbox.mall);
  const customer = known.customers.get('c1001');
  if (!customer) throw new Error('the sandbox has no first customer');
  Object.assign(customer, { enterpriseCheckState, enterpriseCheckReason });
  keepAccountToken({ token: known.enter(customer), customerId: 'c1001' });
  openScreen(ImproveIepInfo, { customerId });
  return customer;
}
const submit = () => act(async () => void fireEvent.press(screen.getByText('提交')));

test('a refused company corrects its information and waits for another review', async () => {
  const customer = open(3, 'c1001', '执照不清晰');
  await screen.findByText('原因是:执照不清晰');
  fireEvent.changeText(screen.getByPlaceholderText('请按营业执照填写'), '云栖（杭州）科技');
  await submit();
  expect(world.sandbox.calls.at(-1)?.body).toMatchObject({
    customerId: 'c1001',
    firstRegisterFlag: false,
    customerAccount: '1',
    customerPassword: digest('1'),
    verifyCode: '1',
    enterpriseName: '云栖（杭州）科技',
  });
  expect(customer.enterpriseCheckState).toBe(1);
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'ImproveResult' }]);
  expect(session.token).toBe('');
  expect(people(world.sandbox.mall).holder(session.accountToken)).toBe(customer);
});

test('a company’s entries survive a swipe, and do not show for another company', async () => {
  const field = () => screen.findByPlaceholderText('请按营业执照填写');
  open(3);
  fireEvent.changeText(await field(), '云栖（杭州）科技');
  screen.unmount();
  openScreen(ImproveIepInfo, { customerId: 'c1001' });
  expect((await field()).props.value).toBe('云栖（杭州）科技');
  expect(companyIn({ customerId: 'c1002' }).enterpriseInfoVO.enterpriseName).toBeUndefined();
});

test('without reviews, submitting the information logs the company in', async () => {
  world.sandbox.control('registration rules', { reviewsEnterprises: '0' });
  open(3);
  await screen.findByText('提交');
  await submit();
  expect(world.opened).toEqual([{ routeName: 'UserCenterWithoutBottom' }]);
  expect(session.token).toBeTruthy();
});

test.each([
  ['nothing of a review', {}, 'UserCenterWithoutBottom'],
  ['that a review has begun', { enterpriseCheckState: 1 }, 'ImproveResult'],
])('an answer that says %s leads to %s', async (_, told, routeName) => {
  world.sandbox.fail('/registerEnterprise', { code: 'K000000', context: { token: 't', customerId: 'c1001', ...told } });
  open(3);
  await screen.findByText('提交');
  await submit();
  expect(world.opened).toMatchObject([{ routeName }]);
});

test('a refusal without a reason is still reported as one', async () => {
  open(3);
  await screen.findByText('您提交的账户信息审核未通过！');
  expect(screen.queryByText(/原因是/)).toBeNull();
});

test('a company under review can only be read', async () => {
  open(1);
  await screen.findByText('您提交的账户信息正在审核中，请耐心等待。');
  expect(screen.queryAllByText('提交').length).toBe(0);
  expect(screen.queryAllByLabelText('删除图片').length).toBe(0);
  expect(screen.queryAllByPlaceholderText('请按营业执照填写').length).toBe(0);
});

test('a review that was passed after the login logs the company in', async () => {
  open(2);
  await waitFor(() => expect(world.opened).toHaveLength(1));
  expect(session.token).toBeTruthy();
});

test('a customer id in the address does not give access to that account', async () => {
  open(2, 'c1002');
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'Login' }]));
  expect(asked()).toEqual([]);
});

test('a late answer does not replace a newer login', async () => {
  world.sandbox.fail('/enterprise/customer/c1001', { late: 20 });
  open(2);
  await logIn();
  const { token } = session;
  await pass(60);
  expect(session.token).toBe(token);
  expect(world.opened).toEqual([]);
});

test('a missing connection is not shown as a refusal', async () => {
  world.sandbox.fail('/enterprise/customer/c1001', 'no connection', 1);
  open(1);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('您提交的账户信息正在审核中，请耐心等待。');
});
