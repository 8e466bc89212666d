import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import SalesRank from './index';

const PATH = '/distributeRanking/sales/ranking';

test('a measure is marked once its ranking is there, and the one tapped last is shown', async () => {
  await logIn();
  world.sandbox.control('let friends buy');
  openScreen(SalesRank);
  await screen.findByText('我的排名');
  const marked = () => screen.getByRole('tab', { selected: true }).props.accessibilityLabel;
  world.sandbox.fail(PATH, { late: 100 }, 1);
  fireEvent.press(screen.getByText('销售额'));
  expect(marked()).toBe('邀新人数');
  fireEvent.press(screen.getByText('预估收益'));
  await screen.findAllByText(/^预估收益 /);
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(marked()).toBe('预估收益');
});

test('a far place is told as such, and a number that serves as a name is masked', async () => {
  await logIn();
  const distributionCustomerRankingVO = { name: '13812345678', ranking: '100' };
  world.sandbox.fail(PATH, { code: 'K000000', context: { distributionCustomerRankingVO } });
  openScreen(SalesRank);
  await screen.findByText('99+');
  screen.getByText('138****5678');
});
