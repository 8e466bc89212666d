import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { Tick } from '~/tykit/check/Tick';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { platformConst } from '~/tykit/platformConst';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { chosenTitle } from '../rules';
import type { OrderInvoiceStore } from '../store';

/** The buyer's titles of one kind. A tap marks a title, "确定" chooses it. */
export const TitleChooser = Relax<OrderInvoiceStore>()(
  [
    'isChoosingTitle',
    'invoiceCommonType',
    'invoice_checked',
    'openTitles',
    'checkTitle',
    'addTitle',
    { titles: 'saveCustomerInvoiceForm' },
  ],
  ({ relaxProps: { isChoosingTitle, invoiceCommonType, invoice_checked, titles, ...store } }) => {
    const chosen = String(chosenTitle(titles, { invoiceCommonType, invoice_checked })?.customerInvoiceId ?? '');
    const [marked, setMarked] = useState({ chosen, id: chosen });
    if (marked.chosen !== chosen) setMarked({ chosen, id: chosen });
    const ofKind = titles[invoiceCommonType];
    const isCompany = invoiceCommonType === 'invoice_common_enterprise';
    return (
      <BottomPanel
        visible={isChoosingTitle}
        title="抬头选择"
        onClose={() => store.openTitles(false)}
        style={{ height: platformConst.screenHeight * 0.52 }}
        footer={
          <ButtonPair
            other={{ text: '添加新发票', onPress: store.addTitle }}
            main={{ text: '确定', onPress: () => store.checkTitle(marked.id) }}
          />
        }
      >
        {ofKind.length === 0 && <TYEmpty emptyImg="coupon" desc="暂无发票哦" style={styles.empty} />}
        {ofKind.map(({ customerInvoiceId, companyName = '', taxpayerNumber }) => {
          const id = String(customerInvoiceId);
          return (
            <View key={id} style={styles.title}>
              <Tap
                label={companyName}
                role="radio"
                checked={marked.id === id}
                onPress={() => setMarked({ chosen, id })}
                style={styles.name}
              >
                <Tick checked={marked.id === id} />
                <View style={{ flex: 1, gap: 4 }}>
                  <Text numberOfLines={1}>{companyName}</Text>
                  {isCompany && <Text style={checkoutCards.soft}>{taxpayerNumber}</Text>}
                  <Text style={checkoutCards.soft}>{isCompany ? '普通发票-单位' : '普通发票-个人'}</Text>
                </View>
              </Tap>
              <Tap
                label={`修改${companyName}`}
                onPress={() =>
                  msg.emit('router: goToNext', {
                    routeName: 'EditInvoice',
                    customerInvoiceId: Number(customerInvoiceId),
                    isFromApply: true,
                  })
                }
                style={styles.edit}
              >
                <Icon name="edit" size={18} color={look.soft} />
              </Tap>
            </View>
          );
        })}
      </BottomPanel>
    );
  },
);

const styles = StyleSheet.create({
  empty: { minHeight: 0, paddingTop: 32 },
  title: { flexDirection: 'row', borderRadius: look.radius, backgroundColor: look.card },
  name: { flex: 1, padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  edit: { width: 48, alignItems: 'center', justifyContent: 'center' },
});
