import { Linking, View } from 'react-native';
import type { PickupSettingVO } from '~/api/records/trade';
import { tip } from '~/core/msg';
import { isPhoneNumber } from '~/core/util/text';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { addressOf } from '../pickup/points';
import { distanceText } from './distance';

/** The number to dial: landlines need their area code. */
export const phoneOf = ({ phone = '', areaCode = '' }: PickupSettingVO): string =>
  isPhoneNumber(phone) ? phone : `${areaCode}${phone}`.replace('-', '');

async function call(point: PickupSettingVO): Promise<void> {
  const number = phoneOf(point);
  if (!number) return tip('未设置电话号码');
  const address = `tel:${number}`;
  const isAble = await Linking.canOpenURL(address).catch(() => false);
  if (!isAble) return tip('拨打电话号码失败');
  // iOS also reports a failure when the user cancels the call.
  await Linking.openURL(address).catch(() => undefined);
}

interface PickupLocationProps {
  pickSettingInfoVo?: PickupSettingVO;
  /** In metres, used if the point has no distance of its own. */
  distance?: number;
}

/** The address and opening hours of a pick-up point. */
export function PickupLocation({ pickSettingInfoVo: point, distance }: PickupLocationProps) {
  if (!point) return null;
  const far = distanceText(point.distance || distance);
  return (
    <View style={cards.card}>
      <View style={cards.line}>
        <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
          自提点 {point.name}
        </Text>
        <Tap label="拨打自提点电话" reach={12} onPress={() => void call(point)}>
          <Icon name="call" size={16} color={look.soft} />
        </Tap>
      </View>
      <View style={cards.line}>
        <Icon name="location" size={14} color={look.soft} />
        <Text numberOfLines={1} style={[cards.soft, { flex: 1 }]}>
          {addressOf(point)}
        </Text>
      </View>
      <View style={cards.line}>
        <Icon name="time" size={14} color={look.soft} />
        <Text numberOfLines={2} style={[cards.soft, { flex: 1 }]}>
          自提时间: {point.remark}
        </Text>
        {far && <Text style={cards.soft}>距您{far}</Text>}
      </View>
    </View>
  );
}
