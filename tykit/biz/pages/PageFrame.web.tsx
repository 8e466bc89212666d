import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loading } from '~/tykit/page/Loading';
import { isTrusted, isWebAddress, type PageFrameProps, trustedOrigin, useBeginErrand } from './frame';

/** The page keeps its own origin, but can't take the app's place in the window. */
const ALLOWED = 'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals';

/** A page of the web. Wherever it leads, only the mall's own pages talk with the app. */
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
    // Which pages a frame has shown is no business of the page around it.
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
        // A frame whose address changes adds a step to the browser's history; a new frame doesn't.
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
