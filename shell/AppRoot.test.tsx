import { render, screen } from '@testing-library/react-native';
import { hosts } from '../platform/hosts';
import { asked } from '../test/world';
import { AppRoot } from './AppRoot';

test('a phone’s build without all server addresses names the missing ones, and sends no request', async () => {
  jest.replaceProperty(hosts, 'missing', ['EXPO_PUBLIC_VEXO_HOST']);
  render(<AppRoot />);
  await screen.findByText(/EXPO_PUBLIC_VEXO_HOST/);
  expect(asked()).toEqual([]);
  jest.restoreAllMocks();
});
