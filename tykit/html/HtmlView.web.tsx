import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { type HtmlViewProps, hear, htmlPage } from './HtmlViewPage';

const TELL = "function (word) { parent.postMessage(word, '*'); }";

/** Server HTML at its own height, isolated from the app. Its links open outside the app. */
export function HtmlView({ html, css, onLoad, style }: HtmlViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(0);
  const page = useMemo(() => htmlPage({ html, css }, TELL), [html, css]);
  const take = useEffectEvent((newHeight: number) => {
    setHeight(newHeight);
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
          // A new frame for each text: a frame that is still loading could miss the next one.
          key={page}
          ref={frame}
          title="正文"
          // Without "allow-same-origin" the page has an origin of its own, and can't read the app's data.
          sandbox="allow-scripts"
          srcDoc={page}
          // A frame without any height is not laid out, and would never report one.
          style={{ display: 'block', width: '100%', height: height || 1, border: 0 }}
        />
      ) : null}
    </View>
  );
}
