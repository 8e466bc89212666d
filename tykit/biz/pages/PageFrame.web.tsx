import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { type PageFrameProps, trustedOrigin } from './frame';

/** The page keeps its own origin, but can't take the app's place in the window. */
const ALLOWED = 'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox';

/** A page of the page builder, which talks with the app. Wherever it leads, only pages of its own host do. */
export function PageFrame({ source, onMessage, onLoad, ref, style }: PageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const take = useRef(onMessage);
  take.current = onMessage;
  useImperativeHandle(ref, () => ({
    post: (text) => {
      if (trustedOrigin) frame.current?.contentWindow?.postMessage(text, trustedOrigin);
    },
    reload: () => {
      if (frame.current) frame.current.src = source;
    },
  }));
  useEffect(() => {
    const listen = ({ source: sender, origin, data }: MessageEvent<unknown>) => {
      if (sender === frame.current?.contentWindow && origin === trustedOrigin) take.current?.(String(data));
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  return (
    <View style={[{ flex: 1, backgroundColor: '#fff' }, style]}>
      <iframe
        // A frame whose address changes adds a step to the browser's history; a new frame doesn't.
        key={source}
        ref={frame}
        title="页面"
        sandbox={ALLOWED}
        src={source}
        allow="fullscreen"
        onLoad={onLoad}
        style={{ width: '100%', height: '100%', border: 0 }}
      />
    </View>
  );
}
