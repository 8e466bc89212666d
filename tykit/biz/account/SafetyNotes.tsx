import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

export const WHY_PROVE =
  '为了保障您的账户信息安全，在您变更账户重要信息时，需要对您的身份进行验证。感谢您的理解和支持！';
export const NEW_LOGIN = '修改绑定手机将会同时修改您的登录手机，请您谨慎操作！';
const NO_CODE = '如出现收不到短信的情况，可能是由于通信网络异常造成，请您稍后重新尝试操作！';

/** The notes below forms that change an account: why they need a proof, and what to do if no code arrives. */
export const SafetyNotes = ({ why = WHY_PROVE }: { why?: string }) => (
  <View style={styles.notes}>
    <Text style={{ fontWeight: '500' }}>提示</Text>
    <Text style={styles.note}>{`1.${why}`}</Text>
    <Text style={styles.note}>{`2.${NO_CODE}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  notes: { padding: look.edge, gap: 6 },
  note: { fontSize: 12, lineHeight: 18, color: look.soft },
});
