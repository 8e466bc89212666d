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
  ({ relaxProps: { registerContent, registerEnterpriseContent, privacyPolicyContent, ...open } }) => (
    <>
      {open.showAgreement && (
        <AgreementPage title="会员注册协议" html={registerContent} onClose={open.toggleShowAgreement} />
      )}
      {open.showEnterpriseAgreement && (
        <AgreementPage
          title="企业会员注册协议"
          html={registerEnterpriseContent}
          onClose={open.toggleShowEnterpriseAgreement}
        />
      )}
      {open.showPrivacyPolicyAgreement && (
        <AgreementPage title="隐私政策" html={privacyPolicyContent} onClose={open.toggleShowPrivacyPolicyAgreement} />
      )}
      {open.showUserRegistrationAgreement && (
        <AgreementPage title="用户注册协议" html={registerContent} onClose={open.userRegistrationAgreement} />
      )}
    </>
  ),
);
