import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { alertFailure, isAnswered, succeeded } from '~/core/request/answer';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useReturn } from '~/tykit/page/onReturn';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Where the balance can be paid out to: the WeChat wallet, once the account is linked with it. */
export default function BalanceCash() {
  const [isBound, setBound] = useState<boolean>();
  const [isFailed, setFailed] = useState(false);
  const load = useCallback(async () => {
    setFailed(false);
    const answer = await ask('GET /third/login/linked-account-flags');
    if (succeeded(answer)) return setBound(Boolean(answer.context.wxFlag));
    setFailed(true);
    if (isAnswered(answer)) alertFailure(answer, () => msg.emit('router: goToNext', { routeName: 'BalanceHome' }));
  }, []);
  useEffect(() => void load(), [load]);
  useReturn(load);
  const body = () => {
    if (isFailed) return <LoadFailed onRetry={() => void load()} />;
    if (isBound === undefined) return <Loading />;
    if (!isBound)
      return (
        <View style={styles.notice}>
          <Text style={{ lineHeight: 20, textAlign: 'center' }}>您的账号未绑定微信，请至账户中心-关联账号</Text>
          <KitButton size="large" onPress={() => dealNotLogin('LinkedAccount')}>
            确定
          </KitButton>
        </View>
      );
    return (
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
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="提现" />
      {body()}
    </View>
  );
}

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
