import { act, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { HtmlView } from './HtmlView';

jest.mock('react-native-webview', () => ({ WebView: () => null }));

const frame = () => screen.UNSAFE_getByType(WebView).props;
const say = (data: string) => act(() => frame().onMessage({ nativeEvent: { data } }));

test('takes nothing from the page but a believable height', () => {
  render(<HtmlView html="<p>正文</p>" />);
  say('320');
  for (const message of ['-5', '1e99', '999999999', '{"height":1}', '']) say(message);
  expect(frame().style).toMatchObject({ height: 320 });
});

test('links open outside the page', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<HtmlView html="<a href='https://example.com/'>链接</a>" />);
  const asks = (url: string) => frame().onShouldStartLoadWithRequest({ url, isTopFrame: true });
  expect(['about:blank', 'https://example.com/', 'file:///data/secret', 'intent://scan'].map(asks)).toEqual([
    true,
    false,
    false,
    false,
  ]);
  expect(open.mock.calls).toEqual([['https://example.com/']]);
});
