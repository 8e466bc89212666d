import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { partners } from '~/sandbox/partners';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import MyMovieList from './index';

beforeEach(async () => {
  await logIn();
  partners.liveIn?.(world.sandbox.mall, firstCustomer(world.sandbox.mall));
});

test('running cards buy tickets, and ended cards show how much was used', async () => {
  openScreen(MyMovieList);
  await screen.findByText('春节档观影福利');
  screen.getByText('可用金额 117.50');
  fireEvent.press(screen.getByText('立即订票'));
  await waitFor(() =>
    expect(world.opened).toEqual([{ routeName: 'MovieBuy', url: expect.stringContaining('/partner/films?card=f1') }]),
  );
  fireEvent.press(screen.getByText('已结束(1)'));
  await screen.findByText('国庆观影季');
  screen.getByText('失效额度 80.00');
  expect(screen.queryByText('立即订票')).toBeNull();
});

test('a refused visit opens nothing and shows the reason', async () => {
  const url = '/movieactivitycustomer/queryCustomerConsumerListH5';
  openScreen(MyMovieList);
  await screen.findByText('春节档观影福利');
  for (const fault of [
    { code: 'K1', message: '影院维护中' },
    { code: 'K000000', context: null },
  ]) {
    world.sandbox.fail(url, fault, 1);
    fireEvent.press(screen.getByText('消费记录'));
    await waitFor(() => expect(world.tips.length).toBe(fault.message ? 1 : 2));
  }
  expect([world.tips, world.opened]).toEqual([['影院维护中', '暂时无法打开，请稍后再试'], []]);
});
