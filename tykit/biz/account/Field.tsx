import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { SendButton } from '~/tykit/buttons/SendButton';
import type { ClickAction } from '~/tykit/buttons/useClickGuard';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { type InputProps, TextInput } from '~/tykit/Text';

interface FieldProps {
  value?: string;
  onChange: (text: string) => void;
  /** Runs on the keyboard's Enter. */
  onSubmit?: () => void;
  /** The id by which interface tests find the field. */
  id?: string;
  autoFocus?: boolean;
}

/** A line of a login form: an icon, the input, and the buttons that belong to it. */
function Field({
  icon,
  onChange,
  onSubmit,
  id,
  children,
  ...typing
}: FieldProps &
  Omit<InputProps, 'onChange' | 'id' | 'children'> & {
    icon: IconName;
    children?: ReactNode;
  }) {
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <Icon name={icon} color={look.soft} />
      </View>
      <TextInput
        accessibilityLabel={typing.placeholder}
        testID={id}
        autoCapitalize="none"
        autoCorrect={false}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
        style={styles.input}
        {...typing}
      />
      {children}
    </View>
  );
}

export function PhoneField(props: FieldProps) {
  return (
    <Field
      icon="call"
      placeholder="请输入手机号"
      digits={11}
      keyboardType="number-pad"
      autoComplete="tel"
      textContentType="telephoneNumber"
      {...props}
    />
  );
}

interface CodeFieldProps extends FieldProps {
  /** Checks the phone number before a code is sent, and tells the user what is wrong with it. */
  clickValid: () => boolean;
  /** Requests a code. If its promise is rejected, another code can be requested at once. */
  onSend: ClickAction;
  sendId?: string;
}

/** An SMS code, which the phone fills in where it can. */
export function CodeField({ clickValid, onSend, sendId, ...props }: CodeFieldProps) {
  return (
    <Field
      icon="safe"
      placeholder="请输入验证码"
      digits={6}
      keyboardType="number-pad"
      returnKeyType="done"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      {...props}
    >
      <SendButton
        clickValid={clickValid}
        onClick={onSend}
        resetWhenError
        accessibilityLabel={sendId}
        btnStyle={styles.send}
        disableBdColor={{ borderColor: look.hairline }}
        btnTextStyle={{ color: theme.getThemeColor(), fontWeight: '500' }}
      />
    </Field>
  );
}

interface PasswordFieldProps extends FieldProps {
  isShown: boolean;
  onShow: () => void;
  /** The field is for a new password, not for the present one. */
  isNew?: boolean;
  maxLength?: number;
  /** Shown beside the button that reveals the password. */
  children?: ReactNode;
}

export function PasswordField({ isShown, onShow, isNew, children, ...props }: PasswordFieldProps) {
  return (
    <Field
      icon="lock"
      placeholder="请输入密码"
      maxLength={20}
      keyboardType="ascii-capable"
      returnKeyType="done"
      secureTextEntry={!isShown}
      autoComplete={isNew ? 'new-password' : 'current-password'}
      textContentType={isNew ? 'newPassword' : 'password'}
      {...props}
    >
      <Tap label={isShown ? '隐藏密码' : '显示密码'} onPress={onShow} style={styles.eye}>
        <Icon name={isShown ? 'show' : 'hide'} color={isShown ? theme.getThemeColor() : look.soft} />
      </Tap>
      {children}
    </Field>
  );
}

/** Invite codes consist of capital letters and digits, however they are typed. */
export const asInviteCode = (text: string): string => text.toUpperCase().replace(/[^A-Z0-9]/g, '');

export function InviteField({ isNeeded, onChange, ...props }: FieldProps & { isNeeded: boolean }) {
  return (
    <Field
      icon="gift"
      placeholder={isNeeded ? '请输入邀请码' : '如有邀请码，请填写'}
      maxLength={8}
      autoComplete="off"
      {...props}
      autoCapitalize="characters"
      onChange={(text) => onChange(asInviteCode(text))}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
  },
  icon: { width: 20 },
  input: { flex: 1, minWidth: 0, height: '100%', marginLeft: look.edge, fontSize: 16 },
  send: {
    marginLeft: 0,
    paddingRight: 0,
    borderWidth: 0,
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
    borderRadius: 0,
  },
  eye: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
