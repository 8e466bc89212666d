import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { answerAlert, holdClock, logIn, pass, world } from '~/test/world';
import RefundList from './index';

const questions = () =>
  world.sandbox.calls.filter(({ url }) => url === '/return/page').map(({ body }) => body as Record<string, unknown>);

test('each tab asks for returns of its state, also after one was cancelled', async () => {
  holdClock();
  await logIn();
  world.sandbox.control('place an order', { num: '3' });
  world.sandbox.control('pay an order');
  world.sandbox.control('ship an order');
  const rids = ['RETURN', 'REFUND'].map((type) => world.sandbox.control('file a return', { num: '1', type }) as string);
  world.sandbox.control('file a return', { num: '1' });
  openScreen(RefundList, { rids }, 'RefundList');
  await screen.findAllByText('取消退单');
  fireEvent.press(screen.getByRole('tab', { name: '待审核' }));
  await pass(1_000);
  expect(screen.getAllByText('取消退单')).toHaveLength(2);
  fireEvent.press(screen.getAllByText('取消退单')[0] as never);
  await answerAlert('确定');
  await waitFor(() => expect(screen.getAllByText('取消退单')).toHaveLength(1));
  expect(world.tips).toEqual(['成功取消退单']);
  const begun = questions().filter(({ pageNum }) => pageNum === 0);
  expect(begun.map(({ returnFlowState }) => returnFlowState)).toEqual([undefined, 'INIT', 'INIT']);
  expect(questions().every((one) => String(one.rids) === String(rids))).toBe(true);
  fireEvent.press(screen.getByRole('tab', { name: '已完成' }));
  await screen.findByText('您还没有退货退款哦');
});
