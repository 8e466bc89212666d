import { Component } from 'react';
import { View } from 'react-native';
import { tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { Relax, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { isPhoneNumber } from '~/core/util/text';
import { asInviteCode } from '~/tykit/biz/account/Field';
import { leaveUnproved } from '~/tykit/biz/account/incomplete';
import { LongButton } from '~/tykit/buttons/LongButton';
import { SendButton } from '~/tykit/buttons/SendButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { Row } from './Row';
import { WechatLoginStore } from './store';

function checkPhone(phone: string): boolean {
  const isFit = isPhoneNumber(phone);
  if (!isFit) tip(phone ? '手机号格式有误！' : '手机号不能为空！');
  return isFit;
}

const BindingForm = Relax<WechatLoginStore>()(
  [
    'phone',
    'code',
    'inviteCode',
    'openFlag',
    'registerLimitType',
    'isRegister',
    'changePhone',
    'changeCode',
    'changeInviteCode',
    'sendCode',
    'bind',
  ],
  ({ relaxProps: { phone, code, inviteCode, openFlag, registerLimitType, isRegister, ...store } }) => (
    <>
      <Rows>
        <Row
          label="手机号"
          placeholder="请输入您的手机号码"
          maxLength={11}
          keyboardType="number-pad"
          autoComplete="tel"
          textContentType="telephoneNumber"
          autoFocus={session.keyBoardShow}
          value={phone}
          onChangeText={store.changePhone}
        />
        <Row
          label="验证码"
          placeholder="请输入验证码"
          maxLength={6}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          value={code}
          onChangeText={store.changeCode}
        >
          <SendButton
            clickValid={() => checkPhone(phone)}
            onClick={store.sendCode}
            resetWhenError
            btnStyle={{ borderColor: theme.getThemeColor() }}
            btnTextStyle={{ color: theme.getThemeColor() }}
          />
        </Row>
        {openFlag === 1 && isRegister && (
          <Row
            label="邀请码"
            placeholder={registerLimitType === 0 ? '如有邀请码，请填写' : '请输入邀请码'}
            maxLength={8}
            autoCapitalize="characters"
            autoComplete="off"
            autoFocus={session.keyBoardShow}
            value={inviteCode}
            onChangeText={(text) => store.changeInviteCode(asInviteCode(text))}
          />
        )}
      </Rows>
      <LongButton text="绑定" onClick={store.bind} />
    </>
  ),
);

/** Ties a phone number to a WeChat user who is new to the mall. */
class WechatLogin extends Component<ScreenProps<'WechatLogin'>> {
  store!: WechatLoginStore;

  override componentDidMount() {
    const { id } = this.props.route.params;
    if (id) void this.store.init(id);
    // Only WeChat says who wants to be bound, and no address does.
    else leaveUnproved();
  }
  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="微信登录" />
        <FormScroll>
          <Text style={{ padding: look.edge, color: look.soft }}>为了您的账号安全，请绑定一个手机号：</Text>
          <BindingForm />
        </FormScroll>
      </View>
    );
  }
}

export default StoreProvider(WechatLoginStore)(WechatLogin);
