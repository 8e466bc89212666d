import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import { handBackChosen } from '~/tykit/biz/address/handBack';
import type { OrderConfirmCache } from '~/tykit/biz/checkout/carryOver';
import { startChoices } from '~/tykit/biz/checkout/choices';
import OrderInvoice from './index';

const STORE = 1101;
const delivery = { deliveryAddressId: 'a1', deliveryAddress: '文三路90号' };
const choices = (storeId: number) => startChoices({ supplier: { storeId, supplierId: storeId } } as never);
const kept = async () => (await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM))?.orderConfirm ?? [];

/** Opens the screen for the first of two stores, as the checkout does. */
async function open(params = {}, defaultAddr: object = delivery) {
  const orderConfirm = [choices(STORE), choices(1102)];
  await storage.setJson(cache.ORDER_CONFIRM, { defaultAddr, orderConfirm, comeFrom: 'invoice' });
  const view = openScreen(OrderInvoice, { supplierId: STORE, ...params }, 'OrderInvoice');
  await screen.findByText('提交申请');
  return view;
}
const goneBack = () => waitFor(() => expect(emitted('router: back')).toHaveLength(1));
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));

beforeEach(logIn);

test('the invoice belongs to one store and has the chosen title', async () => {
  await open();
  press('单位');
  screen.getByText('91330106MA2B0K9X3T');
  press('办公用品');
  fireEvent.press(screen.getByText('提交申请'));
  await goneBack();
  const [first, second] = await kept();
  expect(first?.invoice).toMatchObject({ type: 0, flag: 1, title: '杭州云栖科技有限公司', projectName: '办公用品' });
  expect(first).toMatchObject({ sperator: false, defaultInvoiceAddr: delivery });
  expect(second).toEqual(choices(1102));
});

test('a separate address for the invoice is kept, however often the buyer returns', async () => {
  const { leave, comeBack } = await open();
  fireEvent(screen.getByRole('switch'), 'valueChange', true);
  fireEvent.press(screen.getByText('提交申请'));
  await waitFor(() => expect(world.tips).toEqual(['请选择发票收货地址']));

  press('单位');
  press('发票收货地址');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserReceiveAddress' }]));
  leave();
  session.historyRootState = [{ name: 'OrderInvoice' }, { name: 'UserReceiveAddress' }] as never;
  const { context = [] } = await ask('GET /customer/addressList?req');
  await handBackChosen(context[1] as never);
  await comeBack();
  await screen.findByText(/解放北路18号/);
  leave();
  await comeBack();
  fireEvent.press(screen.getByText('提交申请'));
  await waitFor(async () =>
    expect((await kept())[0]).toMatchObject({
      sperator: true,
      invoice: { flag: 1 },
      defaultInvoiceAddr: { deliveryAddressId: 'a2', addressDetail: expect.stringContaining('解放北路18号') },
    }),
  );
});

test('goods without delivery need an address for the invoice, and a buyer without one adds it', async () => {
  await open({ isVirtualGoods: true }, {});
  expect(screen.getByRole('switch').props.disabled).toBe(true);
  fireEvent.press(screen.getByText('您的收货地址为空，点击新增收货地址'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserAddressEditShop' }]));
  fireEvent.press(screen.getByText('不开发票'));
  await goneBack();
  expect((await kept())[0]).toMatchObject({ sperator: false, invoice: { type: -1 } });
});

test('changed titles are listed when the buyer returns, and his next choice is kept', async () => {
  const { leave, comeBack } = await open();
  press('发票抬头 林小满');
  fireEvent.press(screen.getByText('添加新发票'));
  expect(world.opened).toMatchObject([{ routeName: 'AddInvoice', invoiceCommonType: 'invoice_common_person' }]);
  leave();
  await ask('POST /customer/invoice', { body: { invoiceStyle: 1, companyName: '林建国' } });
  await storage.set(cache.UPDATE_INVOICE_INFO_ID, 'new');
  await comeBack();
  await screen.findByRole('radio', { name: '林建国', checked: true });
  leave();
  await storage.set(cache.UPDATE_INVOICE_INFO_ID, '2');
  await comeBack();
  await screen.findByRole('radio', { name: '林小满', checked: true });
  press('林小满');
  fireEvent.press(screen.getByText('确定'));
  await screen.findByLabelText('发票抬头 林小满');
  leave();
  await comeBack();
  await screen.findByLabelText('发票抬头 林小满');
});

test.each([
  ['that was just added', '王芳'],
  ['that the buyer has chosen after adding another one', '林小满'],
])('the invoice is made out to the title %s, also when the list of titles fails to load', async (_, companyName) => {
  const { leave, comeBack } = await open();
  leave();
  await ask('POST /customer/invoice', { body: { invoiceStyle: 1, companyName: '王芳' } });
  await storage.set(cache.UPDATE_INVOICE_INFO_ID, 'new');
  world.sandbox.fail('GET /customer/invoice', 'no connection', 1);
  await comeBack();
  if (companyName === '林小满') {
    press('发票抬头 林小满');
    press('林小满');
    fireEvent.press(screen.getByText('确定'));
  }
  fireEvent.press(screen.getByText('提交申请'));
  await goneBack();
  expect((await kept())[0]?.invoice.title).toBe(companyName);
});

test("an invoice without a matching title can't be chosen", async () => {
  world.sandbox.control('judge a VAT title', { checkState: '2' });
  await open();
  press('增值税专用发票');
  expect(world.tips).toEqual(['请先至设置-财务-发票管理内添加发票抬头']);
  screen.getByText('发票抬头');
});

test('the titles on show stay if the mall refuses them at the return', async () => {
  const { leave, comeBack } = await open();
  press('单位');
  await leave();
  world.sandbox.fail('GET /customer/invoice', { code: 'K000009', message: '系统维护中' });
  await comeBack();
  fireEvent.press(screen.getByText('提交申请'));
  await goneBack();
  expect((await kept())[0]?.invoice).toMatchObject({ title: '杭州云栖科技有限公司' });
});
