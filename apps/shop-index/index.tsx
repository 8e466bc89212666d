import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ResoldSku, ShopRow } from '~/api/records/distribution';
import { msg, tip } from '~/core/msg';
import { safeNameAndMobile } from '~/core/util/text';
import { device } from '~/platform/device';
import { DistributionGoodsItem } from '~/tykit/biz/goods/DistributionGoodsItem';
import { ShareGoods } from '~/tykit/biz/goods/ShareGoods';
import { loadDisplayField } from '~/tykit/biz/goods/settings';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { PosterSheet } from '~/tykit/biz/share/PosterSheet';
import { SharerPoster } from '~/tykit/biz/share/SharerPoster';
import { Submit } from '~/tykit/buttons/Submit';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { useReturn } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { isNarrowed, useCriteria } from './Criteria';
import { loadOwner, preparePoster, type ShopOwner, shopOf } from './owner';
import { ShopIndexHeader } from './ShopIndexHeader';

const openGoods = ({ goodsId = '', goodsInfoId: skuId }: ResoldSku) =>
  msg.emit('router: goToNext', { routeName: 'DistributionGoodsDetail', goodsId, skuId });

/** Some answers wrap the SKU in a record `goodsInfo`. */
const skuIn = (row: ShopRow): ResoldSku => ({ goodsInfoId: '', ...(row.goodsInfo ?? row) });

/** A distributor's own shop, as its owner sees it. */
export default function DistributionShopIndex() {
  const [owner, setOwner] = useState<ShopOwner>();
  const [displayField, setDisplayField] = useState<readonly number[]>([]);
  const [isLoaded, setLoaded] = useState(false);
  const [code, setCode] = useState('');
  const [shared, setShared] = useState<ResoldSku>();
  const { criteria, bar, menu, filter } = useCriteria();

  const load = () => {
    void loadOwner().then((fresh) => setOwner((before) => ({ ...before, ...fresh })));
    void loadDisplayField().then(setDisplayField);
  };
  useEffect(load, []);
  useReturn(({ isAnother }) => {
    if (isAnother) setOwner(undefined);
    load();
  });

  const shareShop = async () => {
    const poster = await preparePoster();
    if (!poster) return tip('功能不可用');
    setOwner((before) => ({ ...before, shopName: poster.shopName ?? before?.shopName }));
    setCode(poster.code);
  };

  const renderRow = (row: ShopRow) => (
    <DistributionGoodsItem
      isShow
      goods={skuIn(row)}
      displayField={displayField}
      onPress={openGoods}
      onShare={setShared}
    />
  );
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <ShopIndexHeader owner={owner} />
      {owner?.isGatewayOpen && bar}
      <View style={{ flex: 1 }}>
        <TyListView
          url="/goods/shop/sku-list"
          dataPropsName="context.esGoodsInfoPage.content"
          otherProps={['goodsIntervalPrices']}
          params={criteria}
          isOrder
          isShowLoading
          extraData={displayField}
          renderRow={renderRow}
          renderEmpty={() => (
            <TYEmpty emptyImg="shop" desc={isNarrowed(criteria) ? '没有搜到任何商品' : '店主比较懒没有添加商品哦~'} />
          )}
          mainInit={load}
          loadingSk={(isLoading) => setLoaded(!isLoading)}
        />
        {owner?.isGatewayOpen && menu}
      </View>
      {isLoaded && (
        <View style={styles.foot}>
          <Submit isLinear text="分享店铺" onClick={shareShop} boxStyle={styles.share} />
        </View>
      )}
      {owner?.isGatewayOpen && filter}
      <ShareGoods goods={shared} shareType={ShareType.Shop} onClose={() => setShared(undefined)} />
      {code ? (
        <PosterSheet saveTitle="保存到相册" shareRecord={async () => ({})} onClose={() => setCode('')}>
          <SharerPoster
            picture={owner?.shopShareImg}
            headImg={owner?.headImg}
            name={shopOf(safeNameAndMobile(owner?.customerName) ?? '', owner?.shopName)}
            code={code}
          />
        </PosterSheet>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: {
    paddingTop: 8,
    paddingHorizontal: look.edge,
    paddingBottom: 8 + device.insets.bottom,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
    backgroundColor: look.card,
  },
  share: { width: '100%', height: 44, borderRadius: 22 },
});
