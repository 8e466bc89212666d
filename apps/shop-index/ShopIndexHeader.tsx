import { StatusBar, StyleSheet, View } from 'react-native';
import type { PlainRoute } from '~/core/events/router';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { gradient } from '~/tykit/gradient';
import { Icon, type IconName } from '~/tykit/Icon';
import { Avatar } from '~/tykit/image/Avatar';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type ShopOwner, shopOf } from './owner';

/** The owner of the shop, and the actions for him. */
export function ShopIndexHeader({ owner }: { owner?: ShopOwner }) {
  const color = theme.getThemeTextColor();
  const { headImg, customerName, shopName, distributorLevelName, isGatewayOpen } = owner ?? {};
  return (
    <View style={styles.header}>
      <StatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      <LinearGradient {...gradient(...theme.getLinearColor())} style={StyleSheet.absoluteFill} />
      <Tap label="返回" reach={4} onPress={() => msg.emit('router: back')} style={styles.back}>
        <Icon name="back" size={24} color={color} />
      </Tap>
      <View style={styles.line}>
        <Avatar src={headImg} size={56} />
        <View style={styles.names}>
          <Text numberOfLines={2} style={[styles.name, { color }]}>
            {owner ? shopOf(customerName, shopName) : ''}
          </Text>
          {distributorLevelName ? (
            <Tap
              label={distributorLevelName}
              reach={10}
              onPress={() => dealNotLogin('DistributionRule')}
              style={[styles.level, { borderColor: color }]}
            >
              <Text style={{ fontSize: 10, color }}>{distributorLevelName}</Text>
            </Tap>
          ) : null}
        </View>
        {isGatewayOpen && <Key icon="card" text="分账绑定" route="BindList" />}
        <Key icon="edit" text="编辑" route="ShopEdit" />
        <Key icon="add" text="选品" route="ShopGoods" />
      </View>
    </View>
  );
}

const Key = ({ icon, text, route }: { icon: IconName; text: string; route: PlainRoute }) => (
  <Tap label={text} onPress={() => dealNotLogin(route)} style={styles.key}>
    <Icon name={icon} size={22} color={theme.getThemeTextColor()} />
    <Text style={{ fontSize: 10, color: theme.getThemeTextColor() }}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  header: { paddingTop: device.top, paddingBottom: 16 },
  back: { width: 40, height: 40, marginLeft: 4, alignItems: 'center', justifyContent: 'center' },
  line: { paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center' },
  names: { flex: 1, marginHorizontal: 10, alignItems: 'flex-start', gap: 6 },
  name: { maxWidth: '100%', fontSize: 16, lineHeight: 20, fontWeight: '600' },
  level: { paddingHorizontal: 6, paddingVertical: 1, borderRadius: 8, borderWidth: StyleSheet.hairlineWidth },
  key: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center', gap: 4 },
});
