import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { AccessibilityLabel } from '~/tykit/constants';
import { Text } from '~/tykit/Text';
import type { LoginModalStore } from '../store';

/** Disabled while the account is locked, with the server's reason below. */
export const LoginButton = Relax<LoginModalStore>()(
  ['buttonstate', 'buttonvalue', 'doLogin'],
  ({ relaxProps: { buttonstate, buttonvalue, doLogin } }) => (
    <>
      <MainButton text="登录" id={AccessibilityLabel.LOGIN_REGISTER.LOGIN} disabled={buttonstate} onClick={doLogin} />
      {buttonvalue ? (
        <Text style={{ marginTop: 8, fontSize: 12, color: theme.getThemeColor() }}>{buttonvalue}</Text>
      ) : null}
    </>
  ),
);
