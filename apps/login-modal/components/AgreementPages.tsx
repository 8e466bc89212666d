import { Relax } from '~/core/state/store';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';
import type { LoginModalStore } from '../store';

/** The open agreements, the last one on top. */
export const AgreementPages = Relax<LoginModalStore>()(
  [
    'registerContent',
    'registerEnterpriseContent',
    'privacyPolicyContent',
    'showAgreement',
    'showEnterpriseAgreement',
    'showPrivacyPolicyAgreement',
    'showUserRegistrationAgreement',
    'toggleShowAgreement',
    'toggleShowEnterpriseAgreement',
    'toggleShowPrivacyPolicyAgreement',
    'userRegistrationAgreement',
  ],
  ({ relaxProps: { registerContent, registerEnterpriseContent, privacyPolicyContent, ...store } }) => (
    <>
      {store.showAgreement && (
        <AgreementPage title="会员注册协议" html={registerContent} onClose={store.toggleShowAgreement} />
      )}
      {store.showEnterpriseAgreement && (
        <AgreementPage
          title="企业会员注册协议"
          html={registerEnterpriseContent}
          onClose={store.toggleShowEnterpriseAgreement}
        />
      )}
      {store.showPrivacyPolicyAgreement && (
        <AgreementPage title="隐私政策" html={privacyPolicyContent} onClose={store.toggleShowPrivacyPolicyAgreement} />
      )}
      {store.showUserRegistrationAgreement && (
        <AgreementPage title="用户注册协议" html={registerContent} onClose={store.userRegistrationAgreement} />
      )}
    </>
  ),
);
