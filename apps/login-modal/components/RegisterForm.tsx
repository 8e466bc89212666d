import { Relax } from '~/core/state/store';
import { AgreementRow } from '~/tykit/biz/account/AgreementRow';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { LoginModalStore } from '../store';
import { Face } from './Face';
import { PersonDetailFields } from './PersonDetailFields';
import { RegisterFields } from './RegisterFields';

export interface RegisterFormProps {
  IsCheck: boolean;
  onClose?: () => void;
}

/** Registers a person, or completes an account that lacks its owner's details. */
export const RegisterForm = Relax<LoginModalStore, RegisterFormProps>()(
  [
    'iepFlag',
    'showImproveInfo',
    'doRegister',
    'doPerfect',
    'initPage',
    'toggleEnterprise',
    'onChangeBox',
    'toggleShowAgreement',
    'toggleShowPrivacyPolicyAgreement',
  ],
  ({ IsCheck, onClose, relaxProps: { iepFlag, showImproveInfo, initPage, toggleEnterprise, ...store } }) => {
    if (showImproveInfo)
      return (
        <Face title="完善账户信息" note="您还需完善账户信息，才可正常访问" onBack={initPage} onClose={onClose}>
          <PersonDetailFields />
          <MainButton text="提交" onClick={store.doPerfect} />
        </Face>
      );
    return (
      <Face title="新用户注册" onBack={initPage} onClose={onClose}>
        <RegisterFields />
        <MainButton text="注册" onClick={store.doRegister} />
        <AgreementRow
          checked={IsCheck}
          onCheck={store.onChangeBox}
          agreements={[
            { name: '《会员注册协议》', onPress: store.toggleShowAgreement },
            { name: '《隐私政策》', onPress: store.toggleShowPrivacyPolicyAgreement },
          ]}
        />
        {iepFlag && (
          <Tap label="企业用户注册" onPress={toggleEnterprise} style={{ height: 40, justifyContent: 'center' }}>
            <Text style={{ color: look.soft }}>企业用户注册</Text>
          </Tap>
        )}
      </Face>
    );
  },
);
