import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { type ApiResponse, alertFailure } from '~/core/request/answer';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const tellFailure = (answer: ApiResponse) =>
  alertFailure(answer, () => msg.emit('router: goToNext', { routeName: 'BalanceHome' }));

/** Offers the WeChat wallet for withdrawals, once the account is linked with WeChat. */
export default function BalanceCash() {
  return (
    <LoadedPage title="提现" load={() => ask('GET /third/login/linked-account-flags')} refused={tellFailure}>
      {({ wxFlag }) => (wxFlag ? <WithdrawMethodList /> : <NotLinked />)}
    </LoadedPage>
  );
}

const NotLinked = () => (
  <View style={styles.notice}>
    <Text style={{ lineHeight: 20, textAlign: 'center' }}>您的账号未绑定微信，请至账户中心-关联账号</Text>
    <KitButton size="large" onPress={() => dealNotLogin('LinkedAccount')}>
      确定
    </KitButton>
  </View>
);

const WithdrawMethodList = () => (
  <View style={{ padding: look.edge, gap: look.gap }}>
    <Text style={styles.soft}>提现至</Text>
    <Tap label="微信钱包" onPress={() => dealNotLogin('BalanceCashForm')} style={styles.row}>
      <Icon name="chat" size={24} color="#07C160" />
      <Text style={{ flex: 1 }}>微信钱包</Text>
      <Icon name="next" size={14} color={look.soft} />
    </Tap>
    <Text style={styles.soft}>
      微信提现：审核过后，将会提现至您账号绑定的微信钱包中，请确保您的微信开通钱包功能及完成实名认证。
    </Text>
  </View>
);

const styles = StyleSheet.create({
  notice: {
    margin: 40,
    padding: 24,
    gap: 20,
    alignItems: 'center',
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  row: {
    height: 56,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  soft: { fontSize: 12, lineHeight: 18, color: look.soft },
});
