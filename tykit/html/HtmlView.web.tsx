import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { type HtmlViewProps, hear, htmlPage } from './HtmlViewPage';

const TELL = "function (word) { parent.postMessage(word, '*'); }";

/** Server HTML at its own height, shut off from the app. Links open outside it. */
export function HtmlView({ html, css, onLoad, style }: HtmlViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(0);
  const page = useMemo(() => htmlPage({ html, css }, TELL), [html, css]);
  const take = useEffectEvent((told: number) => {
    setHeight(told);
    onLoad?.();
  });
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent<unknown>) => {
      if (source === frame.current?.contentWindow) hear(data, take);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  return (
    <View style={style}>
      {html ? (
        <iframe
          // A frame that is still loading could miss its next text.
          key={page}
          ref={frame}
          title="正文"
          // Without "allow-same-origin" the page has an origin of its own, and nothing of the app's.
          sandbox="allow-scripts"
          srcDoc={page}
          // What has no height at all is not laid out, and would never get one.
          style={{ display: 'block', width: '100%', height: height || 1, border: 0 }}
        />
      ) : null}
    </View>
  );
}
