import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Rows } from '~/tykit/form/Rows';
import { Icon, type IconName } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { look } from '~/tykit/look';
import type { Paper } from '../enrolment';

const icons: Record<Paper, IconName> = { idCardFrontPic: 'user', idCardBackPic: 'safe', bankCardPic: 'card' };

/** The photo of one side of a card, or a drawing in its place. */
export function PaperPicture({ name, src }: { name: Paper; src?: string }) {
  if (src) return <Image source={src} contentFit="cover" style={styles.card} />;
  const lines = [0.9, 0.7, 0.8].map((part) => <View key={part} style={[styles.line, { width: `${part * 100}%` }]} />);
  return (
    <View style={[styles.card, styles.sample]}>
      <Icon name={icons[name]} size={36} color={look.pale} />
      <View style={{ flex: 1, gap: 8 }}>{lines}</View>
    </View>
  );
}

/** Photos of cards side by side. */
export const Papers = ({ children }: { children: ReactNode }) => (
  <Rows>
    <View style={styles.papers}>{children}</View>
  </Rows>
);

const styles = StyleSheet.create({
  papers: {
    padding: look.edge,
    gap: look.edge,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  // The shape of a bank card.
  card: { width: '100%', aspectRatio: 1.58, borderRadius: look.radius },
  sample: { padding: 12, flexDirection: 'row', alignItems: 'center', gap: 12, backgroundColor: look.ground },
  line: { height: 6, borderRadius: 3, backgroundColor: look.hairline },
});
