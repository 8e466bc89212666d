import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { AgreementRow } from '~/tykit/biz/account/AgreementRow';
import { MainButton } from '~/tykit/biz/account/MainButton';
import { useOnePass } from '~/tykit/biz/account/useOnePass';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon, type IconName } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { LoginModalStore } from '../store';
import { CodeLoginForm } from './CodeLoginForm';
import { Face } from './Face';
import { PasswordLoginForm } from './PasswordLoginForm';
import type { RegisterFormProps } from './RegisterForm';

export const LoginModalLoginPart = Relax<LoginModalStore, RegisterFormProps>()(
  [
    'isALogin',
    'pcLogo',
    'pcMainBanner',
    'wxFlag',
    'loginChange',
    'toggleLogin',
    'onChangeBox',
    'userRegistrationAgreement',
    'toggleShowPrivacyPolicyAgreement',
    'startOnePass',
    'wxLogin',
  ],
  ({ IsCheck, onClose, relaxProps }) => {
    const { isALogin, pcLogo, pcMainBanner, wxFlag, loginChange, toggleLogin, startOnePass, wxLogin } = relaxProps;
    const isOnePass = useOnePass();
    const [isShowLogin, setIsShowLogin] = useState(!session.oneLogin);
    const byNumber = isOnePass && !isShowLogin;
    const otherWay = isALogin ? '短信验证码登录' : '账号密码登录';
    return (
      <Face
        title={byNumber ? '一键登录' : isALogin ? '账号密码登录' : '手机号登录'}
        note="登录后享受企业专属价"
        onClose={onClose}
      >
        {pcLogo ? <TYImage src={pcLogo} resizeMode="contain" style={styles.logo} /> : null}
        {byNumber ? (
          <MainButton text="本机号码一键登录" onClick={startOnePass} />
        ) : isALogin ? (
          <PasswordLoginForm />
        ) : (
          <CodeLoginForm />
        )}
        <View style={styles.links}>
          <Tap
            label={byNumber ? '其他方式登录' : otherWay}
            id={AccessibilityLabel.LOGIN_REGISTER.LOGIN_CHANGE}
            onPress={byNumber ? () => setIsShowLogin(true) : loginChange}
            style={styles.link}
          >
            <Text>{byNumber ? '其他方式登录' : otherWay}</Text>
          </Tap>
          <Tap label="新用户注册" onPress={toggleLogin} style={styles.link}>
            <Text style={{ color: look.soft }}>新用户注册</Text>
          </Tap>
        </View>
        <AgreementRow
          checked={IsCheck}
          onCheck={relaxProps.onChangeBox}
          agreements={[
            { name: '《用户协议》', onPress: relaxProps.userRegistrationAgreement },
            { name: '《隐私政策》', onPress: relaxProps.toggleShowPrivacyPolicyAgreement },
          ]}
        />
        {/* Below the form, so that a late picture doesn't move the fields while the user types. */}
        {pcMainBanner ? <TYImage src={pcMainBanner} resizeMode="cover" style={styles.banner} /> : null}
        <View style={styles.ways}>
          {isOnePass && !byNumber && <Way name="一键登录" icon="call" color={look.soft} onPress={startOnePass} />}
          {wxFlag && <Way name="微信登录" icon="chat" color="#07C160" onPress={() => void wxLogin()} />}
        </View>
      </Face>
    );
  },
);

interface WayProps {
  name: string;
  icon: IconName;
  color: string;
  onPress: () => void;
}
/** Another way to log in. */
const Way = ({ name, icon, color, onPress }: WayProps) => (
  <Tap label={name} onPress={onPress} style={{ alignItems: 'center', gap: 6 }}>
    <View style={[styles.way, { borderColor: color }]}>
      <Icon name={icon} size={24} color={color} />
    </View>
    <Text style={{ fontSize: 12, color: look.soft }}>{name}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  logo: { position: 'absolute', top: 16, right: 0, width: 56, height: 56 },
  banner: { height: 96, marginTop: look.gap, borderRadius: look.radius },
  links: { marginTop: look.gap, flexDirection: 'row', justifyContent: 'space-between' },
  link: { height: 40, justifyContent: 'center' },
  ways: {
    flexGrow: 1,
    minHeight: 120,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 40,
  },
  way: { width: 48, height: 48, borderRadius: 24, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
});
