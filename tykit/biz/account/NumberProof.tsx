import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { SendButton } from '~/tykit/buttons/SendButton';
import { rowStyles } from '~/tykit/form/FormRow';
import { Rows } from '~/tykit/form/Rows';
import { testTel } from '~/tykit/form/validate';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HeaderKey } from '~/tykit/page/HeaderKey';
import { Text, TextInput } from '~/tykit/Text';
import { SafetyNotes } from './SafetyNotes';

interface NumberProofProps {
  title: string;
  /** The text of the button that leads on. */
  step: '下一步' | '提交';
  onBack?: () => void;
  label?: string;
  /** The account's phone number, which can't be changed here. Without it the user types one. */
  bound?: string;
  placeholder?: string;
  /** Checks the number before a code is sent, and tells the user what is wrong with it. */
  testNumber?: (mobile: string) => boolean;
  /** Requests a code. If its promise is rejected, another code can be requested at once. */
  onSend: (mobile: string) => Promise<void>;
  /** Only called with a valid phone number. */
  onStep: (mobile: string, code: string) => unknown;
  /** The reason for the check, shown below the form. */
  why?: string;
}

/** A screen on which the user proves by an SMS code that a phone number is his. */
export function NumberProof({ title, step, onBack, label = '手机号', bound, ...props }: NumberProofProps) {
  const [typed, setTyped] = useState('');
  const [code, setCode] = useState('');
  const mobile = bound ?? typed;
  const { testNumber = testTel, onSend, onStep } = props;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header
        title={title}
        onLeftMenuPress={onBack}
        renderRight={() => <HeaderKey text={step} onPress={() => testTel(mobile) && onStep(mobile, code)} />}
      />
      <Rows>
        <View style={rowStyles.row}>
          <Text style={styles.label}>{label}</Text>
          {bound === undefined ? (
            <TextInput
              accessibilityLabel={label}
              placeholder={props.placeholder}
              keyboardType="number-pad"
              digits={11}
              autoFocus={session.keyBoardShow}
              value={typed}
              onChangeText={setTyped}
              style={styles.input}
            />
          ) : (
            <Text>{bound}</Text>
          )}
        </View>
        <View style={rowStyles.row}>
          <Text style={styles.label}>验证码</Text>
          <TextInput
            accessibilityLabel="请输入验证码"
            placeholder="请输入验证码"
            keyboardType="number-pad"
            autoComplete="one-time-code"
            textContentType="oneTimeCode"
            digits={6}
            value={code}
            onChangeText={setCode}
            style={styles.input}
          />
          <SendButton
            time={60}
            resetWhenError
            clickValid={() => testNumber(mobile)}
            onClick={() => onSend(mobile)}
            btnStyle={{ borderColor: theme.getThemeColor() }}
            btnTextStyle={{ fontSize: 12, color: theme.getThemeColor() }}
          />
        </View>
      </Rows>
      <SafetyNotes why={props.why} />
    </View>
  );
}

const styles = StyleSheet.create({
  label: { width: 72 },
  input: { flex: 1, minWidth: 0, height: 44 },
});
