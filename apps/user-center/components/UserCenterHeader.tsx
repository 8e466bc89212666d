import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomerCenterInfo } from '~/api/records/customers';
import type { PlainRoute } from '~/core/events/router';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { gradient } from '~/tykit/gradient';
import { Icon, type IconName } from '~/tykit/Icon';
import { Avatar } from '~/tykit/image/Avatar';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { CountBadge } from '~/tykit/labels/CountBadge';
import { LightStatusBar } from '~/tykit/page/LightStatusBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { UserCenterStore } from '../store';
import { MemberLabel, Pill, SignIn } from './MemberMarks';

/** Hides the fourth to seventh characters. */
const masked = (account: string) => account && `${account.slice(0, 3)}****${account.slice(7, 11)}`;

/** The customer's name and level, with links to his messages and settings. */
export const UserCenterHeader = Relax<UserCenterStore, { hasBack: boolean }>()(
  ['isIn', 'customer', 'topConfig', 'noticeNum', 'preferentialNum', 'init'],
  ({ hasBack, relaxProps: { isIn, customer, topConfig, noticeNum, preferentialNum, init } }) => {
    const isCentred = topConfig.avatar === 'CENTER';
    const isCustom = topConfig.type === 'CUSTOMER';
    const color = (isCustom && topConfig.textColor) || theme.getThemeTextColor();
    const logIn = () => msg.emit('loginModal:toggleVisible', { callBack: () => void init() });
    const account = isIn && customer.customerAccount;
    return (
      <View style={styles.header}>
        <LightStatusBar />
        <View style={styles.ground}>
          {isCustom && topConfig.backgroundImage ? (
            <TYImage src={topConfig.backgroundImage} style={StyleSheet.absoluteFill} />
          ) : (
            <LinearGradient {...gradient(...theme.getLinearColor())} style={StyleSheet.absoluteFill} />
          )}
        </View>
        <View style={styles.bar}>
          {hasBack && <Key icon="back" label="返回" onPress={() => msg.emit('router: back')} />}
          <View style={{ flex: 1 }} />
          <Key icon="chat" label="消息" onPress={() => dealNotLogin('PushCenter')}>
            <CountBadge count={isIn ? noticeNum + preferentialNum : 0} style={styles.badge} />
          </Key>
          <Key icon="settings" label="设置" id="setting" onPress={() => open('Settings', isCentred)} />
        </View>
        <View style={isCentred ? styles.centred : styles.left}>
          <View>
            <Avatar src={isIn ? customer.headImg : ''} size={62} />
            {isCentred && isIn && <MemberLabel {...customer} />}
          </View>
          <View style={isCentred ? { alignItems: 'center' } : styles.beside}>
            <Tap
              label={isIn ? nameOf(customer) : '登录'}
              id="login-register"
              disabled={isIn}
              reach={8}
              onPress={logIn}
              style={styles.name}
            >
              <Text numberOfLines={1} style={[styles.nameText, { color }]}>
                {isIn ? nameOf(customer) : '登录'}
              </Text>
              {!isIn && <Icon name="next" size={18} color={color} />}
            </Tap>
            <View style={styles.line}>
              {account && customer.contactName ? <Text style={{ fontSize: 12, color }}>{masked(account)}</Text> : null}
              {isCentred && account && <Pill color={color} />}
            </View>
          </View>
          {isCentred && account && <SignIn />}
        </View>
      </View>
    );
  },
);

/** The customer's nickname, or his masked account if he has none. */
const nameOf = ({ contactName, customerAccount = '' }: CustomerCenterInfo) => contactName || masked(customerAccount);

const open = (routeName: PlainRoute, needsLogin: boolean) =>
  needsLogin ? dealNotLogin(routeName) : msg.emit('router: goToNext', { routeName } as never);

interface KeyProps {
  icon: IconName;
  label: string;
  id?: string;
  onPress: () => void;
  children?: ReactNode;
}
const Key = ({ icon, children, ...props }: KeyProps) => (
  <Tap {...props} style={styles.key}>
    <Icon name={icon} size={22} color={theme.getThemeTextColor()} />
    {children}
  </Tap>
);

const top = device.isAndroid ? device.statusBar : Math.max(device.insets.top, 12);

const styles = StyleSheet.create({
  header: { paddingTop: top, paddingBottom: 56 },
  // Reaches above the screen, so that it also shows when the page is pulled down.
  ground: {
    position: 'absolute',
    top: -400,
    bottom: 0,
    left: 0,
    right: 0,
    borderBottomLeftRadius: 36,
    borderBottomRightRadius: 36,
    overflow: 'hidden',
  },
  bar: { height: 44, paddingHorizontal: 4, flexDirection: 'row' },
  key: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  badge: { top: 4, left: 24 },
  left: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  beside: { flex: 1, alignItems: 'flex-start' },
  centred: { alignItems: 'center', gap: 8 },
  name: { maxWidth: '100%', minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 2 },
  nameText: { flexShrink: 1, fontSize: 20, fontWeight: '600' },
  line: { minHeight: 18, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
