import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { isResold } from '~/tykit/biz/goods/commission';
import { DetailCard } from '~/tykit/biz/goods/detail/DetailRow';
import { GoodsDetailLabels } from '~/tykit/biz/goods/detail/GoodsDetailLabels';
import { GoodsDetailPrice, GroupPriceRow } from '~/tykit/biz/goods/detail/GoodsDetailPrice';
import { GoodsDetailTitle } from '~/tykit/biz/goods/detail/GoodsDetailTitle';
import { GoodsDetailPromotion } from '~/tykit/biz/goods/detail/PromotionRow';
import { GoodsDetailSpec } from '~/tykit/biz/goods/detail/SpecRow';
import { AddressRow, CouponRow } from '~/tykit/biz/goods/page/rows';
import { GrouponOpenGroupItem } from '~/tykit/biz/groupon/GrouponOpenGroupItem';
import { TYkit } from '~/tykit/biz/TYkit';
import { More } from '~/tykit/page/Card';
import { Text } from '~/tykit/Text';
import type { GrouponGoodsDetailStore } from './store';

/** The group price and the title of the goods. */
export const SpellGroupPriceCollect = Relax<GrouponGoodsDetailStore>()(
  ['goodsInfo', 'goods', 'follow', 'collect', 'changeShareModal'],
  ({ relaxProps: { goodsInfo, goods, follow, collect, changeShareModal } }) => {
    if (!goodsInfo) return null;
    // After the end of the activity only the usual price is left.
    const PriceRow = goodsInfo.grouponPrice === undefined ? GoodsDetailPrice : GroupPriceRow;
    return (
      <DetailCard style={styles.head}>
        <PriceRow
          sku={goodsInfo}
          follow={follow}
          onFollow={TYkit.isVirtualGoods(goods?.goodsType) ? undefined : () => void collect()}
          onShare={changeShareModal}
        />
        <GoodsDetailLabels goods={goods} />
        <GoodsDetailTitle sku={goodsInfo} goods={goods} />
      </DetailCard>
    );
  },
);

/** The rows with the facts about the goods. Goods that a distributor resells have no coupons. */
export const SpellGroupFacts = Relax<GrouponGoodsDetailStore>()(
  ['goodsInfo', 'goods', 'goodsInfos', 'goodsInfoSpecDetailRelList', 'showModal', 'changeRetailSaleVisible'],
  ({ relaxProps: { goodsInfo, goods, goodsInfos, goodsInfoSpecDetailRelList, ...page } }) => {
    if (!goodsInfo) return null;
    return (
      <DetailCard>
        <GoodsDetailPromotion sku={goodsInfo} goods={goods} onPress={() => void page.showModal()} />
        {!isResold(goodsInfo) && <CouponRow />}
        <GoodsDetailSpec
          sku={goodsInfo}
          goods={goods}
          skus={goodsInfos}
          relations={goodsInfoSpecDetailRelList}
          onPress={() => page.changeRetailSaleVisible(true)}
        />
        <AddressRow />
      </DetailCard>
    );
  },
);

/** Open groups of other buyers, which this buyer can join. */
export const GrouponOpenGroups = Relax<GrouponGoodsDetailStore>()(
  ['grouponInsts', 'joinGroup', 'toggleWaitGroupModal', 'reload'],
  ({ relaxProps: { grouponInsts, joinGroup, toggleWaitGroupModal, reload } }) => {
    if (!grouponInsts.length) return null;
    return (
      <DetailCard>
        <View style={styles.title}>
          <Text style={{ fontWeight: '600' }}>推荐参与团购</Text>
          <More text="查看更多拼团" onPress={toggleWaitGroupModal} />
        </View>
        {grouponInsts.map((group) => (
          <GrouponOpenGroupItem key={group.grouponNo} group={group} onJoin={joinGroup} onEnd={() => void reload()} />
        ))}
      </DetailCard>
    );
  },
);

const styles = StyleSheet.create({
  head: { marginHorizontal: 0, paddingVertical: 12, gap: 8, borderRadius: 0 },
  title: { height: 47, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
