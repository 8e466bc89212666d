import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerEmailVO } from '~/api/records/bankAccounts';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { Fault } from '~/tykit/form/Fault';
import { look } from '~/tykit/look';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { TextInput } from '~/tykit/Text';
import { useLateFocus } from '~/uilib/components/modal/useLateFocus';
import { addressFault } from './address';

interface EmailDialogProps {
  /** The edited address. A new one has no id yet. */
  email: CustomerEmailVO;
  onClose: () => void;
  onSaved: () => void;
}

/** Adds or edits a finance e-mail address. The dialog stays open until the mall has accepted it. */
export function EmailDialog({ email, onClose, onSaved }: EmailDialogProps) {
  const [emailAddress, setAddress] = useState(email.emailAddress ?? '');
  const [fault, setFault] = useState('');
  const field = useLateFocus();
  const { customerEmailId: id } = email;
  const type = (text: string) => {
    setAddress(text);
    setFault(addressFault(text));
  };
  const save = async () => {
    const wrong = addressFault(emailAddress);
    setFault(wrong);
    if (wrong) return;
    const body = { ...email, emailAddress };
    await submitOnce({
      what: ['finance e-mail', id, emailAddress],
      send: () => ask(id ? 'PUT /customer/email' : 'POST /customer/email', { body }),
      lookUp: () => ask('GET /customer/emailList'),
      find: (list) => list.some((one) => one.emailAddress === emailAddress && (!id || one.customerEmailId === id)),
      place: '财务邮箱',
      done: () => {
        tip(id ? '编辑成功!' : '新增成功!');
        onSaved();
      },
    });
  };
  return (
    <PromptModal
      visible
      title="新增邮箱"
      footer={[
        { text: '取消', onPress: onClose },
        { text: '确定', onPress: save },
      ]}
    >
      <TextInput
        ref={field}
        accessibilityLabel="邮箱账号"
        placeholder="输入邮箱账号"
        keyboardType="email-address"
        autoCapitalize="none"
        maxLength={32}
        value={emailAddress}
        onChangeText={type}
        style={styles.input}
      />
      <Fault text={fault} style={{ marginTop: 6, minHeight: 16 }} />
    </PromptModal>
  );
}

const styles = StyleSheet.create({
  input: { height: 40, paddingHorizontal: 10, borderRadius: 4, backgroundColor: look.muted },
});
