import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { logout } from '~/tykit/biz/account/loggedIn';
import { passwordDigest } from '~/tykit/biz/account/passwordDigest';
import { testRegisterPass } from '~/tykit/biz/account/rules';
import { SafetyNotes } from '~/tykit/biz/account/SafetyNotes';
import { useProof } from '~/tykit/biz/account/useProof';
import { rowStyles } from '~/tykit/form/FormRow';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HeaderKey } from '~/tykit/page/HeaderKey';
import { Tap } from '~/tykit/Tap';
import { Text, TextInput } from '~/tykit/Text';

async function change(password: string): Promise<void> {
  if (!testRegisterPass(password)) return;
  const { CUSTOMER_ID: customerId = '', FORGET_CODE: verifyCode = '' } = session.proofs;
  const answer = await ask('POST /passwordByForgot', {
    body: { customerId, verifyCode, customerPassword: passwordDigest(password), isForgetPassword: !session.token },
  });
  if (!succeeded(answer)) return tipFailure(answer);
  session.proofs = {};
  // The customer has to log in again with the new password.
  logout();
  tip('密码修改成功！');
  msg.emit('router: goToNext', { routeName: 'Main' });
}

/** Sets a new login password, after the phone number was proved. */
export default function UserPasswordSubmit() {
  useProof('FORGET_CODE', { routeName: 'UserPassword', fromSetting: true });
  const [password, setPassword] = useState('');
  const [isShown, setShown] = useState(false);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="修改密码" renderRight={() => <HeaderKey text="提交" onPress={() => change(password)} />} />
      <Rows>
        <View style={[rowStyles.row, { paddingRight: 0 }]}>
          <Text style={{ width: 72 }}>新密码</Text>
          <TextInput
            accessibilityLabel="新密码"
            placeholder="8-20位字母、数字或符号两种组合"
            secureTextEntry={!isShown}
            keyboardType="ascii-capable"
            autoCapitalize="none"
            autoComplete="new-password"
            returnKeyType="done"
            maxLength={20}
            autoFocus={session.keyBoardShow}
            value={password}
            onChangeText={(text) => setPassword(text.replace(/\s/g, ''))}
            style={styles.input}
          />
          <Tap label={isShown ? '隐藏密码' : '显示密码'} onPress={() => setShown(!isShown)} style={styles.eye}>
            <Icon name={isShown ? 'show' : 'hide'} color={isShown ? theme.getThemeColor() : look.soft} />
          </Tap>
        </View>
      </Rows>
      <SafetyNotes />
    </View>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, height: 44 },
  eye: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
