import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MatterImage } from '~/api/records/distribution';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';

const PER_LINE = 3;
const SIDE = (platformConst.screenWidth - 4 * look.edge - (PER_LINE - 1) * look.gap) / PER_LINE;

/** One of a matter's pictures, three to a line. */
export const MatterPicture = ({ image, children }: { image: MatterImage; children?: ReactNode }) => (
  <View>
    <TYImage src={image.imgSrc} resizeMode="cover" style={styles.picture} />
    {image.linkSrc ? <TYImage src={image.linkSrc} style={styles.link} /> : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  picture: { width: SIDE, height: SIDE, borderRadius: 4, backgroundColor: look.muted },
  link: { position: 'absolute', right: 4, bottom: 4, width: 30, height: 30 },
});
