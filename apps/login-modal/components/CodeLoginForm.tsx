import { Relax } from '~/core/state/store';
import { CodeField, PhoneField } from '~/tykit/biz/account/Field';
import { TYkit } from '~/tykit/biz/TYkit';
import { AccessibilityLabel } from '~/tykit/constants';
import type { LoginModalStore } from '../store';
import { LoginButton } from './LoginButton';

const ids = AccessibilityLabel.LOGIN_REGISTER;

export const CodeLoginForm = Relax<LoginModalStore>()(
  ['account', 'verificationCode', 'setAccount', 'setVerificationCode', 'sendCode', 'doLogin'],
  ({ relaxProps: { account, verificationCode, setAccount, setVerificationCode, sendCode, doLogin } }) => (
    <>
      <PhoneField id={ids.MOBILE} value={account} onChange={setAccount} />
      <CodeField
        id={ids.VERIFICATIONCODE}
        value={verificationCode}
        onChange={setVerificationCode}
        clickValid={() => TYkit.testTel(account)}
        onSubmit={doLogin}
        onSend={() => sendCode(account)}
        sendId={ids.SENDCODE}
      />
      <LoginButton />
    </>
  ),
);
