import { StyleSheet, View } from 'react-native';
import type { StoreLevelVO } from '~/api/records/stores';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';

/** A discount as it is written in Chinese: 8.5 is 15 % off. */
export const discountText = (discount = 1): string => (discount * 10).toFixed(1);

interface LevelCardProps {
  /** Undefined if the customer is no member. */
  level?: StoreLevelVO;
  customerName?: string;
}

/** The customer's membership in a store. */
export function StoreMemberLevelCard({ level, customerName }: LevelCardProps) {
  const color = theme.getThemeTextColor();
  return (
    <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.card}>
      {level?.customerLevelName ? (
        <View style={[styles.round, { borderColor: color }]}>
          <Text style={[styles.figure, { color }]}>
            {discountText(level.customerLevelDiscount)}
            <Text style={{ fontSize: 15, color }}>{'\u00A0\u00A0折'}</Text>
          </Text>
          <View style={[styles.dashes, { borderColor: color }]} />
          {customerName ? (
            <Text numberOfLines={1} style={{ fontSize: 13, color }}>
              {customerName}
            </Text>
          ) : null}
          <Text numberOfLines={1} style={{ color }}>
            {level.customerLevelName}
          </Text>
        </View>
      ) : (
        <>
          <Picture of="card" size={72} />
          <Text style={{ fontSize: 16, color }}>您还不是该店铺会员噢~</Text>
          <Text style={{ color }}>您可联系商家成为会员</Text>
        </>
      )}
    </LinearGradient>
  );
}

/** The member levels of a store, with the discount of each. */
export const StoreMemberLevelTable = ({ levelList = [] }: { levelList?: readonly StoreLevelVO[] }) => (
  <View style={styles.table}>
    <Text style={styles.title}>会员权益</Text>
    <Text style={styles.note}>
      成为该店铺的会员，可以享受该店铺会员等级对应的商品折扣率，当商家未按照会员等级设置价格或者单独指定了您的采购价时，商品折扣率不生效。
    </Text>
    <Line head cells={['会员等级', '折扣']} />
    {levelList.map(({ customerLevelName = '', customerLevelDiscount }, at) => (
      <Line key={at} cells={[customerLevelName, discountText(customerLevelDiscount)]} />
    ))}
  </View>
);

const Line = ({ cells, head }: { cells: readonly string[]; head?: boolean }) => (
  <View style={[styles.line, head && styles.head]}>
    {cells.map((text, at) => (
      <Text key={at} numberOfLines={1} style={styles.cell}>
        {text}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { height: 220, alignItems: 'center', justifyContent: 'center', gap: 8 },
  round: {
    width: 180,
    height: 180,
    padding: 16,
    borderRadius: 90,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    backgroundColor: 'rgba(255, 255, 255, 0.12)',
  },
  figure: { fontSize: 50, lineHeight: 58, fontWeight: '600' },
  dashes: { width: 120, height: 1, borderTopWidth: 1, borderStyle: 'dashed' },
  table: { padding: look.edge, gap: 10, backgroundColor: look.card },
  title: { fontSize: 16, fontWeight: '600' },
  note: { fontSize: 12, lineHeight: 18, color: look.soft },
  line: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  head: { height: 30, borderBottomWidth: 0, backgroundColor: look.ground },
  cell: { flex: 1, textAlign: 'center' },
});
