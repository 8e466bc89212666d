import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { isInFront } from '~/core/errand';
import { tip } from '~/core/msg';
import { openOutside } from '~/platform/openOutside';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { Loading } from '~/tykit/page/Loading';
import { isTrusted, isWebAddress, type PageFrameProps, useBeginErrand } from './frame';

/** Some pages check whether `postMessage` is the built-in function, so the app's own one has to look like it. */
const NATIVE_POST = `(function () {
  var post = window.postMessage;
  window.postMessage = function () { return post.apply(window, arguments); };
  window.postMessage.toString = function () { return 'function postMessage() { [native code] }'; };
})();`;

const EVERY_ADDRESS = ['*'];
/** Addresses that the web view shows itself. */
const IS_PAGE = /^(https?|about|blob|data):/i;

/** Payment apps that partners' pages open, some of them from a frame. */
const PAYS = /^(weixin|alipays?):/i;

interface PageRequest {
  url: string;
  /** False for a frame inside the page. */
  isTopFrame?: boolean;
  /** "click" after a tap; only iPhones send it. */
  navigationType?: string;
}

/**
 * Whether an address stays in the web view. Other addresses open other apps. A frame inside the page, such as an
 * advert, may open only payment apps without a tap.
 */
function staysInside({ url, isTopFrame, navigationType }: PageRequest): boolean {
  if (IS_PAGE.test(url)) return true;
  if (!isInFront()) return false;
  if (isTopFrame === false && navigationType !== 'click' && !PAYS.test(url)) return false;
  void openOutside(url).then((isOpen) => {
    // Pages that try to open an app from a frame have a fallback, so a failure needs no message.
    if (!isOpen && isTopFrame !== false) tip('没有找到可以打开它的应用');
  });
  return false;
}

/** Shows a web page. Only the mall's own pages can exchange messages with the app, wherever the page leads. */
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
  const address = useRef('');
  const beginErrand = useBeginErrand();
  /** Only the mall's own pages may read the user's position, since Android doesn't ask him for each page. */
  const [isOwn, setOwn] = useState(isTrusted(source));
  useImperativeHandle(ref, () => ({
    post: (text) => {
      if (isTrusted(address.current)) view.current?.postMessage(text);
    },
    reload: () => view.current?.reload(),
    goBack: () => view.current?.goBack(),
  }));
  if (!isWebAddress(source)) return <View style={[styles.page, style]} />;
  return (
    <WebView
      ref={view}
      source={{ uri: source }}
      originWhitelist={EVERY_ADDRESS}
      onShouldStartLoadWithRequest={(request) => {
        // Set it before the new page loads, because it may request the position at once.
        if (isWebAddress(request.url) && request.isTopFrame !== false) setOwn(isTrusted(request.url));
        beginErrand();
        return staysInside(request);
      }}
      geolocationEnabled={isOwn}
      injectedJavaScript={`${NATIVE_POST}${script};true;`}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (!isTrusted(url)) return;
        beginErrand();
        onMessage?.(data);
      }}
      onNavigationStateChange={({ url, canGoBack }) => {
        address.current = url;
        setOwn(isTrusted(url));
        beginErrand();
        onMove?.({ url, canGoBack });
      }}
      onLoadEnd={({ nativeEvent: { url } }) => {
        address.current = url;
        if (isTrusted(url)) onLoad?.();
      }}
      startInLoadingState={showsLoading}
      renderLoading={() => <Loading />}
      renderError={() => (
        <View style={[StyleSheet.absoluteFill, styles.page]}>
          <LoadFailed answer={undefined} onRetry={() => view.current?.reload()} />
        </View>
      )}
      mixedContentMode="always"
      dataDetectorTypes="all"
      textZoom={100}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      style={[styles.page, style]}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } });
