import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { isPhoneNumber } from '~/core/util/text';
import { asInviteCode } from '~/tykit/biz/account/Field';
import { leaveUnproved } from '~/tykit/biz/account/incomplete';
import { fetchLimits, type RegisterLimits } from '~/tykit/biz/account/limits';
import { loginCallBack } from '~/tykit/biz/account/loginCallBack';
import { testPersonInvite } from '~/tykit/biz/account/rules';
import { LongButton } from '~/tykit/buttons/LongButton';
import { SendButton } from '~/tykit/buttons/SendButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { validator } from '~/tykit/form/validator';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { Row } from './Row';

function checkPhone(phone: string): boolean {
  const isFit = isPhoneNumber(phone);
  if (!isFit) tip(phone ? '手机号格式有误！' : '手机号不能为空！');
  return isFit;
}

/** Links a phone number with a WeChat user who is new to the mall. */
export default function WechatLogin({ route: { params } }: ScreenProps<'WechatLogin'>) {
  const id = params?.id ?? '';
  useEffect(() => {
    // The id must come from a login with WeChat. A reload or a link lacks it.
    if (!id) leaveUnproved();
  }, [id]);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="微信登录" />
      <FormScroll>
        <Text style={{ padding: look.edge, color: look.soft }}>为了您的账号安全，请绑定一个手机号：</Text>
        <BindingForm id={id} />
      </FormScroll>
    </View>
  );
}

function BindingForm({ id }: { id: string }) {
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const [inviteCode, setInviteCode] = useState('');
  /** The phone number has no account yet. */
  const [isNew, setNew] = useState(false);
  /** The mall's rule for invite codes; absent until loaded. */
  const [limits, setLimits] = useState<RegisterLimits>();
  useEffect(() => void fetchLimits().then(setLimits), []);
  const takesInvite = isNew && limits?.openFlag === 1;

  /** Sends the SMS code. Rejects on a failure, so that the button can be pressed again at once. */
  const send = async () => {
    const answer = await ask('GET /third/login/bind/sendCode/:phone/:id', { phone, id });
    if (!succeeded(answer)) {
      tipFailure(answer);
      throw { ...answer, isTold: true };
    }
    setNew(Boolean(answer.context.isRegister));
    if (!limits) setLimits(await fetchLimits());
  };
  const bind = async () => {
    const isProved =
      validator(phone, '手机号码', { required: true, regexType: 'mobile' }) &&
      validator(code, '验证码', { required: true });
    if (!isProved || (takesInvite && !testPersonInvite(inviteCode, limits))) return;
    // The hidden field may still hold a code that was typed for another number.
    const invited = takesInvite ? inviteCode : '';
    const body = { id, phone, verifyCode: code, inviteCode: invited, channel: 'APP' } as const;
    const answer = await ask('POST /third/login/wechat/auth/bind', { body });
    if (!succeeded(answer)) return tipFailure(answer);
    // Closes the form: the WeChat user has an account now.
    msg.emit('router: back');
    await loginCallBack(answer.context);
  };
  return (
    <>
      <Rows>
        <Row
          label="手机号"
          placeholder="请输入您的手机号码"
          digits={11}
          keyboardType="number-pad"
          autoComplete="tel"
          textContentType="telephoneNumber"
          autoFocus={session.keyBoardShow}
          value={phone}
          onChangeText={setPhone}
        />
        <Row
          label="验证码"
          placeholder="请输入验证码"
          digits={6}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          value={code}
          onChangeText={setCode}
        >
          <SendButton
            clickValid={() => checkPhone(phone)}
            onClick={send}
            resetWhenError
            btnStyle={{ borderColor: theme.getThemeColor() }}
            btnTextStyle={{ color: theme.getThemeColor() }}
          />
        </Row>
        {takesInvite && (
          <Row
            label="邀请码"
            placeholder={limits.registerLimitType === 0 ? '如有邀请码，请填写' : '请输入邀请码'}
            maxLength={8}
            autoCapitalize="characters"
            autoComplete="off"
            autoFocus={session.keyBoardShow}
            value={inviteCode}
            onChangeText={(text) => setInviteCode(asInviteCode(text))}
          />
        )}
      </Rows>
      <LongButton text="绑定" onClick={bind} />
    </>
  );
}
