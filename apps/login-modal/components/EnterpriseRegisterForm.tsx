import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { AgreementRow } from '~/tykit/biz/account/AgreementRow';
import { CompanyForm } from '~/tykit/biz/account/CompanyForm';
import { UNDER_REVIEW } from '~/tykit/biz/account/company';
import { giveUpCompany } from '~/tykit/biz/account/giveUpCompany';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { LoginModalStore } from '../store';
import { Face } from './Face';
import { RegisterFields } from './RegisterFields';
import type { RegisterFormProps } from './RegisterForm';

/** An enterprise registers in two steps: its account, then the company. */
export const EnterpriseRegisterForm = Relax<LoginModalStore, RegisterFormProps>()(
  [
    'showEnterpriseMoreInfo',
    'isRefused',
    'enterpriseCheckTip',
    'enterpriseCheckState',
    'doEnterpriseRegister',
    'toggleEnterprise',
    'toggleBackLogin',
    'onChangeBox',
    'toggleShowEnterpriseAgreement',
    'toggleShowPrivacyPolicyAgreement',
  ],
  ({
    IsCheck,
    onClose,
    relaxProps: { showEnterpriseMoreInfo, isRefused, enterpriseCheckTip, enterpriseCheckState, ...store },
  }) => {
    const review =
      enterpriseCheckState === UNDER_REVIEW ? (
        '您提交的账户信息正在审核中，请耐心等待。'
      ) : isRefused ? (
        <>
          您提交的账户信息审核未通过！{enterpriseCheckTip && '原因是：'}
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{enterpriseCheckTip}</Text>
        </>
      ) : (
        '填写公司信息'
      );
    const face = {
      title: '企业用户注册',
      onBack: () => giveUpCompany(store.toggleBackLogin),
      onClose: onClose && (() => giveUpCompany(onClose)),
    };
    if (showEnterpriseMoreInfo)
      return (
        <Face {...face} note={review}>
          <CompanyStep />
        </Face>
      );
    return (
      <Face {...face}>
        <RegisterFields />
        <MainButton text="下一步" onClick={store.doEnterpriseRegister} />
        <AgreementRow
          checked={IsCheck}
          onCheck={store.onChangeBox}
          agreements={[
            { name: '《企业会员注册协议》', onPress: store.toggleShowEnterpriseAgreement },
            { name: '《隐私政策》', onPress: store.toggleShowPrivacyPolicyAgreement },
          ]}
        />
        <Tap label="个人用户注册" onPress={store.toggleEnterprise} style={{ height: 40, justifyContent: 'center' }}>
          <Text style={{ color: look.soft }}>个人用户注册</Text>
        </Tap>
      </Face>
    );
  },
);

const CompanyStep = Relax<LoginModalStore>()(
  [
    'enterpriseInfoVO',
    'enterpriseCheckState',
    'openFlag',
    'registerLimitType',
    'setEnterpriseFieldValue',
    'doEnterpriseSubmit',
  ],
  ({ relaxProps: { enterpriseInfoVO, enterpriseCheckState, openFlag, registerLimitType, ...store } }) => {
    const isReadOnly = enterpriseCheckState === UNDER_REVIEW;
    // Only companies that came by a login see a field for the invite code: others have just been asked for it.
    const limits = enterpriseCheckState ? { openFlag, registerLimitType } : {};
    return (
      <>
        <View style={{ marginHorizontal: -look.edge }}>
          <CompanyForm
            {...limits}
            info={enterpriseInfoVO}
            disabled={isReadOnly}
            onChange={store.setEnterpriseFieldValue}
          />
        </View>
        {!isReadOnly && <MainButton text="提交" onClick={store.doEnterpriseSubmit} />}
      </>
    );
  },
);
