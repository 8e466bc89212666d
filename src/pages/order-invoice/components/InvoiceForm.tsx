import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { InvoiceAddressPanel } from '~/tykit/biz/checkout/invoice/InvoiceAddressPanel';
import { VatInvoicePanel } from '~/tykit/biz/checkout/invoice/VatInvoicePanel';
import { invoiceKinds, titleKinds } from '~/tykit/biz/invoice/titles';
import { Chip } from '~/tykit/buttons/Chip';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Text } from '~/tykit/Text';
import { chosenTitle, isPossible } from '../rules';
import type { OrderInvoiceStore } from '../store';

/** The kind of the invoice and its title. */
export const InvoiceForm = Relax<OrderInvoiceStore>()(
  [
    'invoiceType',
    'invoiceCommonType',
    'invoice_checked',
    'handleChooseInvoiceType',
    'handleChooseCommonInvoiceType',
    'openTitles',
    { titles: 'saveCustomerInvoiceForm' },
  ],
  ({ relaxProps: { invoiceType, invoiceCommonType, invoice_checked, titles, ...store } }) => {
    const title = chosenTitle(titles, { invoiceCommonType, invoice_checked });
    const isCommon = invoiceType === 'invoice_common';
    return (
      <>
        <View style={checkoutCards.card}>
          <View style={[checkoutCards.line, checkoutCards.row]}>
            <Text>发票类型</Text>
            <View accessibilityRole="radiogroup" style={styles.chips}>
              {invoiceKinds.map(([kind, text]) => (
                <Chip
                  key={kind}
                  text={text}
                  isChosen={kind === invoiceType}
                  isPale={!isPossible(titles, kind)}
                  onPress={() => store.handleChooseInvoiceType(kind)}
                />
              ))}
            </View>
          </View>
          {isCommon && (
            <View style={[checkoutCards.line, checkoutCards.row]}>
              <Text>抬头类型</Text>
              <View accessibilityRole="radiogroup" style={styles.chips}>
                {titleKinds.map(([kind, text]) => (
                  <Chip
                    key={kind}
                    text={text}
                    isChosen={kind === invoiceCommonType}
                    isPale={!isPossible(titles, kind)}
                    onPress={() => store.handleChooseCommonInvoiceType(kind)}
                  />
                ))}
              </View>
            </View>
          )}
          {isCommon && (
            <FormSelect
              label="发票抬头"
              selected={{ value: title?.companyName }}
              itemStyle={checkoutCards.row}
              onPress={() => store.openTitles(true)}
            />
          )}
          {isCommon && invoiceCommonType === 'invoice_common_enterprise' && (
            <FormItem
              labelName="纳税人识别号"
              placeholder={title?.taxpayerNumber ?? ''}
              numberOfLines={1}
              itemStyle={checkoutCards.row}
              labelStyle={{ fontSize: 14 }}
            />
          )}
        </View>
        {isCommon ? <Projects /> : <VatInvoicePanel title={titles.invoice_increment} />}
      </>
    );
  },
);

/** The description of goods that the store writes on the invoice. */
const Projects = Relax<OrderInvoiceStore>()(
  ['commonProjects', 'commonCheckProjectId', 'chooseProject'],
  ({ relaxProps: { commonProjects, commonCheckProjectId, chooseProject } }) =>
    commonProjects.length > 0 && (
      <View style={[checkoutCards.card, checkoutCards.padded, { gap: 12 }]}>
        <Text>开票项目</Text>
        <View accessibilityRole="radiogroup" style={styles.chips}>
          {commonProjects.map(({ projectId, projectName = '' }) => (
            <Chip
              key={projectId}
              text={projectName}
              isChosen={projectId === commonCheckProjectId}
              onPress={() => chooseProject(projectId)}
            />
          ))}
        </View>
      </View>
    ),
);

export const InvoiceAddress = Relax<OrderInvoiceStore>()(
  ['sperator', 'isVirtualGoods', 'defaultInvoiceAddr', 'defaultAddr', 'switchAddress', 'chooseAddress'],
  ({ relaxProps: { sperator, isVirtualGoods, defaultInvoiceAddr, defaultAddr, switchAddress, chooseAddress } }) => (
    <InvoiceAddressPanel
      isOn={sperator}
      isFixed={isVirtualGoods}
      address={defaultInvoiceAddr}
      hasAddress={Boolean(defaultAddr.deliveryAddressId)}
      onSwitch={switchAddress}
      onChoose={() => void chooseAddress()}
    />
  ),
);

const styles = StyleSheet.create({ chips: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
