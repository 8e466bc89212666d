import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { isInFront } from '~/core/errand';
import { tip } from '~/core/msg';
import { openOutside } from '~/platform/openOutside';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { Loading } from '~/tykit/page/Loading';
import { isTrusted, isWebAddress, type PageFrameProps, useBeginErrand } from './frame';

/** Pages test whether their way of posting messages is the built-in one. */
const NATIVE_POST = `(function () {
  var post = window.postMessage;
  window.postMessage = function () { return post.apply(window, arguments); };
  window.postMessage.toString = function () { return 'function postMessage() { [native code] }'; };
})();`;

const EVERY_ADDRESS = ['*'];
/** What a web view shows by itself. */
const IS_PAGE = /^(https?|about|blob|data):/i;

/** The apps with which buyers pay on partners' pages. Some pages open them from a frame. */
const PAYS = /^(weixin|alipays?):/i;

interface PageRequest {
  url: string;
  /** False for a frame inside the page. */
  isTopFrame?: boolean;
  /** "click" after a tap, on an iPhone. */
  navigationType?: string;
}

/** Other addresses open other apps. A frame inside the page, such as an advert, opens only payment apps without a tap. */
function staysInside({ url, isTopFrame, navigationType }: PageRequest): boolean {
  if (IS_PAGE.test(url)) return true;
  if (!isInFront()) return false;
  if (isTopFrame === false && navigationType !== 'click' && !PAYS.test(url)) return false;
  void openOutside(url).then((isOpen) => {
    // What a page tries in a frame of its own has another way.
    if (!isOpen && isTopFrame !== false) tip('没有找到可以打开它的应用');
  });
  return false;
}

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
  const beginErrand = useBeginErrand();
  /** Only the mall's own pages are told where the buyer is. Android asks nobody. */
  const [isOwn, setOwn] = useState(isTrusted(source));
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
      originWhitelist={EVERY_ADDRESS}
      onShouldStartLoadWithRequest={(request) => {
        // Before the page there can ask where the buyer is.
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
        shown.current = url;
        setOwn(isTrusted(url));
        beginErrand();
        onMove?.({ url, canGoBack });
      }}
      onLoadEnd={({ nativeEvent: { url } }) => {
        shown.current = url;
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
