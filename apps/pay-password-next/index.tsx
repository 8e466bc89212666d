import { useRef, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { pause } from '~/core/util/pause';
import { passwordDigest } from '~/tykit/biz/account/passwordDigest';
import { SafetyNotes } from '~/tykit/biz/account/SafetyNotes';
import { useProof } from '~/tykit/biz/account/useProof';
import { PasswordInput } from '~/tykit/form/PasswordInput';
import { testPass } from '~/tykit/form/validate';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HeaderKey } from '~/tykit/page/HeaderKey';
import { Text } from '~/tykit/Text';

/** Sets the new pay password: six digits, as the cashier's input takes. */
export default function PayPasswordNext({ route: { params } }: ScreenProps<'PayPasswordNext'>) {
  useProof('PAY_OLD_VERIFY_CODE', { routeName: 'PayPassword', forget: Boolean(params?.forget) });
  const [password, setPassword] = useState('');
  const isSaved = useRef(false);

  const submit = async () => {
    if (isSaved.current || !testPass(password)) return;
    const { CUSTOMER_ID: customerId = '', PAY_OLD_VERIFY_CODE: verifyCode = '' } = session.proofs;
    const customerPayPassword = passwordDigest(password);
    const answer = await ask('POST /app/pay/pwd', {
      body: { customerId, verifyCode, customerPayPassword, isForgetPassword: Boolean(params?.forget) },
    });
    if (!succeeded(answer)) return tipFailure(answer);
    session.proofs = {};
    isSaved.current = true;
    tip('设置成功！');
    await pause(1_000);
    msg.emit('router: back');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="设置支付密码" renderRight={() => <HeaderKey text="提交" onPress={submit} />} />
      <Text style={{ marginTop: 32, marginBottom: 16, textAlign: 'center' }}>请输入新的支付密码</Text>
      <PasswordInput
        value={password}
        maxLength={6}
        keyboardType="number-pad"
        secureTextEntry
        autoFocus={session.keyBoardShow}
        onChangeText={(text) => setPassword(text.replace(/\D/g, ''))}
      />
      <SafetyNotes />
    </View>
  );
}
