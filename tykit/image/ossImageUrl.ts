import { PixelRatio } from 'react-native';
import { config } from '~/core/config';
import { isJdImage } from './jdImage';

type Length = unknown;

interface AddressOptions {
  /** The address as the server sent it. */
  src: string;
  /** Width and height of the picture's style. */
  width?: Length;
  height?: Length;
  imageServer?: string;
}

/** Asks the image server for a copy of the size in which the picture is drawn. */
export function ossImageUrl({ src, width, height, imageServer = config.IMAGE_SERVER }: AddressOptions): string {
  const isLocal = /^(data|blob:|file:|content:)/.test(src);
  if (isLocal || src.indexOf('?') > 0 || isJdImage(src)) return src;
  const whole = src.includes('http') ? src : `${imageServer}${src}`;
  const end = whole.lastIndexOf('@');
  const pixels = Math.round(Number.parseInt(String(width), 10) * PixelRatio.get());
  const size = width ? `,w_${pixels}` : height ? '' : ',w_960';
  return `${end < 0 ? whole : whole.slice(0, end)}?x-oss-process=image/resize${size}/sharpen,100`;
}
