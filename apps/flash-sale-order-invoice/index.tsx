import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { InvoiceAddressPanel } from '~/tykit/biz/checkout/invoice/InvoiceAddressPanel';
import { VatInvoicePanel } from '~/tykit/biz/checkout/invoice/VatInvoicePanel';
import { Chip } from '~/tykit/buttons/Chip';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { look } from '~/tykit/look';
import { Alert } from '~/tykit/modal/alerts';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { FlashSaleOrderInvoiceStore, NONE, PAPER, VAT } from './store';

const tellNoInvoices = () => Alert({ text: '该店铺已不支持开票', fnText: '返回', fn: () => msg.emit('router: back') });

/** Asks for the invoice for flash sale goods. */
class FlashSaleOrderInvoice extends Component<ScreenProps<'FlashSaleOrderInvoice'>> {
  store!: FlashSaleOrderInvoiceStore;

  override render() {
    const { supplierId, isVirtualGoods } = this.props.route.params;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="索取发票" />
        <LoadedPart load={() => this.store.load(supplierId, isVirtualGoods)} refused={tellNoInvoices}>
          {() => <Body />}
        </LoadedPart>
      </View>
    );
  }
}

const Body = Relax<FlashSaleOrderInvoiceStore>()(
  ['configFlag', 'tabs', 'cInvoice', 'VATInvoice', 'initTabActive', 'save'],
  ({ relaxProps: { configFlag, tabs, cInvoice, VATInvoice, initTabActive, save } }) => (
    <>
      <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
        {configFlag && <HintBar text="如需增值税专用发票，需提前提交增票资质给工作人员审核" />}
        <View style={[checkoutCards.card, checkoutCards.padded, styles.chips]}>
          {tabs.map(({ id, name }) => (
            <Chip key={id} text={name} isChosen={id === cInvoice.type} onPress={() => initTabActive(id)} />
          ))}
        </View>
        {cInvoice.type === PAPER && <PaperInvoiceForm />}
        {cInvoice.type === VAT && <VatInvoicePanel title={VATInvoice} />}
        {cInvoice.type !== NONE && <InvoiceAddress />}
      </FormScroll>
      <SubmitBar text="保存" onClick={save} />
    </>
  ),
);

const PaperInvoiceForm = Relax<FlashSaleOrderInvoiceStore>()(
  ['cInvoice', 'projects', 'fill'],
  ({ relaxProps: { cInvoice, projects, fill } }) => {
    const isCompany = String(cInvoice.flag) === '1';
    return (
      <>
        <View style={checkoutCards.card}>
          <Text style={styles.title}>发票信息</Text>
          <View style={[checkoutCards.line, checkoutCards.row]}>
            <Text>抬头类型</Text>
            <View style={styles.chips}>
              <Chip text="个人" isChosen={!isCompany} onPress={() => fill({ flag: '0' })} />
              <Chip text="单位" isChosen={isCompany} onPress={() => fill({ flag: '1' })} />
            </View>
          </View>
          {isCompany && (
            <>
              <FormInput
                label="发票抬头"
                placeholder="请填写单位全称"
                maxLength={50}
                defaultValue={cInvoice.title}
                onChange={(title) => fill({ title })}
              />
              <FormInput
                label="纳税人识别号"
                placeholder="填写错误将不能作为税收凭证或无法报销"
                maxLength={20}
                defaultValue={cInvoice.identification}
                rightTextInputStyle={{ fontSize: 12 }}
                onChange={(identification) => fill({ identification })}
              />
            </>
          )}
        </View>
        {projects.length > 0 && (
          <View style={[checkoutCards.card, checkoutCards.padded, { gap: 12 }]}>
            <Text>开票项目</Text>
            <View style={styles.chips}>
              {projects.map(({ projectId, projectName = '', projectUpdateTime }) => (
                <Chip
                  key={projectId}
                  text={projectName}
                  isChosen={projectName === cInvoice.projectName}
                  onPress={() => fill({ projectKey: projectId, projectName, projectUpdateTime })}
                />
              ))}
            </View>
          </View>
        )}
      </>
    );
  },
);

const InvoiceAddress = Relax<FlashSaleOrderInvoiceStore>()(
  ['sperator', 'isVirtualGoods', 'defaultInvoiceAddr', 'defaultAddr', 'onSwitchSperator', 'chooseAddress'],
  ({ relaxProps: { sperator, isVirtualGoods, defaultInvoiceAddr, defaultAddr, ...store } }) => (
    <InvoiceAddressPanel
      isOn={sperator}
      isFixed={isVirtualGoods}
      isLabelled
      address={defaultInvoiceAddr}
      hasAddress={Boolean(defaultAddr.deliveryAddressId)}
      onSwitch={store.onSwitchSperator}
      onChoose={() => void store.chooseAddress()}
    />
  ),
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  title: { paddingTop: look.edge, paddingHorizontal: look.edge, fontWeight: '500' },
});

export default CacheDecorator()(StoreProvider(FlashSaleOrderInvoiceStore)(FlashSaleOrderInvoice));
