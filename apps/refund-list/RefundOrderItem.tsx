import { StyleSheet, View } from 'react-native';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { hasActions, ReturnActions } from '~/tykit/biz/returns/ReturnActions';
import { ReturnStore } from '~/tykit/biz/returns/ReturnStore';
import { dueText } from '~/tykit/biz/returns/returned';
import { stateText, typeText } from '~/tykit/biz/returns/states';
import { pageCard } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface RefundOrderItemProps {
  refundOrder: ReturnOrderVO;
  /** Loads the list again to show the return's new state. */
  renew: () => unknown;
}

/** A return in the list, with its store, its state and its buttons. */
export function RefundOrderItem({ refundOrder, renew }: RefundOrderItemProps) {
  const { id: rid, company, returnItems = [], returnGifts = [], returnPreferential = [], ...due } = refundOrder;
  const [first] = returnItems;
  const goods = [...returnItems, ...returnPreferential, ...returnGifts];
  const state = stateText(refundOrder);
  const pieces = goods.reduce((all, { num }) => all + Number(num ?? 0), 0);
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <ReturnStore company={company} />
        <Text style={{ flexShrink: 0, color: theme.getThemeColor() }}>{state}</Text>
      </View>
      <Tap
        label={`退单 ${state}`}
        onPress={() => msg.emit('router: goToNext', { routeName: 'ReturnDetail', rid })}
        style={styles.goods}
      >
        <TYImage src={first?.pic} resizeMode="contain" style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={{ lineHeight: 18 }}>
            {first?.skuName}
          </Text>
          <Text numberOfLines={1} style={styles.soft}>
            {first?.specDetails}
          </Text>
          <Text style={styles.soft}>{typeText(refundOrder)}</Text>
        </View>
      </Tap>
      <View style={styles.line}>
        {goods.length > 1 ? (
          <Tap
            label="退货商品清单"
            reach={10}
            onPress={() => msg.emit('router: goToNext', { routeName: 'ReturnDetailSkus', rid })}
            style={styles.bill}
          >
            <Text style={styles.soft}>{`共${goods.length}种${pieces}件`}</Text>
            <Icon name="next" size={12} color={look.soft} />
          </Tap>
        ) : (
          <Text style={styles.soft}>{`共${pieces}件`}</Text>
        )}
        <Text>
          应退金额{' '}
          <Text style={styles.amount}>{dueText(due.returnPrice?.totalPrice, due.returnPoints?.applyPoints)}</Text>
        </Text>
      </View>
      {hasActions(refundOrder) && <ReturnActions order={refundOrder} renew={renew} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: look.gap },
  goods: { flexDirection: 'row', gap: 10 },
  picture: { width: 72, height: 72, borderRadius: 4, backgroundColor: look.muted },
  texts: { flex: 1, gap: 4 },
  bill: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  soft: { fontSize: 12, color: look.soft },
  amount: { fontSize: 16, fontWeight: '500' },
});
