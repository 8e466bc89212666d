import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { answerAlert, emitted, logIn, world } from '~/test/world';
import type { OrderConfirmCache } from '~/tykit/biz/checkout/carryOver';
import { startChoices } from '~/tykit/biz/checkout/choices';
import FlashSaleOrderInvoice from './index';

const STORE = 1101;
const defaultAddr = { deliveryAddressId: 'a1', deliveryAddress: '文三路90号' };
const kept = async () => (await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM))?.orderConfirm?.[0];
const press = (text: string) => fireEvent.press(screen.getByLabelText(text));

async function open(params = {}, shows = '保存') {
  const orderConfirm = [startChoices({ supplier: { storeId: STORE, supplierId: STORE } } as never)];
  await storage.setJson(cache.ORDER_CONFIRM, { defaultAddr, orderConfirm, comeFrom: 'invoice' });
  openScreen(FlashSaleOrderInvoice, { supplierId: STORE, ...params }, 'FlashSaleOrderInvoice');
  await screen.findByText(shows);
}

beforeEach(logIn);

test('a typed title is checked, and then printed on the invoice', async () => {
  await open();
  press('普通发票');
  press('保存');
  fireEvent.changeText(screen.getByLabelText('发票抬头'), '云栖科技');
  fireEvent.changeText(screen.getByLabelText('纳税人识别号'), '12345');
  await waitFor(() => expect(world.tips).toEqual(['请填写发票抬头']));
  await waitFor(() => {
    press('保存');
    expect(world.tips).toContain('纳税人识别号 应该在15～20个字符之间');
  });
  fireEvent.changeText(screen.getByLabelText('纳税人识别号'), '');
  press('日用品');
  await waitFor(() => {
    press('保存');
    expect(world.opened).toEqual([{ routeName: 'FlashSaleOrderConfirm' }]);
  });
  expect(await kept()).toMatchObject({
    sperator: false,
    defaultInvoiceAddr: defaultAddr,
    invoice: { type: 0, flag: '1', title: '云栖科技', projectName: '日用品' },
  });
});

test('an invoice for virtual goods needs an address, and no invoice needs none', async () => {
  await open({ isVirtualGoods: true });
  press('增值税专用发票');
  press('保存');
  await waitFor(() => expect(world.tips).toEqual(['请选择单独的发票收货地址']));
  press('不需要发票');
  await waitFor(() => {
    press('保存');
    expect(world.opened).toHaveLength(1);
  });
});

test('a store that no longer issues invoices is reported', async () => {
  world.sandbox.fail('GET /customer/invoiceInfo/:companyInfoId', { code: 'K050061' });
  await open({}, '刷新重试');
  expect(world.alerts).toEqual(['该店铺已不支持开票']);
  await answerAlert('返回');
  expect(emitted('router: back')).toHaveLength(1);
});
