import { noop, Relax } from '../../../core/state/store';
import { CodeField, InviteField, PasswordField, PhoneField } from '../../../tykit/biz/account/Field';
import { testCodePhone } from '../../../tykit/biz/account/rules';
import type { LoginModalStore } from '../store';

/** What people and enterprises tell alike to get an account. */
export const RegisterFields = Relax<LoginModalStore>()(
  {
    registerAccount: 'registerAccount',
    registerCode: 'registerCode',
    registerPass: 'registerPass',
    showRegisterPass: 'showRegisterPass',
    inviteCode: 'inviteCode',
    openFlag: 'openFlag',
    registerLimitType: 'registerLimitType',
    setFieldValue: noop,
    sendCode: noop,
  },
  ({ relaxProps: { registerAccount, showRegisterPass, setFieldValue, sendCode, ...typed } }) => (
    <>
      <PhoneField value={registerAccount} onChange={(value) => setFieldValue({ field: 'registerAccount', value })} />
      <CodeField
        value={typed.registerCode}
        onChange={(value) => setFieldValue({ field: 'registerCode', value })}
        clickValid={() => testCodePhone(registerAccount)}
        onSend={() => sendCode(registerAccount)}
      />
      <PasswordField
        isNew
        value={typed.registerPass}
        onChange={(value) => setFieldValue({ field: 'registerPass', value })}
        isShown={showRegisterPass}
        onShow={() => setFieldValue({ field: 'showRegisterPass', value: !showRegisterPass })}
      />
      {typed.openFlag === 1 && (
        <InviteField
          isNeeded={typed.registerLimitType === 1}
          value={typed.inviteCode}
          onChange={(value) => setFieldValue({ field: 'inviteCode', value })}
        />
      )}
    </>
  ),
);
