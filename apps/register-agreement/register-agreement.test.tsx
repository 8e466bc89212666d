import { act, fireEvent, screen } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';
import { openScreen } from '~/test/openScreen';
import { world } from '~/test/world';
import RegisterAgreement from './index';

jest.mock('react-native-webview', () => ({ WebView: () => null }));

test('an agreement that failed to load can be loaded again, and is not shown as empty', async () => {
  world.sandbox.fail('/system/baseConfig', 'no connection', 1);
  openScreen(RegisterAgreement);
  const retry = await screen.findByText('刷新重试');
  expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
  await act(async () => void fireEvent.press(retry));
  expect(screen.UNSAFE_getByType(WebView).props.source.html).toContain('欢迎您注册成为福利商城会员');
});
