import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerInvoiceVO } from '~/api/records/customers';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { saveTitle, titleDraft } from '~/tykit/biz/invoice/saveTitle';
import { TitleForm } from '~/tykit/biz/invoice/TitleForm';
import { styleNames, VAT } from '~/tykit/biz/invoice/titles';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormScroll } from '~/tykit/form/FormScroll';
import { useDraft } from '~/tykit/form/useDraft';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { useWayOn } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/** Changes or deletes a buyer's details that invoices are made out to. */
export default function EditInvoice({ route }: ScreenProps<'EditInvoice'>) {
  const { customerInvoiceId = 0, isFromApply = false } = route.params;
  const load = () => ask('GET /customer/invoiceInfo/id/:customerInvoiceId', { customerInvoiceId });
  return (
    <LoadedPage title="编辑发票抬头" load={load}>
      {(saved) =>
        saved.customerInvoiceId ? <Editor saved={saved} isForOrder={isFromApply} /> : <TYEmpty desc="发票抬头不存在" />
      }
    </LoadedPage>
  );
}

function Editor({ saved, isForOrder }: { saved: CustomerInvoiceVO; isForOrder: boolean }) {
  const { customerInvoiceId, invoiceStyle = VAT } = saved;
  const [title, change] = useDraft(titleDraft(customerInvoiceId), saved);
  const close = useWayOn(() => msg.emit('router: back'));
  const submit = () => saveTitle(title, isForOrder, close);
  const remove = async () => {
    const id = Number(customerInvoiceId);
    const answer = await ask('DELETE /customer/invoices/:customerInvoiceId', { customerInvoiceId: id, body: id });
    if (!succeeded(answer)) return tipFailure(answer);
    close();
  };
  const askToRemove = () =>
    Confirm({
      title: '删除',
      text: '删除该发票抬头？',
      okText: '确定',
      okFn: remove,
      cancelText: '取消',
    });
  return (
    <>
      <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
        {invoiceStyle !== VAT && <Text style={styles.heading}>{styleNames[invoiceStyle]}</Text>}
        <TitleForm title={title} onChange={change} />
      </FormScroll>
      {invoiceStyle === VAT || isForOrder ? (
        <SubmitBar text="提交" onClick={submit} />
      ) : (
        <BottomBar>
          <ButtonPair other={{ text: '删除', onPress: askToRemove }} main={{ text: '提交', onPress: submit }} />
        </BottomBar>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  heading: { padding: look.edge, fontSize: 12, color: look.soft },
});
