import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { Loading } from '~/tykit/page/Loading';
import { isTrusted, isWebAddress, type PageFrameProps } from './frame';

/** Pages test whether their way of posting messages is the built-in one. */
const NATIVE_POST = `(function () {
  var post = window.postMessage;
  window.postMessage = function () { return post.apply(window, arguments); };
  window.postMessage.toString = function () { return 'function postMessage() { [native code] }'; };
})();`;

/** A page of the web. Wherever it leads, only the mall's own pages talk with the app. */
export function PageFrame({
  source,
  onMessage,
  onLoad,
  showsLoading,
  onMove,
  script = '',
  ref,
  style,
}: PageFrameProps) {
  const view = useRef<WebView>(null);
  const shown = useRef('');
  useImperativeHandle(ref, () => ({
    post: (text) => {
      if (isTrusted(shown.current)) view.current?.postMessage(text);
    },
    reload: () => view.current?.reload(),
    goBack: () => view.current?.goBack(),
  }));
  if (!isWebAddress(source)) return <View style={[styles.page, style]} />;
  return (
    <WebView
      ref={view}
      source={{ uri: source }}
      injectedJavaScript={`${NATIVE_POST}${script};true;`}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (isTrusted(url)) onMessage?.(data);
      }}
      onNavigationStateChange={({ url, canGoBack }) => {
        shown.current = url;
        onMove?.({ url, canGoBack });
      }}
      onLoadEnd={({ nativeEvent: { url } }) => {
        shown.current = url;
        if (isTrusted(url)) onLoad?.();
      }}
      startInLoadingState={showsLoading}
      renderLoading={() => <Loading />}
      mixedContentMode="always"
      dataDetectorTypes="all"
      textZoom={100}
      allowsFullscreenVideo
      style={[styles.page, style]}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } });
