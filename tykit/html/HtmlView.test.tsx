import { act, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { HtmlView } from './HtmlView';

jest.mock('react-native-webview', () => ({ WebView: () => null }));

const frame = () => screen.UNSAFE_getByType(WebView).props;
const say = (data: string) => act(() => frame().onMessage({ nativeEvent: { data } }));

test('accepts only plausible heights and links from the page', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<HtmlView html="<p>正文</p>" />);
  const others = ['-5', '1e99', '999999999', '{"height":1}', '', 'file:///data/secret', 'intent://scan', 'data:,x'];
  for (const word of ['320', 'https://example.com/', ...others]) say(word);
  expect(frame().style).toMatchObject({ height: 320 });
  expect(open.mock.calls).toEqual([['https://example.com/']]);
});

test('the text can’t be replaced by another page', () => {
  render(<HtmlView html="<p>正文</p>" />);
  const mayLoad = (url: string) => frame().onShouldStartLoadWithRequest({ url });
  expect(['about:blank', 'https://example.com/', 'data:text/html,x'].map(mayLoad)).toEqual([true, false, false]);
});
