import { StyleSheet, View } from 'react-native';
import { SaleType } from '~/api/records/goods';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { addZero } from '~/core/util/format';
import { buyListedSku } from '~/tykit/biz/choose/buyListed';
import { DistributionRetailChoose } from '~/tykit/biz/choose/retail/RetailChoose';
import { WholesaleChoose } from '~/tykit/biz/choose/wholesale/WholesaleChoose';
import { commissionOf, isEarning } from '~/tykit/biz/goods/commission';
import { DetailCard } from '~/tykit/biz/goods/detail/DetailRow';
import { GoodsDetailTitle } from '~/tykit/biz/goods/detail/GoodsDetailTitle';
import { GoodsDetailSpec } from '~/tykit/biz/goods/detail/SpecRow';
import { StoreRow } from '~/tykit/biz/goods/detail/StoreRow';
import { GoodsBar } from '~/tykit/biz/goods/page/GoodsBar';
import { GoodsPage } from '~/tykit/biz/goods/page/GoodsPage';
import { goodsScreen } from '~/tykit/biz/goods/page/goodsScreen';
import { Gallery } from '~/tykit/biz/goods/page/rows';
import { SharePanels } from '~/tykit/biz/goods/page/SharePanels';
import { Description } from '~/tykit/biz/goods/page/Story';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { Submit } from '~/tykit/buttons/Submit';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Price } from './Price';
import { DistGoodsDetailStore } from './store';

const APPEAL = '我发现了一件好货，赶快来看看吧...';

/** Goods in a distributor's own shop. He can buy them there, or share them for a commission. */
const DistributionGoodsDetail = () => (
  <GoodsPage
    bar={<DetailBottomBar />}
    over={
      <>
        <Choosers />
        <SharePanels
          linkOf={(h5Url, skuId) => `${h5Url}/goods-detail/${skuId}`}
          shareType={ShareType.Shop}
          description={APPEAL}
          appeal={`，${APPEAL}`}
        />
      </>
    }
  >
    <View>
      <Gallery />
      <MaterialKey />
      <Head />
    </View>
    <Specs />
    <Store />
    <Description />
  </GoodsPage>
);

/** Opens pictures and texts with which other distributors have shared the goods. */
const MaterialKey = Relax<DistGoodsDetailStore>()(
  ['goodsInfo', 'showVideo'],
  ({ relaxProps: { goodsInfo, showVideo } }) => {
    if (showVideo || !goodsInfo || !isEarning(goodsInfo)) return null;
    const { goodsInfoId } = goodsInfo;
    return (
      <Tap
        label="发圈素材"
        reach={8}
        onPress={() => msg.emit('router: goToNext', { routeName: 'GraphicMaterial', goodsInfoId })}
        style={styles.material}
      >
        <Text style={{ fontSize: 12, color: '#FFFFFF' }}>发圈素材</Text>
      </Tap>
    );
  },
);

const Head = Relax<DistGoodsDetailStore>()(
  ['goodsInfo', 'goods', 'spuContext', 'follow', 'collect', 'changeShareModal'],
  ({ relaxProps: { goodsInfo, goods, spuContext, follow, collect, changeShareModal } }) =>
    goodsInfo ? (
      <DetailCard style={styles.head}>
        <Price
          sku={goodsInfo}
          offer={goods?.saleType === SaleType.WHOLESALE ? spuContext : undefined}
          follow={follow}
          onFollow={() => void collect()}
          onShare={changeShareModal}
        />
        <GoodsDetailTitle sku={goodsInfo} goods={goods} />
      </DetailCard>
    ) : null,
);

const Specs = Relax<DistGoodsDetailStore>()(
  [
    'goodsInfo',
    'goods',
    'goodsInfos',
    'goodsInfoSpecDetailRelList',
    'changeRetailSaleVisible',
    'changeWholesaleVisible',
  ],
  ({ relaxProps: { goodsInfo, goods, goodsInfos, goodsInfoSpecDetailRelList, ...open } }) =>
    goodsInfo ? (
      <DetailCard>
        <GoodsDetailSpec
          sku={goodsInfo}
          goods={goods}
          skus={goodsInfos}
          relations={goodsInfoSpecDetailRelList}
          onPress={() => choose(goods?.saleType, open)}
        />
      </DetailCard>
    ) : null,
);

type Openers = Pick<DistGoodsDetailStore, 'changeRetailSaleVisible' | 'changeWholesaleVisible'>;
const choose = (saleType: number | undefined, open: Openers) =>
  saleType === SaleType.WHOLESALE ? open.changeWholesaleVisible(true) : open.changeRetailSaleVisible(true);

const Store = Relax<DistGoodsDetailStore>()(['store'], ({ relaxProps: { store } }) => <StoreRow store={store} />);

const Choosers = Relax<DistGoodsDetailStore>()(
  [
    'spuContext',
    'showRetailSaleVisible',
    'showWholeSaleVisible',
    'changeRetailSaleVisible',
    'changeWholesaleVisible',
    'changeSpecVisibleAndRender',
  ],
  ({ relaxProps }) => {
    const { spuContext: data } = relaxProps;
    if (!data) return null;
    return (
      <>
        {relaxProps.showWholeSaleVisible && (
          <WholesaleChoose visible data={data} changeSpecVisible={relaxProps.changeWholesaleVisible} />
        )}
        {relaxProps.showRetailSaleVisible && (
          <DistributionRetailChoose
            visible
            data={data}
            changeSpecVisible={relaxProps.changeRetailSaleVisible}
            dataCallBack={relaxProps.changeSpecVisibleAndRender}
            _didConfirm={buyListedSku}
          />
        )}
      </>
    );
  },
);

const DetailBottomBar = Relax<DistGoodsDetailStore>()(
  ['goodsInfo', 'goods', 'changeRetailSaleVisible', 'changeWholesaleVisible', 'changeShareModal'],
  ({ relaxProps: { goodsInfo, goods, changeShareModal, ...open } }) => (
    <GoodsBar hasStore>
      <Submit
        text="加入购物车"
        isLinear
        disabled={!goodsInfo}
        onClick={() => choose(goods?.saleType, open)}
        boxStyle={styles.button}
        btnStyle={styles.inButton}
      />
      {goodsInfo && isEarning(goodsInfo) && (
        <Tap label="分享赚" onPress={changeShareModal} style={[styles.button, styles.share]}>
          <Text style={{ color: '#FFFFFF' }}>分享赚</Text>
          <Text style={{ fontSize: 10, color: '#FFFFFF' }}>赚{addZero(commissionOf(goodsInfo))}元</Text>
        </Tap>
      )}
    </GoodsBar>
  ),
);

const styles = StyleSheet.create({
  head: { marginHorizontal: 0, paddingVertical: 12, gap: 8, borderRadius: 0 },
  material: {
    position: 'absolute',
    right: 12,
    top: 100,
    height: 26,
    paddingHorizontal: 10,
    borderRadius: 13,
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  button: { flex: 1, width: undefined, height: 44, borderRadius: 22 },
  inButton: { paddingHorizontal: 4 },
  share: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#1F1F1F' },
});

export default goodsScreen<'DistributionGoodsDetail'>(DistGoodsDetailStore, DistributionGoodsDetail);
