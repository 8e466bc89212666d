import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { TradeItemVO } from '~/api/records/trade';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { pageCard } from '~/tykit/cards';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { SkuRow } from './SkuRow';

/** A line of an order or of a return. */
export interface OrderSku {
  id: string;
  name?: string;
  img?: string;
  spec?: string;
  /** Missing for lines of a parcel. */
  price?: number;
  num?: number;
  unit?: string;
  /** Points that one piece costs in addition to its price. */
  buyPoint?: number;
  /** Set for goods that cost only points; `points` is the cost of one piece. */
  pointsGoodsId?: string;
  points?: number;
  /** The number of deliveries of a periodic purchase, and how many of them are returned. */
  buyCycleNum?: number;
  cycleReturnNum?: number;
  /** A distributor's commission for the line, in yuan. */
  distributionCommission?: number;
}

type PricedLine = Partial<Pick<TradeItemVO, 'price' | 'originalPrice' | 'bargainPrice' | 'levelPrice'>>;

/** The unit price in order lists and details: what was paid, or the price before the bargain for bargained goods. */
export const listedPrice = ({ bargainPrice, originalPrice, price }: PricedLine): number | undefined =>
  bargainPrice ? originalPrice : price;

/** The unit price on the bill of an order's goods: the price at the buyer's level, before promotions. */
export const levelPrice = (line: PricedLine): number | undefined => line.levelPrice ?? line.price;

/** A line of the bill. Goods of flash and appointment sales show the price paid instead. */
export const orderSkuOf = (line: Partial<TradeItemVO>): OrderSku => ({
  id: line.skuId ?? '',
  name: line.skuName,
  img: line.pic,
  spec: line.specDetails,
  price: line.isFlashSaleGoods || line.isAppointmentSaleGoods ? line.price : levelPrice(line),
  num: line.num,
  unit: line.unit,
  pointsGoodsId: line.pointsGoodsId,
  points: line.points,
});

type Priced = Pick<OrderSku, 'price' | 'buyPoint' | 'pointsGoodsId' | 'points'>;

/** The price of one piece: money, money and points, or only points. */
export function priceText({ price, buyPoint, pointsGoodsId, points = 0 }: Priced): string {
  if (pointsGoodsId) return `${points}积分`;
  return price === undefined ? '' : `${Number(buyPoint) ? `${buyPoint}积分+` : ''}¥${addZero(price)}`;
}

export interface OrderSkuListProps {
  skus: readonly OrderSku[];
  /** The goods are sold by the platform's own store. */
  isSelf?: boolean;
  returnTag?: { buyCycleFlag?: boolean };
  listStyle?: StyleProp<ViewStyle>;
  /** 1: a tap opens the goods. */
  gotoDetail?: 0 | 1;
  /** Shows the distributor's commission for each line. */
  rebate?: boolean;
}

/** The lines of an order, one below the other, in a white card. `listStyle` adapts it to another container. */
export const OrderSkuList = ({ skus, isSelf, returnTag, listStyle, gotoDetail = 0, rebate }: OrderSkuListProps) => (
  <View style={[styles.card, listStyle]}>
    {skus.map((sku, at) => {
      const { id, name, img, spec, num = 0, unit = '', distributionCommission = 0, ...cycle } = sku;
      return (
        <SkuRow
          key={at}
          item={{ skuId: id, skuName: name, pic: img, specDetails: spec }}
          isStill={!gotoDetail}
          tag={isSelf && <SelfSalesLabel />}
          price={priceText(sku)}
          count={
            returnTag?.buyCycleFlag
              ? `期数x${cycle.cycleReturnNum ?? cycle.buyCycleNum ?? 0}, 每期x${num}${unit}`
              : `×${num}${unit}`
          }
        >
          {rebate && distributionCommission > 0 && (
            <Text style={styles.rebate}>
              预计可赚{' '}
              <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>￥{addZero(distributionCommission)}</Text>
            </Text>
          )}
        </SkuRow>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  rebate: { marginTop: 4, fontSize: 12, textAlign: 'right', color: look.soft },
});
