import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { theme } from '../../../core/theme';
import { addZero } from '../../../core/util/format';
import { look } from '../../look';
import { Text } from '../../Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { SkuRow } from './SkuRow';

/** A line of an order or of a return. */
export interface OrderSku {
  id: string;
  name?: string;
  img?: string;
  spec?: string;
  /** A parcel tells none. */
  price?: number;
  num?: number;
  unit?: string;
  /** Points that a piece costs beside its price. */
  buyPoint?: number;
  /** Deliveries of a periodic purchase, and those that are returned. */
  buyCycleNum?: number;
  cycleReturnNum?: number;
  /** Yuan that a distributor earns by the line. */
  distributionCommission?: number;
}

interface OrderSkuListProps {
  skus: readonly OrderSku[];
  /** Sold by the platform's own store. */
  isSelf?: boolean;
  returnTag?: { buyCycleFlag?: boolean };
  listStyle?: StyleProp<ViewStyle>;
  /** 1: a tap opens the goods. */
  gotoDetail?: 0 | 1;
  /** Tells what the lines earn their distributor. */
  rebate?: boolean;
}

/** The lines of an order, one below the other. */
export const OrderSkuList = ({ skus, isSelf, returnTag, listStyle, gotoDetail = 0, rebate }: OrderSkuListProps) => (
  <View style={[{ marginTop: look.gap, backgroundColor: look.card }, listStyle]}>
    {skus.map(
      ({ id, name, img, spec, price, num = 0, unit = '', buyPoint, distributionCommission = 0, ...cycle }, at) => (
        <SkuRow
          key={at}
          item={{ skuId: id, skuName: name, pic: img, specDetails: spec }}
          isStill={!gotoDetail}
          tag={isSelf && <SelfSalesLabel />}
          price={price === undefined ? '' : `${Number(buyPoint) ? `${buyPoint}积分+` : ''}¥${addZero(price)}`}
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
      ),
    )}
  </View>
);

const styles = StyleSheet.create({ rebate: { marginTop: 4, fontSize: 12, textAlign: 'right', color: look.soft } });
