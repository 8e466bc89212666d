import { Relax } from '~/core/state/store';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';
import { AgreementRow } from '~/tykit/biz/account/AgreementRow';
import type { LoginStore } from '../store';

export const Agreement = Relax<LoginStore>()(
  ['isCheck', 'onChangeBox', 'userRegistrationAgreement', 'toggleShowPrivacyPolicyAgreement'],
  ({ relaxProps: { isCheck, onChangeBox, userRegistrationAgreement, toggleShowPrivacyPolicyAgreement } }) => (
    <AgreementRow
      checked={isCheck}
      onCheck={onChangeBox}
      agreements={[
        { name: '《用户协议》', onPress: userRegistrationAgreement },
        { name: '《隐私政策》', onPress: toggleShowPrivacyPolicyAgreement },
      ]}
    />
  ),
);

/** The open agreements, over the whole screen. */
export const AgreementPages = Relax<LoginStore>()(
  [
    'registerContent',
    'privacyPolicyContent',
    'showUserRegistrationAgreement',
    'showPrivacyPolicyAgreement',
    'userRegistrationAgreement',
    'toggleShowPrivacyPolicyAgreement',
  ],
  ({ relaxProps: { registerContent, privacyPolicyContent, ...store } }) => (
    <>
      {store.showPrivacyPolicyAgreement && (
        <AgreementPage title="隐私政策" html={privacyPolicyContent} onClose={store.toggleShowPrivacyPolicyAgreement} />
      )}
      {store.showUserRegistrationAgreement && (
        <AgreementPage title="用户注册协议" html={registerContent} onClose={store.userRegistrationAgreement} />
      )}
    </>
  ),
);
