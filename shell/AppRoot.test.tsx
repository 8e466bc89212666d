import { render, screen } from '@testing-library/react-native';
import { hosts } from '../platform/hosts';
import { asked } from '../test/world';
import { AppRoot } from './AppRoot';

test('a phone that was not told where all of the mall’s servers are says which, instead of looking for them', async () => {
  jest.replaceProperty(hosts, 'missing', ['EXPO_PUBLIC_VEXO_HOST']);
  render(<AppRoot />);
  await screen.findByText(/EXPO_PUBLIC_VEXO_HOST/);
  expect(asked()).toEqual([]);
  jest.restoreAllMocks();
});
