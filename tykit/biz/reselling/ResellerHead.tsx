import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomerCenterInfo } from '~/api/records/customers';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { safeNameAndMobile } from '~/core/util/text';
import { device } from '~/platform/device';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { Avatar } from '~/tykit/image/Avatar';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { LightStatusBar } from '~/tykit/page/LightStatusBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ResellerHeadProps {
  customer?: CustomerCenterInfo;
  /** The name of the customer who invited him. */
  inviter?: string;
  /** Replaces the name while nobody is logged in. */
  login?: ReactNode;
  /** Shown as a tab, so without a back button. */
  isTab?: boolean;
  /** Shown at the right of the name. */
  right?: ReactNode;
}

/** The head of the screens for customers who earn by sharing. The first card below overlaps its lower end. */
export function ResellerHead({ customer, inviter, login, isTab, right }: ResellerHeadProps) {
  const color = theme.getThemeTextColor();
  return (
    <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.head}>
      <LightStatusBar />
      <View style={styles.bar}>
        {!isTab && (
          <Tap label="返回" onPress={() => msg.emit('router: back')} style={styles.back}>
            <Icon name="back" size={24} color={color} />
          </Tap>
        )}
      </View>
      <View style={styles.line}>
        <Avatar src={customer?.headImg} size={56} />
        <View style={{ flex: 1, gap: 4, alignItems: 'flex-start' }}>
          {login ?? (
            <Text numberOfLines={1} style={[styles.name, { color }]}>
              {safeNameAndMobile(customer?.customerName)}
            </Text>
          )}
          {inviter ? (
            <Text numberOfLines={1} style={{ fontSize: 12, color }}>
              邀请人：{safeNameAndMobile(inviter)}
            </Text>
          ) : null}
        </View>
        {right}
      </View>
    </LinearGradient>
  );
}

/** How far the first card overlaps the head. */
export const OVERLAP = 48;
const BAR = 40;
/** The lower end of the back button. */
export const BELOW_BACK = device.top + BAR;

const styles = StyleSheet.create({
  head: { paddingTop: device.top, paddingBottom: OVERLAP + 16 },
  bar: { height: BAR },
  back: { width: 40, height: 40, marginLeft: 4, alignItems: 'center', justifyContent: 'center' },
  line: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  name: { fontSize: 18, fontWeight: '600' },
});
