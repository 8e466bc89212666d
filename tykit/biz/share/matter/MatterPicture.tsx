import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MatterImage } from '~/api/records/distribution';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';

const PER_LINE = 3;

/** One of three pictures in a line. `children` take the top right corner; the link's icon then moves to the bottom. */
export function MatterPicture({ image, children }: { image: MatterImage; children?: ReactNode }) {
  const side = (platformConst.screenWidth - 4 * look.edge - (PER_LINE - 1) * look.gap) / PER_LINE;
  return (
    <View>
      <TYImage src={image.imgSrc} resizeMode="cover" style={[styles.picture, { width: side, height: side }]} />
      {image.linkSrc ? (
        <TYImage src={image.linkSrc} style={[styles.link, children ? { bottom: 4 } : { top: 4 }]} />
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { borderRadius: 4, backgroundColor: look.muted },
  link: { position: 'absolute', right: 4, width: 30, height: 30 },
});
