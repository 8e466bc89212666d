import { StyleSheet, View } from 'react-native';
import { Chip } from '~/tykit/buttons/Chip';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { DropPanel } from '~/tykit/page/DropPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type CouponKind, couponKinds } from './kinds';

interface CouponKindKeyProps {
  kind: CouponKind;
  isOpen: boolean;
  onPress: () => void;
  isTitle?: boolean;
}

/** Shows the kind of coupons that a list is filtered by, and opens the menu of kinds. */
export function CouponKindKey({ kind, isOpen, onPress, isTitle }: CouponKindKeyProps) {
  const name = couponKinds.find(({ code }) => code === kind)?.name ?? '';
  return (
    <Tap label={name} reach={8} onPress={onPress} style={styles.key}>
      <Text style={isTitle ? styles.title : { fontSize: 12 }}>{name}</Text>
      <Icon name={isOpen ? 'up' : 'down'} size={14} />
    </Tap>
  );
}

interface CouponKindMenuProps {
  kind: CouponKind;
  onChoose: (kind: CouponKind) => void;
  onClose: () => void;
}

/** The menu of kinds. It hangs below the bar with the `CouponKindKey`. */
export const CouponKindMenu = ({ kind, onChoose, onClose }: CouponKindMenuProps) => (
  <DropPanel title="优惠券类型" onClose={onClose}>
    <View style={styles.chips}>
      {couponKinds.map(({ code, name }) => (
        <Chip key={name} text={name} isChosen={code === kind} onPress={() => onChoose(code)} />
      ))}
    </View>
  </DropPanel>
);

const styles = StyleSheet.create({
  key: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  title: { fontSize: 18, fontWeight: '500' },
  chips: { padding: look.edge, paddingBottom: 4, flexDirection: 'row', flexWrap: 'wrap', gap: look.gap },
});
