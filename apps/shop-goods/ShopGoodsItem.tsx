import { useState } from 'react';
import { ask } from '~/api/ask';
import type { ResoldSku } from '~/api/records/distribution';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { addZero } from '~/core/util/format';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { commissionOf } from '~/tykit/biz/goods/commission';
import { isShort } from '~/tykit/biz/goods/facts';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { ShopKey } from '~/tykit/biz/goods/ShopKey';
import type { ItemProps } from '~/tykit/biz/listing/rows';

const openGoods = ({ goodsInfoId: skuId }: ResoldSku) =>
  msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });

/** Goods that can be put into the distributor's shop, and taken out of it. */
export function ShopGoodsItem({
  goods,
  displayField,
  isShow,
}: Pick<ItemProps, 'displayField' | 'isShow'> & { goods: ResoldSku }) {
  const shown = isShort(goods) ? { ...goods, stock: 0 } : goods;
  const earns = isDistributor() && !isShort(goods);
  return (
    <GoodsItem
      goods={shown}
      form="row"
      displayField={displayField}
      isShow={isShow}
      onPress={openGoods}
      earning={earns ? `分享赚${addZero(commissionOf(goods))}` : undefined}
      control={<Membership goods={goods} />}
    />
  );
}

/** What has become of rows since the list has loaded them. */
const changed = new WeakMap<ResoldSku, boolean>();

function Membership({ goods }: { goods: ResoldSku }) {
  const [, redraw] = useState<object>();
  const isIn = changed.get(goods) ?? goods.joinDistributior === 1;
  const change = async () => {
    const { goodsId, goodsInfoId, storeId } = goods;
    const answer = isIn
      ? await ask('POST /distributor-goods/delete', { body: { goodsInfoId } })
      : await ask('POST /distributor-goods/add', { body: { goodsId, goodsInfoId, storeId } });
    if (!succeeded(answer)) return tipFailure(answer);
    tip(isIn ? '删除成功' : '添加成功');
    changed.set(goods, !isIn);
    redraw({});
  };
  return <ShopKey isInShop={isIn} onPress={change} />;
}
