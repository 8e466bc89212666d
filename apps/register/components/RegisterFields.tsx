import { Relax } from '~/core/state/store';
import { CodeField, PasswordField, PhoneField } from '~/tykit/biz/account/Field';
import { testCodePhone } from '~/tykit/biz/account/rules';
import type { RegisterStore } from '../store';

/** The fields that the registration of persons and of enterprises have in common. */
export const RegisterFields = Relax<RegisterStore, { passwordLength: number }>()(
  ['registerAccount', 'registerCode', 'registerPass', 'showRegisterPass', 'set', 'setAccount', 'sendCode'],
  ({ passwordLength, relaxProps: { registerAccount, showRegisterPass, set, setAccount, sendCode, ...typed } }) => (
    <>
      <PhoneField value={registerAccount} onChange={setAccount} />
      <CodeField
        value={typed.registerCode}
        onChange={(registerCode) => set({ registerCode })}
        clickValid={() => testCodePhone(registerAccount)}
        onSend={() => sendCode(registerAccount)}
      />
      <PasswordField
        isNew
        maxLength={passwordLength}
        value={typed.registerPass}
        onChange={(registerPass) => set({ registerPass })}
        isShown={showRegisterPass}
        onShow={() => set({ showRegisterPass: !showRegisterPass })}
      />
    </>
  ),
);
