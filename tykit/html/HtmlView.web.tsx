import { useEffect, useMemo, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type HtmlContent, htmlPage, readHeight } from './HtmlViewPage';

/** Without "allow-same-origin" the page has an origin of its own, and nothing of the app's. */
const ALLOWED = 'allow-scripts allow-popups allow-popups-to-escape-sandbox';

/** Server HTML at its own height, shut off from the app. Links open outside it. */
export function HtmlView({ html, css, style }: HtmlContent & { style?: StyleProp<ViewStyle> }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(0);
  const page = useMemo(() => htmlPage({ html, css }, "parent.postMessage(height, '*')"), [html, css]);
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent<unknown>) => {
      if (source === frame.current?.contentWindow) setHeight((last) => readHeight(data) ?? last);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  return (
    <View style={style}>
      <iframe
        ref={frame}
        title="正文"
        sandbox={ALLOWED}
        srcDoc={page}
        style={{ display: 'block', width: '100%', height, border: 0 }}
      />
    </View>
  );
}
