import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { tipFailure } from '~/core/request/answer';
import { CALLED_OFF } from '~/tykit/biz/invoice/applications';
import { Fault } from '~/tykit/form/Fault';
import { look } from '~/tykit/look';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { TextInput } from '~/tykit/Text';

interface CancelDialogProps {
  id: Id;
  onClose: () => void;
  onCancelled: () => void;
}

/** Cancels an invoice that is being issued. The mall requires a reason. */
export function CancelDialog({ id, onClose, onCancelled }: CancelDialogProps) {
  const [cancelReason, setReason] = useState('');
  const [needInput, setNeedInput] = useState(false);
  const type = (text: string) => {
    setReason(text);
    setNeedInput(false);
  };
  const cancel = async () => {
    if (!cancelReason.trim()) return setNeedInput(true);
    await submitOnce({
      what: ['invoice cancellation', id],
      send: () => ask('POST /orderapplyinvoicerecord/canceInvoiceApply', { body: { id, cancelReason } }),
      lookUp: () => ask('GET /orderapplyinvoicerecord/:id', { id }),
      find: ({ orderApplyInvoiceRecordVO }) => orderApplyInvoiceRecordVO?.invoiceState === CALLED_OFF,
      place: '开票详情',
      route: { routeName: 'InvoiceDetail', id },
      done: () => {
        tip('取消开票成功');
        onCancelled();
      },
      refused: (answer) => tipFailure(answer, '取消开票失败'),
    });
    onClose();
  };
  return (
    <PromptModal
      visible
      title="取消原因"
      closable
      onClose={onClose}
      onDismiss={onClose}
      footer={[
        { text: '取消', onPress: onClose },
        { text: '确定', onPress: cancel },
      ]}
    >
      <TextInput
        accessibilityLabel="取消原因"
        placeholder="请输入取消原因，不超过100字"
        multiline
        maxLength={100}
        value={cancelReason}
        onChangeText={type}
        style={styles.input}
      />
      {needInput && <Fault text="请输入取消原因" style={{ marginTop: 6 }} />}
    </PromptModal>
  );
}

const styles = StyleSheet.create({
  input: { height: 88, padding: 10, borderRadius: 4, textAlignVertical: 'top', backgroundColor: look.muted },
});
