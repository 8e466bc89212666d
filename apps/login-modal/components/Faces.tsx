import { Platform, StatusBar } from 'react-native';
import { Relax } from '~/core/state/store';
import { BackToMainButton } from '~/tykit/biz/account/BackToMainButton';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { useWay } from '~/tykit/modal/makeWay';
import type { LoginModalStore } from '../store';
import { AgreementPages } from './AgreementPages';
import { EnterpriseRegisterForm } from './EnterpriseRegisterForm';
import { LoginModalLoginPart } from './LoginPart';
import { ProtocolAlert } from './ProtocolAlert';
import { RegionLayer } from './RegionLayer';
import { RegisterForm } from './RegisterForm';

/** The content of the open modal: one form, with the agreements that it links to on top. */
export const Faces = Relax<LoginModalStore, { needLogin: boolean; onClose: () => void }>()(
  [
    'showLogin',
    'showEnterprise',
    'isCheck',
    'isAgreeModal',
    'setIsAgreeModal',
    'agree',
    'userRegistrationAgreement',
    'toggleShowAgreement',
    'toggleShowEnterpriseAgreement',
    'toggleShowPrivacyPolicyAgreement',
  ],
  ({ needLogin, onClose, relaxProps: { showLogin, showEnterprise, isCheck, isAgreeModal, ...store } }) => {
    useWay();
    const Form = showLogin ? LoginModalLoginPart : showEnterprise ? EnterpriseRegisterForm : RegisterForm;
    const agreement = showLogin
      ? { name: '《用户协议》', onPress: store.userRegistrationAgreement }
      : showEnterprise
        ? { name: '《企业会员注册协议》', onPress: store.toggleShowEnterpriseAgreement }
        : { name: '《会员注册协议》', onPress: store.toggleShowAgreement };
    return (
      <Layer title={showLogin ? '登录' : '注册'} style={{ backgroundColor: look.card }}>
        <BackToMainButton onClick={onClose} />
        {Platform.OS === 'ios' && <StatusBar barStyle="dark-content" />}
        {/* If a login is required, the modal can't be closed. */}
        <Form IsCheck={isCheck} onClose={needLogin ? undefined : onClose} />
        <RegionLayer />
        <ProtocolAlert
          visible={isAgreeModal}
          onClose={() => store.setIsAgreeModal(false)}
          onConfirm={store.agree}
          purpose={showLogin ? '登录' : '注册'}
          agreements={[agreement, { name: '《隐私政策》', onPress: store.toggleShowPrivacyPolicyAgreement }]}
        />
        <AgreementPages />
      </Layer>
    );
  },
);
