import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommunityGoods } from '~/api/records/community';
import { CompanyType } from '~/api/records/goods';
import { isShort } from '~/tykit/biz/goods/facts';
import { StatusCover } from '~/tykit/biz/goods/StatusCover';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { useOffer } from '~/tykit/biz/price/offer';
import { Price } from '~/tykit/biz/price/Price';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface GoodsFactsProps {
  goods: CommunityGoods;
  /** Shown below the name and the spec. */
  children?: ReactNode;
  /** Shown after the price. */
  beside?: ReactNode;
}

/** Goods of the activity with picture, name, spec and price. */
export function GoodsFacts({ goods, children, beside }: GoodsFactsProps) {
  const { goodsInfoImg, goodsInfoName, specText, companyType, activityPrice, buyPoint } = goods;
  const { price } = useOffer(goods, 'list');
  return (
    <View style={styles.row}>
      <View>
        <TYImage src={goodsInfoImg} resizeMode="cover" style={styles.picture} />
        <StatusCover status={!goods.flashStock && isShort(goods) ? 1 : 0} />
      </View>
      <View style={{ flex: 1, gap: 4 }}>
        <Text numberOfLines={2} style={{ lineHeight: 20 }}>
          {companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          {goodsInfoName}
        </Text>
        {specText ? (
          <Text numberOfLines={1} style={styles.spec}>
            {specText}
          </Text>
        ) : null}
        {children}
        <View style={styles.price}>
          {/* The activity's price is paid in money only, as on its poster. The usual price may include points. */}
          {activityPrice ? <Price price={activityPrice} /> : <Price price={price} buyPoint={buyPoint} />}
          {beside}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: look.edge },
  picture: { width: 112, height: 112, borderRadius: 6, backgroundColor: look.muted },
  spec: { fontSize: 12, color: look.soft },
  price: { marginTop: 'auto', flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
