import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import SalesRank from './index';

const PATH = '/distributeRanking/sales/ranking';

test('the list belongs to the measure that was tapped last, whichever answer comes last', async () => {
  await logIn();
  world.sandbox.control('let friends buy');
  openScreen(SalesRank);
  await screen.findByText('我的排名');
  world.sandbox.fail(PATH, { late: 100 }, 1);
  fireEvent.press(screen.getByText('销售额'));
  expect(screen.queryByText('我的排名')).toBeNull();
  fireEvent.press(screen.getByText('预估收益'));
  await screen.findAllByText(/^预估收益 /);
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(screen.queryByText(/^销售额 /)).toBeNull();
});

test('a rank beyond the list is shown as such, and phone numbers used as names are masked', async () => {
  await logIn();
  const distributionCustomerRankingVO = { name: '13812345678', ranking: '100' };
  world.sandbox.fail(PATH, { code: 'K000000', context: { distributionCustomerRankingVO } });
  openScreen(SalesRank);
  await screen.findByText('99+');
  screen.getByText('138****5678');
});
