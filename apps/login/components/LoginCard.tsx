import { StyleSheet, View } from 'react-native';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { CodeField, PasswordField, PhoneField } from '~/tykit/biz/account/Field';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { TYkit } from '~/tykit/biz/TYkit';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { LoginStore } from '../store';

const ids = AccessibilityLabel.LOGIN_REGISTER;

const PasswordForm = Relax<LoginStore>()(
  [
    'account',
    'password',
    'isShowpwd',
    'buttonstate',
    'buttonvalue',
    'setAccount',
    'setPass',
    'showPass',
    'forgetPass',
    'doLogin',
  ],
  ({ relaxProps: { account, password, isShowpwd, buttonstate, buttonvalue, ...store } }) => (
    <>
      <PhoneField id={ids.USERNAME} value={account} onChange={store.setAccount} />
      <PasswordField
        id={ids.PASSWORD}
        value={password}
        onChange={store.setPass}
        isShown={isShowpwd}
        onShow={store.showPass}
        onSubmit={store.doLogin}
      >
        <Tap label="忘记密码" reach={12} onPress={store.forgetPass}>
          <Text style={{ color: look.soft }}>忘记密码</Text>
        </Tap>
      </PasswordField>
      <MainButton
        id={ids.LOGIN}
        text={(buttonstate && buttonvalue) || '登录'}
        disabled={buttonstate}
        onClick={store.doLogin}
      />
    </>
  ),
);

const CodeForm = Relax<LoginStore>()(
  ['account', 'verificationCode', 'buttonstate', 'setAccount', 'setVerificationCode', 'sendCode', 'doLogin'],
  ({ relaxProps: { account, verificationCode, buttonstate, ...store } }) => (
    <>
      <PhoneField id={ids.MOBILE} value={account} onChange={store.setAccount} autoFocus={session.keyBoardShow} />
      <CodeField
        id={ids.VERIFICATIONCODE}
        value={verificationCode}
        onChange={store.setVerificationCode}
        clickValid={() => TYkit.testTel(account)}
        onSubmit={store.doLogin}
        onSend={() => store.sendCode(account)}
        sendId={ids.SENDCODE}
      />
      <MainButton id={ids.LOGIN} text="登录" disabled={buttonstate} onClick={store.doLogin} />
    </>
  ),
);

/** The login form, with links to the other ways to log in and to the registration, where the mall offers them. */
export const LoginCard = Relax<LoginStore>()(
  ['isALogin', 'pcBanner', 'loginChange', 'register'],
  ({ relaxProps: { isALogin, pcBanner, loginChange, register } }) => {
    const otherWay = isALogin ? '短信验证码登录' : '账号密码登录';
    return (
      // Catches taps on the card, so that they don't close the keyboard.
      <View onStartShouldSetResponder={() => true} style={[styles.card, { height: pcBanner ? 320 : 360 }]}>
        <Text accessibilityRole="header" style={styles.title}>
          登录
        </Text>
        {isALogin ? <PasswordForm /> : <CodeForm />}
        {!pcBanner && (
          <View style={styles.links}>
            <Tap label={otherWay} id={ids.LOGIN_CHANGE} onPress={loginChange} style={styles.link}>
              <Text>{otherWay}</Text>
            </Tap>
            <Tap label="新用户注册" onPress={register} style={styles.link}>
              <Text style={{ color: look.soft }}>新用户注册</Text>
            </Tap>
          </View>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 20,
    paddingHorizontal: 20,
    borderRadius: look.radius,
    backgroundColor: look.card,
    boxShadow: '0 4px 20px rgba(0, 0, 0, 0.08)',
  },
  title: { marginTop: 28, marginBottom: look.edge, fontSize: 20, fontWeight: '600' },
  links: { marginTop: 'auto', marginBottom: look.edge, flexDirection: 'row', justifyContent: 'space-between' },
  link: { height: 40, justifyContent: 'center' },
});
