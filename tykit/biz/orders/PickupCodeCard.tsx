import { StyleSheet, View } from 'react-native';
import { QrCode } from '~/tykit/image/QrCode';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface PickupCodeCardProps {
  /** The pick-up code as text. */
  text?: string;
  /** Virtual goods are redeemed, not picked up, so their code has another name. */
  isVirtualFlag?: boolean;
}

/** A card with the code that the buyer shows to receive his goods. */
export function PickupCodeCard({ text, isVirtualFlag }: PickupCodeCardProps) {
  if (!text) return null;
  const name = isVirtualFlag ? '核销码' : '提货码';
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{name}</Text>
      <QrCode text={text} size={180} />
      <Text style={styles.code}>{text}</Text>
      <Text style={styles.note}>请勿随意与他人分享您的{name}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, gap: 10, alignItems: 'center', borderRadius: look.radius, backgroundColor: look.card },
  title: { alignSelf: 'flex-start', fontSize: 16, fontWeight: '500' },
  code: { fontSize: 18, fontWeight: '500', letterSpacing: 1 },
  note: { fontSize: 12, color: look.soft },
});
