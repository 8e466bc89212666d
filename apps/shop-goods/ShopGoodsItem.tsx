import { useState } from 'react';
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
import { addToOwnShop, isInOwnShop, takeOutOfOwnShop } from '~/tykit/biz/reselling/ownShop';
import { useReturn } from '~/tykit/page/onReturn';

const openGoods = ({ goodsInfoId: skuId }: ResoldSku) =>
  msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });

/** Goods with a button that adds them to the distributor's shop or removes them. */
export function ShopGoodsItem({
  goods,
  displayField,
  isShow,
}: Pick<ItemProps, 'displayField' | 'isShow'> & { goods: ResoldSku }) {
  const earns = isDistributor() && !isShort(goods);
  return (
    <GoodsItem
      goods={goods}
      form="row"
      displayField={displayField}
      isShow={isShow}
      onPress={openGoods}
      earning={earns ? `分享赚${addZero(commissionOf(goods))}` : undefined}
      control={<Membership goods={goods} />}
    />
  );
}

/** The button for one item. It is redrawn at each return, since other lists can change the shop, too. */
function Membership({ goods }: { goods: ResoldSku }) {
  const [, redraw] = useState<object>();
  useReturn(() => redraw({}));
  const isIn = isInOwnShop(goods);
  const change = async () => {
    const answer = await (isIn ? takeOutOfOwnShop(goods) : addToOwnShop(goods));
    if (!succeeded(answer)) return tipFailure(answer);
    tip(isIn ? '删除成功' : '添加成功');
    redraw({});
  };
  return <ShopKey isInShop={isIn} onPress={change} />;
}
