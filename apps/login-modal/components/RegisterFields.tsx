import { Relax } from '~/core/state/store';
import { CodeField, InviteField, PasswordField, PhoneField } from '~/tykit/biz/account/Field';
import { testCodePhone } from '~/tykit/biz/account/rules';
import type { LoginModalStore } from '../store';

/** The fields that the registration of persons and of enterprises have in common. */
export const RegisterFields = Relax<LoginModalStore>()(
  [
    'registerAccount',
    'registerCode',
    'registerPass',
    'showRegisterPass',
    'inviteCode',
    'openFlag',
    'registerLimitType',
    'set',
    'sendCode',
  ],
  ({ relaxProps: { registerAccount, showRegisterPass, set, sendCode, ...typed } }) => (
    <>
      <PhoneField value={registerAccount} onChange={(account) => set({ registerAccount: account })} />
      <CodeField
        value={typed.registerCode}
        onChange={(registerCode) => set({ registerCode })}
        clickValid={() => testCodePhone(registerAccount)}
        onSend={() => sendCode(registerAccount)}
      />
      <PasswordField
        isNew
        value={typed.registerPass}
        onChange={(registerPass) => set({ registerPass })}
        isShown={showRegisterPass}
        onShow={() => set({ showRegisterPass: !showRegisterPass })}
      />
      {typed.openFlag === 1 && (
        <InviteField
          isNeeded={typed.registerLimitType === 1}
          value={typed.inviteCode}
          onChange={(inviteCode) => set({ inviteCode })}
        />
      )}
    </>
  ),
);
