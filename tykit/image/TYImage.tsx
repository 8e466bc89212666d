import { type ComponentProps, useState } from 'react';
import { type ImageResizeMode, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Tap } from '../Tap';
import { FallbackImage } from './FallbackImage';
import type { ImageStyle } from './imageProps';
import { ossImageUrl } from './ossImageUrl';

interface TYImageProps {
  /** As the server gave it. */
  src?: string | null;
  /** Its width decides how large a copy is loaded. */
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
  /** A tap shows the picture over the whole screen. */
  zoom?: boolean;
  /** Runs on that tap instead. */
  showFile?: () => void;
}

/** A picture from the server, asked for in the size in which it is drawn. */
export function TYImage({ src, style, resizeMode = 'stretch', zoom, showFile }: TYImageProps) {
  const [isOpen, setOpen] = useState(false);
  const flat = StyleSheet.flatten(style) ?? { flex: 1 };
  const source = src ? ossImageUrl({ src, width: flat.width, height: flat.height }) : undefined;
  if (!zoom || !src) return <FallbackImage source={source} resizeMode={resizeMode} style={flat} />;
  return (
    <>
      <Tap
        label="查看大图"
        role="imagebutton"
        onPress={showFile ?? (() => setOpen(true))}
        style={[flat as ViewStyle, { overflow: 'hidden' }]}
      >
        <FallbackImage source={source} resizeMode={resizeMode} style={{ flex: 1 }} />
      </Tap>
      {isOpen && <Enlarged src={src} onClose={() => setOpen(false)} />}
    </>
  );
}

type Viewer = typeof import('./Lightbox');

/** The viewer's code is loaded with the first picture that is enlarged. */
function Enlarged(props: ComponentProps<Viewer['Lightbox']>) {
  const { Lightbox } = require('./Lightbox') as Viewer;
  return <Lightbox {...props} />;
}
