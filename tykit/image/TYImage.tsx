import { type ComponentProps, useState } from 'react';
import { type ImageResizeMode, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { platformConst } from '../platformConst';
import { Tap } from '../Tap';
import { FallbackImage } from './FallbackImage';
import type { ImageStyle } from './imageProps';
import { ossImageUrl } from './ossImageUrl';

interface TYImageProps {
  /** The address as the server sent it. */
  src?: string | null;
  /** Its width decides the size of the copy that is loaded. */
  style?: StyleProp<ImageStyle>;
  /** Its share of the window's width ("36%"), needed where a percentage in `style` refers to a narrower parent. */
  share?: string;
  resizeMode?: ImageResizeMode;
  /** A tap shows the picture over the whole screen. */
  zoom?: boolean;
  /** Runs on that tap, in place of opening the picture. */
  showFile?: () => void;
}

/** A picture from the server, requested in the size in which it is drawn. */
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

/** Percentages are taken as shares of the window's width. */
const drawnWidth = (width: unknown) =>
  typeof width === 'string' && width.endsWith('%')
    ? (Number.parseFloat(width) / 100) * platformConst.screenWidth
    : width;

type Viewer = typeof import('./Lightbox');

/** Loads the viewer's code when a picture is first enlarged. */
function Enlarged(props: ComponentProps<Viewer['Lightbox']>) {
  const { Lightbox } = require('./Lightbox') as Viewer;
  return <Lightbox {...props} />;
}
