import { render, screen } from '@testing-library/react-native';
import { PaidMemberPrice } from './PaidMemberPrice';

test.each([
  [{ pluginPrice: 99, marketingDesc: '/vip.png' }, '￥99.00'],
  [{ pluginPrice: 0, marketingDesc: '/vip.png' }, '￥0.00'],
  [{ marketingDesc: '/vip.png' }, undefined],
  [{ pluginPrice: 99, marketingDesc: '' }, undefined],
  [{}, undefined],
])('the label %j reads %s', (label, text) => {
  render(<PaidMemberPrice paidMemberPrice={label} />);
  if (text) expect(screen.getByText(text)).toBeTruthy();
  else expect(screen.toJSON()).toBeNull();
});
