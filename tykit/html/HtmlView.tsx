import { useMemo, useState } from 'react';
import { Linking, type StyleProp, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { type HtmlContent, htmlPage, readHeight } from './HtmlViewPage';

/** Server HTML at its own height, shut off from the app and from the device's files. Links open outside it. */
export function HtmlView({ html, css, style }: HtmlContent & { style?: StyleProp<ViewStyle> }) {
  const [height, setHeight] = useState(1);
  const page = useMemo(() => htmlPage({ html, css }, 'ReactNativeWebView.postMessage(height)'), [html, css]);
  return (
    <View style={style}>
      <WebView
        source={{ html: page }}
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
          if (isTopFrame === false || /^(about|data):/.test(url)) return true;
          if (/^(https?|tel|mailto):/.test(url)) Linking.openURL(url).catch(() => undefined);
          return false;
        }}
        onMessage={({ nativeEvent }) => setHeight((last) => readHeight(nativeEvent.data) ?? last)}
        allowFileAccess={false}
        domStorageEnabled={false}
        thirdPartyCookiesEnabled={false}
        setSupportMultipleWindows={false}
        dataDetectorTypes="none"
        textZoom={100}
        scrollEnabled={false}
        style={{ height, backgroundColor: 'transparent' }}
      />
    </View>
  );
}
