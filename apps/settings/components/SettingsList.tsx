import { ScrollView, StyleSheet, View } from 'react-native';
import { config } from '~/core/config';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { safeMobile } from '~/core/util/text';
import { userCentre } from '~/tykit/biz/account/userCentre';
import { AccessibilityLabel } from '~/tykit/constants';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { SettingsStore } from '../store';

/** Needs no check for a login: the screens ask for one themselves. */
const open = (destination: Destination) => () => msg.emit('router: goToNext', destination);

/** All settings, and the logout button. */
export const SettingsList = Relax<SettingsStore>()(
  ['customer', 'shareInfo', 'upgradeInfo', 'show', 'logout'],
  ({ relaxProps: { customer, shareInfo, upgradeInfo, show, logout } }) => {
    const isIn = Boolean(session.token);
    const { oldVersion = config.CURRENT_VERSION, dotShow } = upgradeInfo ?? {};
    return (
      <ScrollView contentContainerStyle={styles.list}>
        {isIn && (
          <Rows>
            <Tap label="基础信息" onPress={open({ routeName: 'UserInfo' })} style={styles.customer}>
              <View style={styles.avatar}>
                {customer.headImg ? (
                  <TYImage src={customer.headImg} style={{ width: 48, height: 48 }} />
                ) : (
                  <Picture of="person" size={48} />
                )}
              </View>
              <View style={{ flex: 1, gap: 4 }}>
                <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '600' }}>
                  {customer.contactName || safeMobile(customer.customerAccount)}
                </Text>
                <Text style={{ fontSize: 12, color: look.soft }}>{safeMobile(customer.customerAccount)}</Text>
              </View>
              <Icon name="next" size={12} color={look.soft} />
            </Tap>
          </Rows>
        )}
        <Rows>
          <FormSelect label="账户安全" onPress={open({ routeName: 'UserSafe' })} />
          <FormSelect label="登录密码" onPress={open({ routeName: 'UserPassword', fromSetting: true })} />
          <FormSelect label="财务信息" onPress={open({ routeName: 'UserFinance' })} />
          <FormSelect label="收货地址" onPress={open({ routeName: 'UserReceiveAddress', whereFrom: userCentre() })} />
        </Rows>
        <Rows>
          <FormSelect label="消息推送" onPress={open({ routeName: 'PushSetting' })} />
          <FormSelect label="个性化推荐" onPress={open({ routeName: 'RecommendSetting' })} />
        </Rows>
        <Rows>
          <FormSelect label="用户协议" onPress={() => show('agreement')} />
          <FormSelect label="隐私政策" onPress={() => show('privacy')} />
          <FormSelect label="关于我们" onPress={open({ routeName: 'AboutUs' })} />
          <FormSelect
            label="版本号"
            selected={{ value: dotShow ? '有新版本' : oldVersion }}
            textStyle={{ color: dotShow ? theme.getThemeColor() : look.soft }}
            onPress={open({ routeName: 'Version', upgradeInfo })}
          />
          {Boolean(Number(shareInfo.enabled ?? 0)) && <FormSelect label="分享应用" onPress={() => show('share')} />}
        </Rows>
        {isIn && (
          <Rows>
            <Tap label="退出账号" id={AccessibilityLabel.SETTING.LOGOUT} onPress={logout} style={styles.logout}>
              <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>退出账号</Text>
            </Tap>
          </Rows>
        )}
      </ScrollView>
    );
  },
);

const styles = StyleSheet.create({
  list: { paddingBottom: look.edge },
  customer: {
    height: 80,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
  },
  avatar: { width: 48, height: 48, borderRadius: 24, overflow: 'hidden' },
  logout: { height: 50, alignItems: 'center', justifyContent: 'center' },
});
