import { Relax } from '~/core/state/store';
import { PasswordField, PhoneField } from '~/tykit/biz/account/Field';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { LoginModalStore } from '../store';
import { LoginButton } from './LoginButton';

const ids = AccessibilityLabel.LOGIN_REGISTER;

export const PasswordLoginForm = Relax<LoginModalStore>()(
  ['account', 'password', 'isShowpwd', 'setAccount', 'setPassword', 'showPass', 'forgetPass', 'doLogin'],
  ({ relaxProps: { account, password, isShowpwd, setAccount, setPassword, showPass, forgetPass, doLogin } }) => (
    <>
      <PhoneField id={ids.USERNAME} value={account} onChange={setAccount} />
      <PasswordField
        id={ids.PASSWORD}
        value={password}
        onChange={setPassword}
        isShown={isShowpwd}
        onShow={showPass}
        onSubmit={doLogin}
      >
        <Tap label="忘记密码" reach={12} onPress={forgetPass}>
          <Text style={{ color: look.soft }}>忘记密码</Text>
        </Tap>
      </PasswordField>
      <LoginButton />
    </>
  ),
);
