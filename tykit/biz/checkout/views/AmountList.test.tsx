import { render, screen } from '@testing-library/react-native';
import { AmountList } from './AmountList';

test('a screen reader reads the amount due, and not its name in place of it', () => {
  render(<AmountList sum={['应付金额', 12.5]} lines={[]} />);
  expect(screen.getByText('¥12.50').props.accessibilityLabel).toBeUndefined();
});
