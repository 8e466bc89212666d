import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { InviteField } from '~/tykit/biz/account/Field';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { PersonFields } from '~/tykit/biz/account/PersonFields';
import { ReviewNotice } from '~/tykit/biz/account/ReviewNotice';
import { LongButton } from '~/tykit/buttons/LongButton';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { RegisterStore } from '../store';
import { AgreementNote } from './AgreementLayers';
import { RegisterFields } from './RegisterFields';

const LoginLink = Relax<RegisterStore>()(
  ['buttonstate', 'buttonvalue', 'doLogin'],
  ({ relaxProps: { buttonstate, buttonvalue, doLogin } }) => {
    const { press } = useClickGuard(doLogin);
    return (
      <Tap label="已有账号，直接登录" disabled={buttonstate} onPress={press} style={styles.link}>
        <Text style={buttonstate && { color: look.soft }}>{buttonvalue || '已有账号，直接登录'}</Text>
      </Tap>
    );
  },
);

/** Registers a person. */
export const RegisterForm = Relax<RegisterStore>()(
  [
    'inviteCode',
    'openFlag',
    'registerLimitType',
    'iepFlag',
    'wxFlag',
    'set',
    'toggleShowAgreement',
    'toggleEnterprise',
    'doRegister',
    'wxLogin',
  ],
  ({ relaxProps: { inviteCode, openFlag, registerLimitType, iepFlag, wxFlag, ...store } }) => (
    <View style={styles.form}>
      <RegisterFields passwordLength={20} />
      {openFlag === 1 && (
        <InviteField
          isNeeded={registerLimitType === 1}
          value={inviteCode}
          onChange={(code) => store.set({ inviteCode: code })}
        />
      )}
      <MainButton text="注册" onClick={store.doRegister} />
      <AgreementNote name="《用户注册协议》" onPress={store.toggleShowAgreement} />
      <View style={styles.links}>
        <LoginLink />
        {iepFlag && (
          <Tap label="企业用户注册" onPress={store.toggleEnterprise} style={styles.link}>
            <Text style={{ color: look.soft }}>企业用户注册</Text>
          </Tap>
        )}
      </View>
      {wxFlag && (
        <Tap label="微信登录" onPress={() => void store.wxLogin()} style={styles.wechat}>
          <Icon name="chat" size={32} color="#07C160" />
          <Text style={{ fontSize: 12, color: look.soft }}>微信登录</Text>
        </Tap>
      )}
    </View>
  ),
);

/** Completes an account that lacks its owner's details. */
export const CompletionForm = Relax<RegisterStore>()(
  ['customerDetail', 'areaInfo', 'set', 'changeCustomerDetail', 'doPerfect'],
  ({ relaxProps: { customerDetail, areaInfo, set, changeCustomerDetail, doPerfect } }) => (
    <>
      <ReviewNotice icon="edit" title="您还需完善账户信息" lines={['才可正常访问']} />
      <PersonFields
        detail={customerDetail}
        areaInfo={areaInfo}
        onChange={changeCustomerDetail}
        onRegion={() => set({ pickerShow: true })}
      />
      <LongButton text="提交" onClick={doPerfect} />
    </>
  ),
);

const styles = StyleSheet.create({
  form: { paddingHorizontal: 40, paddingTop: 24 },
  links: {
    marginTop: look.gap,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: look.edge,
  },
  link: { minHeight: 40, justifyContent: 'center' },
  wechat: { marginTop: 40, alignSelf: 'center', alignItems: 'center', gap: 6 },
});
