import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { LedgerRelMobileVO } from '~/api/records/bankAccounts';
import { firstCustomer } from '~/sandbox/people';
import { splitAccounts } from '~/sandbox/splitAccounts';
import { openScreen } from '~/test/openScreen';
import { holdClock, logIn, pass, world } from '~/test/world';
import { progressOf, setbacksOf } from './binding';
import BindList from './index';

const PAGE = '/ledgeraccount/bind/page';
const searched = () =>
  world.sandbox.calls
    .filter(({ url }) => url.startsWith(PAGE))
    .map(({ body }) => body as { storeName: string; pageNum: number })
    .flatMap(({ storeName, pageNum }) => (pageNum ? [] : [storeName]));

beforeEach(logIn);

test('a refused application is reported, and an accepted one shows in the list', async () => {
  openScreen(BindList, {}, 'BindList');
  const [first] = await screen.findAllByText('申请绑定');
  fireEvent.press(first as never);
  await waitFor(() => expect(world.tips).toEqual(['请先完成实名认证']));
  // Now he has enrolled, and is bound to some stores.
  const { mall } = world.sandbox;
  splitAccounts.liveIn?.(mall, firstCustomer(mall));
  fireEvent.press(first as never);
  await waitFor(() => expect(world.tips.at(-1)).toBe('请勿重复申请'));
  fireEvent.press(screen.getAllByText('申请绑定').at(-1) as never);
  await waitFor(() => expect(world.tips.at(-1)).toBe('申请成功'));
  // The tab, the earlier application and the new one.
  await waitFor(() => expect(screen.getAllByText('审核中')).toHaveLength(3));
});

test('an application that was approved before its answer came is not sent again', async () => {
  const { mall } = world.sandbox;
  splitAccounts.liveIn?.(mall, firstCustomer(mall));
  world.sandbox.control('judge a binding', { reason: '' });
  world.sandbox.fail('/ledgeraccount/bind/apply', 'lost answer', 1);
  openScreen(BindList, {}, 'BindList');
  const press = async () => fireEvent.press((await screen.findAllByText('申请绑定')).at(-1) as never);
  await press();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  world.sandbox.control('judge a binding', { reason: '' });
  await press();
  await waitFor(() => expect(world.tips).toEqual(['申请成功']));
});

test('quick typing searches for the first letter and for the final text', async () => {
  holdClock();
  openScreen(BindList, {}, 'BindList');
  await pass(50);
  for (const text of ['a', 'ab', 'abc']) {
    fireEvent.changeText(screen.getByPlaceholderText('输入店铺名称搜索'), text);
    await pass(100);
  }
  expect(searched()).toEqual(['', 'a']);
  await pass(1_000);
  expect(searched()).toEqual(['', 'a', 'abc']);
  screen.getByText('您暂时还没有已进件的商家哦');
});

test.each<[Partial<LedgerRelMobileVO>, string | undefined, string[]]>([
  [{}, undefined, []],
  [{ checkState: 0, bindState: 2 }, '审核中', []],
  [{ checkState: 2, rejectReason: '资料不全', bindState: 3 }, undefined, ['已驳回，原因：资料不全', '绑定失败']],
  [{ checkState: 1, bindState: 0 }, undefined, []],
  [{ checkState: 1, bindState: 1 }, '绑定中', []],
  [{ bindState: 2 }, '已绑定', []],
])('the state of %j is %s', (binding, progress, setbacks) =>
  expect([progressOf(binding), setbacksOf(binding)]).toEqual([progress, setbacks]),
);
