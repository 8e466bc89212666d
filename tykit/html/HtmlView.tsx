import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { type HtmlViewProps, hear, htmlPage } from './HtmlViewPage';

const TELL = 'function (word) { ReactNativeWebView.postMessage(word); }';

/** Server HTML at its own height, isolated from the app and the device's files. Its links open outside the app. */
export function HtmlView({ html, css, onLoad, style }: HtmlViewProps) {
  const [height, setHeight] = useState(1);
  const page = useMemo(() => htmlPage({ html, css }, TELL), [html, css]);
  const take = (newHeight: number) => {
    setHeight(newHeight);
    onLoad?.();
  };
  return (
    <View style={style}>
      {html ? (
        <WebView
          source={{ html: page }}
          originWhitelist={['*']}
          // The view never loads another page.
          onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
          onMessage={({ nativeEvent }) => hear(nativeEvent.data, take)}
          allowFileAccess={false}
          domStorageEnabled={false}
          thirdPartyCookiesEnabled={false}
          setSupportMultipleWindows={false}
          dataDetectorTypes="none"
          textZoom={100}
          scrollEnabled={false}
          style={{ height, backgroundColor: 'transparent' }}
        />
      ) : null}
    </View>
  );
}
