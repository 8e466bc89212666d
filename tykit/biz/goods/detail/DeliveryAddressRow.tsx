import { StyleSheet, View } from 'react-native';
import { type DetailedSku, ThirdPlatformType } from '~/api/records/goods';
import { serverNow } from '~/api/serverClock';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { Icon } from '~/tykit/Icon';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { DetailRow } from './DetailRow';

const DAY = 86_400_000;
const AMBER = '#D87615';

/** The parts of an address that the page can show. */
export interface ShownAddress {
  deliveryAddress?: string;
  addressInfo?: string;
  addressDetail?: string;
}
/** The address as text; empty while it is unknown whether there is one. */
export function addressLine(address: ShownAddress | null | undefined): string {
  if (address === undefined) return '';
  const { deliveryAddress, addressInfo, addressDetail } = address ?? {};
  return deliveryAddress || addressInfo || addressDetail || '点击新增收货地址';
}

/** Says when the store sends an order that is paid today. Empty without a time, or if the goods can't be bought. */
export function shipTime(sku: DetailedSku, now: number): string {
  const { planSendDay, planSendTime, thirdPlatformType, goodsStatus } = sku;
  if (goodsStatus || !planSendDay || planSendTime == null || thirdPlatformType === ThirdPlatformType.JD) return '';
  const day = formatBy(now + planSendDay * DAY, 'MM月dd日');
  return `当天${planSendTime}:00点前支付订单，${day}${planSendTime}:00前发货`;
}

interface DeliveryAddressRowProps {
  sku: DetailedSku;
  address?: ShownAddress | null;
  needComplete: boolean;
  /** The SKU is not available at the address. */
  isMissing: boolean;
  /** The delivery time of an outside source, with `<b>` tags. */
  promiseTips?: string;
  onPress: () => void;
}

/** The delivery address, and whether and when the goods can be delivered there. */
export function DeliveryAddressRow({
  sku,
  address,
  needComplete,
  isMissing,
  promiseTips,
  onPress,
}: DeliveryAddressRowProps) {
  const isJd = sku.thirdPlatformType === ThirdPlatformType.JD;
  const promise = isJd && promiseTips?.replace(/<\/?b>/g, '');
  const shipping = shipTime(sku, serverNow());
  const news = isMissing ? '该商品在该地区无货' : promise;
  return (
    <DetailRow label={isJd ? '配送' : '收货'} onPress={onPress}>
      <View style={{ gap: 4 }}>
        {news ? (
          <Text numberOfLines={2} style={{ color: AMBER }}>
            {news}
          </Text>
        ) : null}
        {!news && shipping ? <Text style={styles.note}>{shipping}</Text> : null}
        <View style={styles.line}>
          <Icon name="location" size={14} color={theme.getThemeColor()} />
          <Text numberOfLines={1} style={{ flexShrink: 1 }}>
            {addressLine(address)}
          </Text>
        </View>
        {needComplete && (
          <View style={styles.pill}>
            <Icon name="alert" size={12} color={theme.getThemeColor()} />
            <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>请完善收货地址</Text>
          </View>
        )}
        {promise ? (
          <View style={{ flexDirection: 'row' }}>
            <KitLabel name={sku.isJDLogistics ? '京东物流' : '第三方物流'} type={sku.isJDLogistics ? 'red' : 'other'} />
          </View>
        ) : null}
      </View>
    </DetailRow>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  note: { fontSize: 12, color: look.soft },
  pill: {
    width: 112,
    height: 22,
    borderRadius: 11,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: '#FFF0E5',
  },
});
