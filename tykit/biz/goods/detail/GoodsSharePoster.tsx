import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DetailedSku, type GoodsVO, SaleType } from '~/api/records/goods';
import type { PointsGoodsVO } from '~/api/records/membership';
import { imageAddress } from '~/core/imageAddress';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { getLinePrice, getSharePrice } from '~/tykit/biz/price/prices';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { PosterSheet } from '~/tykit/biz/share/PosterSheet';
import { Image } from '~/tykit/image/Image';
import { pictureSize } from '~/tykit/image/pictureSize';
import { QrCode } from '~/tykit/image/QrCode';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface GoodsSharePosterProps {
  goodsInfo: DetailedSku;
  goodsInfos: readonly DetailedSku[];
  goods?: GoodsVO;
  images: readonly string[];
  /** The address of the mall's mobile web site. Without it nothing can be shared. */
  h5Url: string;
  logo: string;
  /** The address of a picture with the QR code of the goods. */
  skuQrCode: string;
  shareType: number;
  pointsGoods?: PointsGoodsVO;
  onClose: () => void;
}

/** The SKU on the poster. For wholesale goods it is the first one that is on sale. */
export const shownSku = ({
  goodsInfo,
  goodsInfos,
  goods,
}: Pick<GoodsSharePosterProps, 'goodsInfo' | 'goodsInfos' | 'goods'>) =>
  (goods?.saleType === SaleType.WHOLESALE && goodsInfos.find(({ addedFlag }) => addedFlag === 1)) || goodsInfo;

/** The page of a SKU on the mall's mobile web site. */
export const goodsLink = (h5Url: string, skuId: string): string => `${h5Url}/goods-detail/${skuId}`;

/** Has the picture's own proportions: in the saved poster a picture fills its whole box. */
function Logo({ address }: { address: string }) {
  const [size, setSize] = useState({ width: 120, height: 40 });
  useEffect(() => {
    void pictureSize(address).then((picture) => {
      if (!picture) return;
      const scale = Math.min(120 / picture.width, 40 / picture.height);
      setSize({ width: picture.width * scale, height: picture.height * scale });
    });
  }, [address]);
  return <Image source={imageAddress(address)} contentFit="contain" style={size} />;
}

/** The goods as a poster that the user sends to friends. */
export function GoodsSharePoster(props: GoodsSharePosterProps) {
  const { images, h5Url, logo, skuQrCode, onClose } = props;
  const sku = shownSku(props);
  return (
    <PosterSheet saveTitle="保存到相册" shareRecord={async () => (h5Url ? {} : undefined)} onClose={onClose}>
      <View style={styles.card}>
        {logo ? <Logo address={logo} /> : null}
        <TYImage src={images[0]} resizeMode="contain" style={styles.picture} />
        <View style={styles.info}>
          <View style={{ flex: 1, gap: 4 }}>
            <Text numberOfLines={1}>{sku.goodsInfoName}</Text>
            <Text numberOfLines={1} style={styles.note}>
              {sku.specText}
            </Text>
            <PosterPrice {...props} sku={sku} />
          </View>
          <View style={{ alignItems: 'center' }}>
            {skuQrCode ? (
              <>
                <Image source={imageAddress(skuQrCode)} style={{ width: 80, height: 80 }} />
                <Text style={styles.note}>长按立即购买</Text>
              </>
            ) : (
              <QrCode text={goodsLink(h5Url, sku.goodsInfoId)} size={80} />
            )}
          </View>
        </View>
      </View>
    </PosterSheet>
  );
}

function PosterPrice({ sku, goodsInfo, shareType, pointsGoods }: GoodsSharePosterProps & { sku: DetailedSku }) {
  const points = shareType === ShareType.Groupon ? 0 : (goodsInfo.buyPoint ?? 0);
  // The price that friends pay: that of a flash sale holds for everyone, the sharer's own special price doesn't.
  const { price = 0 } = getSharePrice(sku.marketingPluginLabels, sku.marketPrice, points > 0);
  const former = getLinePrice(price, sku.marketPrice, sku.linePrice);
  const accent = { color: theme.getThemeColor() };
  const isForPoints = shareType === ShareType.Goods;
  return (
    <Text numberOfLines={1} style={[styles.price, accent]}>
      {points > 0 && (
        <>
          {points}
          <Text style={[styles.small, accent]}>积分+</Text>
        </>
      )}
      {isForPoints && pointsGoods?.points ? (
        <>
          {pointsGoods.points}
          <Text style={[styles.small, accent]}>积分</Text>
          {'\u00A0\u00A0'}
        </>
      ) : null}
      {!isForPoints && (
        <>
          <Text style={[styles.small, accent]}>¥</Text>
          {addZero(price)}
          {'\u00A0\u00A0'}
        </>
      )}
      {former ? <Text style={styles.former}>¥{addZero(former)}</Text> : null}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, alignItems: 'center', gap: 12, backgroundColor: look.card },
  picture: { width: '100%', aspectRatio: 1 },
  info: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  note: { fontSize: 10, color: look.soft },
  price: { fontSize: 16, fontWeight: '700' },
  small: { fontSize: 10 },
  former: { fontSize: 10, color: look.faint, textDecorationLine: 'line-through' },
});
