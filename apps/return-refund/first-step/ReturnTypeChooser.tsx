import { StyleSheet, View } from 'react-native';
import type { ReturnType } from '~/api/records/returns';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { card } from '../components/card';
import type { FirstStepStore } from './store';

interface Way {
  type: ReturnType;
  icon: IconName;
  name: string;
  note: string;
}
const refund: Way = {
  type: 'REFUND',
  icon: 'wallet',
  name: '我要退款（无需退货）',
  note: '拒收/未收到货/或与商家协商不需要退货',
};
const goodsBack: Way = { type: 'RETURN', icon: 'package', name: '我要退货退款', note: '需要退还已收到的货品' };

/** Chooses between a refund only and a return of the goods. Both lead to the second step. */
export const ReturnTypeChooser = Relax<FirstStepStore, { canRefund: boolean; canReturn: boolean }>()(
  ['returnSkuSecond'],
  ({ canRefund, canReturn, relaxProps: { returnSkuSecond } }) => (
    <View style={card}>
      <Text style={styles.title}>选择售后类型</Text>
      {[...(canRefund ? [refund] : []), ...(canReturn ? [goodsBack] : [])].map(({ type, icon, name, note }) => (
        <Tap key={type} label={name} onPress={() => void returnSkuSecond(type)} style={styles.row}>
          <Icon name={icon} size={24} color={theme.getThemeColor()} />
          <View style={{ flex: 1, gap: 4 }}>
            <Text>{name}</Text>
            <Text style={styles.note}>{note}</Text>
          </View>
          <Icon name="next" size={14} color={look.soft} />
        </Tap>
      ))}
    </View>
  ),
);

const styles = StyleSheet.create({
  title: { padding: look.edge, paddingBottom: 4, fontSize: 16, fontWeight: '600' },
  row: { minHeight: 64, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  note: { fontSize: 12, color: look.soft },
});
