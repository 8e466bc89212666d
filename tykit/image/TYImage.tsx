import { type ComponentProps, useState } from 'react';
import { type ImageResizeMode, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { platformConst } from '../platformConst';
import { Tap } from '../Tap';
import { FallbackImage } from './FallbackImage';
import type { ImageStyle } from './imageProps';
import { ossImageUrl } from './ossImageUrl';

interface TYImageProps {
  /** As the server gave it. */
  src?: string | null;
  /** Its width decides how large a copy is loaded. */
  style?: StyleProp<ImageStyle>;
  /** How much of the window's width it takes ("36%"), where its style says how much it takes of something narrower. */
  share?: string;
  resizeMode?: ImageResizeMode;
  /** A tap shows the picture over the whole screen. */
  zoom?: boolean;
  /** Runs on that tap instead. */
  showFile?: () => void;
}

/** A picture from the server, asked for in the size in which it is drawn. */
export function TYImage({ src, style, share, resizeMode = 'stretch', zoom, showFile }: TYImageProps) {
  const [isOpen, setOpen] = useState(false);
  const flat = StyleSheet.flatten(style) ?? { flex: 1 };
  const source = src ? ossImageUrl({ src, width: drawnWidth(share ?? flat.width), height: flat.height }) : undefined;
  if (!zoom || !src) return <FallbackImage source={source} resizeMode={resizeMode} style={flat} />;
  return (
    <>
      <Tap
        label="查看大图"
        onPress={showFile ?? (() => setOpen(true))}
        style={[flat as ViewStyle, { overflow: 'hidden' }]}
      >
        <FallbackImage source={source} resizeMode={resizeMode} style={{ flex: 1 }} />
      </Tap>
      {isOpen && <Enlarged src={src} onClose={() => setOpen(false)} />}
    </>
  );
}

/** A percentage is taken for one of the window's width. */
const drawnWidth = (width: unknown) =>
  typeof width === 'string' && width.endsWith('%')
    ? (Number.parseFloat(width) / 100) * platformConst.screenWidth
    : width;

type Viewer = typeof import('./Lightbox');

/** The viewer's code is loaded with the first picture that is enlarged. */
function Enlarged(props: ComponentProps<Viewer['Lightbox']>) {
  const { Lightbox } = require('./Lightbox') as Viewer;
  return <Lightbox {...props} />;
}
