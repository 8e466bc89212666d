import { useMemo } from 'react';
import Svg, { Path } from 'react-native-svg';
import { toQR } from 'toqr';

/** Modules around the code that a camera needs to find it. */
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
    <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`} accessibilityLabel="二维码">
      <Path d={`M0 0h${side}v${side}H0z`} fill="#FFFFFF" />
      <Path d={path} fill="#000000" />
    </Svg>
  );
}
