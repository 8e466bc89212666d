import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '../../api/ask';
import type { ResoldSku } from '../../api/records/distribution';
import { msg, tip } from '../../core/msg';
import { succeeded, tipFailure } from '../../core/request/answer';
import { theme } from '../../core/theme';
import { addZero } from '../../core/util/format';
import { isDistributor } from '../../tykit/biz/account/loggedIn';
import { commissionOf } from '../../tykit/biz/goods/commission';
import { isSoldOut } from '../../tykit/biz/goods/facts';
import { GoodsItem } from '../../tykit/biz/goods/GoodsItem';
import type { ItemProps } from '../../tykit/biz/listing/rows';
import { useClickGuard } from '../../tykit/buttons/useClickGuard';
import { LinearGradient } from '../../tykit/LinearGradient';
import { Tap } from '../../tykit/Tap';
import { Text } from '../../tykit/Text';
import { gradient } from '../../uilib/variables';

const openGoods = ({ goodsInfoId: skuId }: ResoldSku) =>
  msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });

/** Fewer are left than are sold at once. */
const isShort = ({ stock = 0, count }: ResoldSku) => Boolean(count && count > stock);

/** Goods that can be put into the distributor's shop, and taken out of it. */
export function ShopGoodsItem({
  goods,
  displayField,
  isShow,
}: Pick<ItemProps, 'displayField' | 'isShow'> & { goods: ResoldSku }) {
  const shown = isShort(goods) ? { ...goods, stock: 0 } : goods;
  const earns = isDistributor() && !isSoldOut(shown);
  return (
    <GoodsItem
      goods={shown}
      form="row"
      displayField={displayField}
      isShow={isShow}
      onPress={openGoods}
      earning={earns ? `分享赚${addZero(commissionOf(goods))}` : undefined}
      control={<ShopKey goods={goods} />}
    />
  );
}

/** What has become of rows since the list has loaded them. */
const changed = new WeakMap<ResoldSku, boolean>();

function ShopKey({ goods }: { goods: ResoldSku }) {
  const [, redraw] = useState<object>();
  const isIn = changed.get(goods) ?? goods.joinDistributior === 1;
  const { busy, press } = useClickGuard(async () => {
    const { goodsId, goodsInfoId, storeId } = goods;
    const answer = isIn
      ? await ask('POST /distributor-goods/delete', { body: { goodsInfoId } })
      : await ask('POST /distributor-goods/add', { body: { goodsId, goodsInfoId, storeId } });
    if (!succeeded(answer)) return tipFailure(answer);
    tip(isIn ? '删除成功' : '添加成功');
    changed.set(goods, !isIn);
    redraw({});
  });
  const text = isIn ? '删除' : '加入店铺';
  const colors = isIn ? RED : gradient(...theme.getLinearColor());
  return (
    <Tap label={text} disabled={busy} reach={7} onPress={press} style={[styles.key, busy && { opacity: 0.4 }]}>
      <LinearGradient {...colors} style={StyleSheet.absoluteFill} />
      <Text style={{ fontSize: 12, color: isIn ? '#FFFFFF' : theme.getThemeTextColor() }}>{text}</Text>
    </Tap>
  );
}

const RED = { colors: ['#FA0000', '#FF7066'] as const };

const styles = StyleSheet.create({
  key: {
    width: 64,
    height: 26,
    borderRadius: 13,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
