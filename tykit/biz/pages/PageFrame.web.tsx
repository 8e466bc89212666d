import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loading } from '~/tykit/page/Loading';
import { isTrusted, isWebAddress, type PageFrameProps, trustedOrigin, useBeginErrand } from './frame';

/** The page keeps its own origin, but can't replace the app in the browser's tab. */
const ALLOWED = 'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals';

/** Shows a web page. Only the mall's own pages can exchange messages with the app, wherever the page leads. */
export function PageFrame({ source, onMessage, onLoad, showsLoading, usesCamera, ref, style }: PageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loaded, setLoaded] = useState<string>();
  const take = useRef(onMessage);
  const beginErrand = useBeginErrand();
  take.current = (text) => {
    beginErrand();
    onMessage?.(text);
  };
  useImperativeHandle(ref, () => ({
    post: (text) => {
      const origin = trustedOrigin(source);
      if (origin) frame.current?.contentWindow?.postMessage(text, origin);
    },
    reload: () => {
      if (frame.current) frame.current.src = source;
    },
    // Browsers don't let a page control the history of a frame from another host.
    goBack: () => undefined,
  }));
  useEffect(() => {
    const listen = ({ source: sender, origin, data }: MessageEvent<unknown>) => {
      if (sender === frame.current?.contentWindow && isTrusted(origin)) take.current?.(String(data));
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  if (!isWebAddress(source)) return <View style={[styles.page, style]} />;
  return (
    <View style={[styles.page, style]}>
      <iframe
        // A new frame for each address: changing the address of a frame would add a step to the browser's history.
        key={source}
        ref={frame}
        title="页面"
        sandbox={ALLOWED}
        src={source}
        allow={usesCamera ? 'fullscreen; camera; microphone' : 'fullscreen'}
        onLoad={() => {
          setLoaded(source);
          onLoad?.();
        }}
        style={{ width: '100%', height: '100%', border: 0 }}
      />
      {showsLoading && loaded !== source && <Loading />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } });
