import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { theme } from '~/core/theme';
import { Tick } from '~/tykit/check/Tick';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Mark } from './Mark';
import { Button, Heading, Line, Page } from './Page';

const losses = [
  '*身份、账号信息、会员权益等资产将清空且无法恢复',
  '*账号注销后视作你自动放弃所有权益',
  '*交易记录、分销员身份及佣金将清空',
  '*账号一旦被注销将不可恢复，请在操作前自行备份账号相关的所有信息',
  '*账号注销不代表注销前的账号行为和相关责任得到豁免或减轻',
];

/** Explains what closing the account means, and asks for the agreement. */
export default function UserAccountCancellation() {
  const [account, setAccount] = useState('');
  const [agrees, setAgrees] = useState(false);
  useEffect(() => {
    const load = async () => {
      const { customerAccount = '' } = (await ask('GET /customer/customerBase')).context ?? {};
      if (customerAccount) setAccount(`${customerAccount.slice(0, 3)}****${customerAccount.slice(7)}`);
    };
    void load();
  }, []);
  const goOn = () => {
    if (agrees) msg.emit('router: goToNext', { routeName: 'CancellationCheck', account });
    else tip('请勾选用户注销协议');
  };
  return (
    <Page>
      <Mark icon="user" />
      <Heading>{account}</Heading>
      <Heading>注销后，将放弃所有资产和权益</Heading>
      {losses.map((loss) => (
        <Line key={loss}>{loss}</Line>
      ))}
      <Button text="已清楚风险，确认注销" onPress={goOn} />
      <View style={styles.agreement}>
        <Tap
          label="勾选即表示已阅读并同意"
          role="checkbox"
          checked={agrees}
          onPress={() => setAgrees(!agrees)}
          style={styles.box}
        >
          <Tick checked={agrees} size={16} />
          <Text style={styles.text}>勾选即表示已阅读并同意 </Text>
        </Tap>
        <Tap
          label="《用户注销协议》"
          role="link"
          reach={12}
          onPress={() => msg.emit('router: goToNext', { routeName: 'CancellationAgreement' })}
        >
          <Text style={[styles.text, { color: theme.getThemeColor() }]}>《用户注销协议》</Text>
        </Tap>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  agreement: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  box: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 12, color: look.soft },
});
