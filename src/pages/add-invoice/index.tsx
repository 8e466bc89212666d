import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerInvoiceVO } from '~/api/records/customers';
import { msg } from '~/core/msg';
import { orNothing } from '~/core/request/answer';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { saveTitle, titleDraft } from '~/tykit/biz/invoice/saveTitle';
import { TitleForm } from '~/tykit/biz/invoice/TitleForm';
import { COMPANY, invoiceKinds, PERSON, titleKinds, VAT } from '~/tykit/biz/invoice/titles';
import { Chip } from '~/tykit/buttons/Chip';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { useWayOn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import { type Choice, possible, refusedKinds } from './offer';

/** Adds an invoice title. */
export default function AddInvoice({ route }: ScreenProps<'AddInvoice'>) {
  return (
    <LoadedPage title="添加发票抬头" load={async () => orNothing(await ask('GET /customer/invoice'), {})}>
      {({ customerInvoiceVOList = [] }) => <NewTitle titles={customerInvoiceVOList} params={route.params} />}
    </LoadedPage>
  );
}

const usual: Choice = { invoiceType: 'invoice_common', invoiceCommonType: 'invoice_common_person' };
/** An empty form for each kind of title. Typed text is kept while the buyer looks at another kind. */
const blank: Record<number, CustomerInvoiceVO> = {
  [VAT]: { invoiceStyle: VAT, invalidFlag: '0' },
  [PERSON]: { invoiceStyle: PERSON },
  [COMPANY]: { invoiceStyle: COMPANY },
};

interface NewTitleProps {
  titles: readonly CustomerInvoiceVO[];
  params: RouteParams['AddInvoice'];
}

function NewTitle({ titles, params }: NewTitleProps) {
  const [{ wished, forms }, change] = useDraft(titleDraft(), { wished: usual, forms: blank });
  const refused = refusedKinds(titles, params);
  const { invoiceType, invoiceCommonType } = possible(wished, refused);
  const isCommon = invoiceType === 'invoice_common';
  const style = isCommon ? (invoiceCommonType === 'invoice_common_person' ? PERSON : COMPANY) : VAT;
  const isForOrder = Boolean(params.invoiceType ?? params.invoiceCommonType);
  const title = forms[style] ?? {};
  const close = useWayOn(() => msg.emit('router: back'));
  return (
    <>
      <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
        <Rows>
          <Choices
            label="发票类型"
            kinds={invoiceKinds}
            refused={refused}
            chosen={invoiceType}
            onChoose={(invoiceType) => change({ wished: { ...wished, invoiceType } })}
          />
          {isCommon && (
            <Choices
              label="抬头类型"
              kinds={titleKinds}
              refused={refused}
              chosen={invoiceCommonType}
              onChoose={(invoiceCommonType) => change({ wished: { ...wished, invoiceCommonType } })}
            />
          )}
        </Rows>
        <TitleForm
          key={style}
          title={title}
          onChange={(part) => change((now) => ({ forms: { ...now.forms, [style]: { ...now.forms[style], ...part } } }))}
        />
      </FormScroll>
      <SubmitBar text="提交" onClick={() => saveTitle(title, isForOrder, close)} />
    </>
  );
}

interface ChoicesProps<Kind extends string> {
  label: string;
  kinds: readonly [Kind, string][];
  refused: ReadonlySet<string>;
  chosen: Kind;
  onChoose: (kind: Kind) => void;
}

const Choices = <Kind extends string>({ label, kinds, refused, chosen, onChoose }: ChoicesProps<Kind>) => (
  <View style={styles.row}>
    <Text style={{ flexShrink: 0 }}>{label}</Text>
    <View accessibilityRole="radiogroup" style={styles.chips}>
      {kinds.map(([kind, text]) => (
        <Chip
          key={kind}
          text={text}
          isChosen={kind === chosen}
          isPale={refused.has(kind)}
          onPress={refused.has(kind) ? undefined : () => onChoose(kind)}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    paddingVertical: 8,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  chips: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: look.gap },
});
