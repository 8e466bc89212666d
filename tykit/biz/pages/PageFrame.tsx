import { useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { isTrusted, type PageFrameProps } from './frame';

/** Pages test whether their way of posting messages is the built-in one. */
const NATIVE_POST = `(function () {
  var post = window.postMessage;
  window.postMessage = function () { return post.apply(window, arguments); };
  window.postMessage.toString = function () { return 'function postMessage() { [native code] }'; };
})();`;

/** A page of the page builder, which talks with the app. Wherever it leads, only pages of its own host do. */
export function PageFrame({ source, onMessage, onLoad, script = '', ref, style }: PageFrameProps) {
  const view = useRef<WebView>(null);
  const shown = useRef('');
  useImperativeHandle(ref, () => ({
    post: (text) => {
      if (isTrusted(shown.current)) view.current?.postMessage(text);
    },
    reload: () => view.current?.reload(),
  }));
  return (
    <WebView
      ref={view}
      source={{ uri: source }}
      injectedJavaScript={`${NATIVE_POST}${script};true;`}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (isTrusted(url)) onMessage?.(data);
      }}
      onNavigationStateChange={({ url }) => {
        shown.current = url;
      }}
      onLoadEnd={({ nativeEvent: { url } }) => {
        shown.current = url;
        if (isTrusted(url)) onLoad?.();
      }}
      mixedContentMode="always"
      dataDetectorTypes="all"
      textZoom={100}
      allowsFullscreenVideo
      style={[{ flex: 1, backgroundColor: '#fff' }, style]}
    />
  );
}
