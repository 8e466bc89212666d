import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GoodsInfoVO } from '~/api/records/goods';
import { Check } from '~/tykit/check/Check';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { closeLayer } from '../actions/layers';
import { onGoGoodsDetailClick } from '../actions/open';
import { GONE } from '../rules/lines';
import { GoodsPicture } from './GoodsPicture';

interface OfferedGoodsProps {
  goods: GoodsInfoVO & { goodsStatus?: number };
  count?: number;
  /** Absent if the goods can't be chosen. */
  check?: { checked: boolean; disable: boolean; onCheck: () => void };
  /** Keeps the layer open below the page of the goods. */
  staysOpen?: boolean;
  /** The price. */
  children: ReactNode;
}

/** Goods that a promotion gives away or offers at a special price. */
export function OfferedGoods({ goods, count = 1, check, staysOpen, children }: OfferedGoodsProps) {
  const { goodsInfoId, goodsInfoName, specText, goodsStatus } = goods;
  const open = () => {
    if (!staysOpen) closeLayer();
    onGoGoodsDetailClick(goodsInfoId);
  };
  return (
    <View style={styles.row}>
      {check && <Check showTips label={goodsInfoName} {...check} />}
      <Tap label={`查看 ${goodsInfoName}`} disabled={goodsStatus === GONE} onPress={open} style={styles.goods}>
        <GoodsPicture src={goods.goodsInfoImg} goodsStatus={goodsStatus} />
        <View style={styles.words}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {goodsInfoName || '-'}
          </Text>
          {specText ? (
            <Text numberOfLines={1} style={styles.soft}>
              {specText}
            </Text>
          ) : null}
          <View style={styles.bottom}>
            {children}
            <Text style={styles.soft}>×{count}</Text>
          </View>
        </View>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  goods: { flex: 1, flexDirection: 'row', gap: 8 },
  words: { flex: 1, gap: 4 },
  soft: { fontSize: 12, color: look.soft },
  bottom: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', marginTop: 'auto' },
});
