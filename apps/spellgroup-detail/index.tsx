import { useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { GrouponChoose } from '~/tykit/biz/choose/groupon/GrouponChoose';
import { isEarning } from '~/tykit/biz/goods/commission';
import { GoodsPage } from '~/tykit/biz/goods/page/GoodsPage';
import { goodsScreen } from '~/tykit/biz/goods/page/goodsScreen';
import { Gallery, Suits } from '~/tykit/biz/goods/page/rows';
import { SharePanels } from '~/tykit/biz/goods/page/SharePanels';
import { Description, Reviews, StoreScore } from '~/tykit/biz/goods/page/Story';
import { GrouponJoinNotice } from '~/tykit/biz/groupon/GrouponJoinNotice';
import { GrouponWaitGroupSheet } from '~/tykit/biz/groupon/GrouponWaitGroupSheet';
import { SpellGroupPlayRules } from '~/tykit/biz/groupon/SpellGroupPlayRules';
import { RecommendGoodsListScroll } from '~/tykit/biz/recommend/RecommendGoodsListScroll';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { SpellGroupBottomBar } from './GroupBar';
import { GrouponGroupCard } from './GroupCard';
import { GrouponOpenGroups, SpellGroupFacts, SpellGroupPriceCollect } from './GroupFacts';
import { GrouponGoodsDetailStore } from './store';

/** Opens pictures and texts with which distributors share the goods. */
const MaterialKey = Relax<GrouponGoodsDetailStore>()(['goodsInfo'], ({ relaxProps: { goodsInfo } }) =>
  goodsInfo && isEarning(goodsInfo) ? (
    <Tap
      label="发圈素材"
      reach={8}
      onPress={() => msg.emit('router: goToNext', { routeName: 'GraphicMaterial', goodsInfoId: goodsInfo.goodsInfoId })}
      style={styles.material}
    >
      <Text style={{ fontSize: 10, color: '#FFFFFF' }}>发圈素材</Text>
    </Tap>
  ) : null,
);

const Notice = Relax<GrouponGoodsDetailStore>()(
  ['grouponDetails', 'joinGroup'],
  ({ relaxProps: { grouponDetails, joinGroup } }) => (
    <View pointerEvents="box-none" style={styles.notice}>
      <GrouponJoinNotice
        grouponActivityId={grouponDetails.grouponActivity?.grouponActivityId}
        grouponNo={grouponDetails.tradeGroupon?.grouponNo}
        onJoin={joinGroup}
      />
    </View>
  ),
);

/** The address of the goods' group page on the mobile web site. */
const groupLink = (h5Url: string, skuId: string) => `${h5Url}/pages/package-B/goods/group-details/index?skuId=${skuId}`;
const APPEAL = '我发现了一件好货，赶快来看看吧...';

const Panels = Relax<GrouponGoodsDetailStore>()(
  [
    'spuContext',
    'grouponDetails',
    'showRetailSaleVisible',
    'waitGroupModal',
    'changeRetailSaleVisible',
    'changeSpecVisibleAndRender',
    'toggleWaitGroupModal',
    'joinGroup',
  ],
  ({ relaxProps: { spuContext, grouponDetails, waitGroupModal, ...page } }) => {
    const { grouponActivity, tradeGroupon } = grouponDetails;
    return (
      <>
        <GrouponChoose
          visible={page.showRetailSaleVisible}
          changeSpecVisible={page.changeRetailSaleVisible}
          data={spuContext}
          grouponNum={grouponActivity?.grouponNum}
          dataCallBack={page.changeSpecVisibleAndRender}
        />
        {waitGroupModal && (
          <GrouponWaitGroupSheet
            grouponActivityId={grouponActivity?.grouponActivityId}
            onJoin={page.joinGroup}
            onClose={page.toggleWaitGroupModal}
          />
        )}
        <SharePanels
          linkOf={groupLink}
          shareType={ShareType.Groupon}
          description={APPEAL}
          appeal={`，${APPEAL}`}
          grouponNo={tradeGroupon?.grouponNo}
        />
      </>
    );
  },
);

const Related = Relax<GrouponGoodsDetailStore, { toTop: () => void }>()(
  ['goods'],
  ({ toTop, relaxProps: { goods } }) =>
    goods?.goodsId ? (
      <RecommendGoodsListScroll key={goods.goodsId} relationGoodsIdList={[goods.goodsId]} handleScrollTo={toTop} />
    ) : null,
);

/** Goods that are cheaper if several buyers order them as a group. */
function SpellGroupDetail() {
  const scroller = useRef<ScrollView>(null);
  const toTop = () => scroller.current?.scrollTo({ y: 0, animated: true });
  return (
    <GoodsPage
      scroller={scroller}
      bar={<SpellGroupBottomBar />}
      keys={<MaterialKey />}
      over={
        <>
          <Notice />
          <Panels />
        </>
      }
    >
      <View>
        <Gallery />
        <GrouponGroupCard />
        <SpellGroupPriceCollect />
      </View>
      <SpellGroupFacts />
      <Suits />
      <GrouponOpenGroups />
      <SpellGroupPlayRules />
      <Reviews />
      <StoreScore />
      <Description />
      <Related toTop={toTop} />
    </GoodsPage>
  );
}

export default goodsScreen<'SpellGroupDetail'>(GrouponGoodsDetailStore, SpellGroupDetail);

const styles = StyleSheet.create({
  material: {
    minHeight: 23,
    paddingHorizontal: 10,
    borderRadius: 12,
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  notice: { position: 'absolute', top: device.top + 48, left: look.edge },
});
