import { useMemo } from 'react';
import { View } from 'react-native';
import { toQR } from 'toqr';
import { shapes } from '../shapes';

/** Width of the white margin, in modules. Cameras need it to find the code. */
const QUIET = 2;

/** A text as a QR code. */
export function QrCode({ text, size }: { text: string; size: number }) {
  const { side, path } = useMemo(() => {
    const modules = toQR(text);
    const side = Math.sqrt(modules.length);
    const dark = [...modules].flatMap((isDark, at) =>
      isDark ? `M${(at % side) + QUIET} ${Math.floor(at / side) + QUIET}h1v1h-1z` : [],
    );
    return { side: side + 2 * QUIET, path: dark.join('') };
  }, [text]);
  return (
    <View accessibilityLabel="二维码">
      <shapes.svg width={size} height={size} viewBox={`0 0 ${side} ${side}`}>
        <shapes.path d={`M0 0h${side}v${side}H0z`} fill="#FFFFFF" />
        <shapes.path d={path} fill="#000000" />
      </shapes.svg>
    </View>
  );
}
