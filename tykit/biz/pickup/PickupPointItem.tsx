import { StyleSheet, View } from 'react-native';
import type { PickupSettingVO } from '~/api/records/trade';
import { theme } from '~/core/theme';
import { isPhoneNumber } from '~/core/util/text';
import { dial } from '~/tykit/device/dial';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { addressOf, distanceText, picturesOf } from './points';

/** Calls a pick-up point after a confirmation. Landlines need their area code, mobile phones don't. */
export const callPoint = ({ phone = '', areaCode = '' }: PickupSettingVO): void =>
  Confirm({
    title: '确定拨打自提点号码？',
    okText: '确定',
    okFn: () => void dial(isPhoneNumber(phone) ? phone : `${areaCode}${phone}`),
    cancelText: '取消',
  });

interface PickupPointItemProps {
  delivery: PickupSettingVO;
  /** The point that the order uses now. */
  current: boolean;
  onPress: () => void;
  onPreview: (pictures: string[]) => void;
}

/** A pick-up point in a list. */
export function PickupPointItem({ delivery, current, onPress, onPreview }: PickupPointItemProps) {
  const pictures = picturesOf(delivery);
  return (
    <View>
      <Tap label={delivery.name ?? '自提点'} selected={current} onPress={onPress} style={styles.card}>
        <View style={styles.row}>
          <View style={styles.picture}>
            {pictures[0] ? (
              <TYImage src={pictures[0]} resizeMode="cover" style={{ width: 56, height: 56 }} />
            ) : (
              <Icon name="store" size={28} color={look.soft} />
            )}
            {current && (
              <Text style={[styles.mark, { color: theme.getThemeTextColor(), backgroundColor: theme.getThemeColor() }]}>
                当前自提点
              </Text>
            )}
          </View>
          <View style={styles.name}>
            <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '500' }}>
              {delivery.name}
            </Text>
            <Text style={styles.soft}>{distanceText(delivery.distance)}</Text>
          </View>
        </View>
        <Text numberOfLines={2} style={styles.soft}>
          {addressOf(delivery)}
        </Text>
        <Text numberOfLines={2} style={styles.soft}>
          自提时间: {delivery.remark}
        </Text>
      </Tap>
      {/* Over the card, as a button can't hold others. */}
      <Tap
        label="查看自提点图片"
        disabled={!pictures.length}
        onPress={() => onPreview(pictures)}
        style={styles.preview}
      />
      <Tap label="拨打自提点电话" reach={12} onPress={() => callPoint(delivery)} style={styles.call}>
        <Icon name="call" size={18} color={look.soft} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, gap: 8, borderRadius: look.radius, backgroundColor: look.card },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: {
    width: 56,
    height: 56,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: look.muted,
  },
  preview: { position: 'absolute', left: look.edge, top: look.edge, width: 56, height: 56 },
  /** Leaves room for the telephone. */
  name: { flex: 1, gap: 4, marginRight: 28 },
  call: { position: 'absolute', right: look.edge, top: look.edge, height: 56, justifyContent: 'center' },
  mark: { position: 'absolute', left: 0, right: 0, bottom: 0, fontSize: 9, lineHeight: 14, textAlign: 'center' },
  soft: { fontSize: 12, lineHeight: 17, color: look.soft },
});
