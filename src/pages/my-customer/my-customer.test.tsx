import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import MyCustomer from './index';

test('each tab shows its number of customers and their names, and masks phone numbers used as names', async () => {
  await logIn();
  openScreen(MyCustomer, { tab: '2' }, 'MyCustomer');
  await screen.findByText('您还没有有效邀新哦');
  world.sandbox.control('let friends buy');
  fireEvent.press(screen.getByText('邀新人数'));
  await screen.findByText('8');
  screen.getByText('137****0103');
  fireEvent.press(screen.getByText('我的顾客'));
  await screen.findAllByText(/首单时间/);
  screen.getByText('5');
});
