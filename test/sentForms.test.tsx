import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import AddressEdit from '../apps/receive-address-edit';
import AddressEditShop from '../apps/receive-address-edit-shop';
import AccountEdit from '../apps/user-account-edit';
import { msg } from '../core/msg';
import AddInvoice from '../src/pages/add-invoice';
import { drafts } from '../tykit/form/drafts';
import { openScreen } from './openScreen';
import { emitted, logIn, pass, world } from './world';

const consignee = { 收货人: '周明远', 手机号码: '13987654321' };
const account = { 开户行: '工商银行', 账户名称: '明远餐饮', 账号: '6222021202012345' };

/** The form, what is typed into it, and the request that it sends. */
const forms: [what: string, open: () => ReturnType<typeof openScreen>, texts: Record<string, string>, path: string][] =
  [
    ['an address', () => openScreen(AddressEditShop), consignee, '/customer/address'],
    ['an address without a map', () => openScreen(AddressEdit), consignee, '/customer/address'],
    ['an invoice title', () => openScreen(AddInvoice), { 发票抬头: '周明远' }, '/customer/invoice'],
    ['a bank account', () => openScreen(AccountEdit), account, '/customer/account'],
  ];

test.each(forms)(
  'who looked elsewhere while %s was being saved finds the form closed',
  async (_, open, texts, path) => {
    await logIn();
    const region = { provinceId: 330000, cityId: 330100, areaId: 330106, streetId: 330106002 };
    drafts.keep('address new', { ...region, deliveryAddress: '浙江省杭州市西湖区北山街道', houseNum: '1幢' });
    const { leave, comeBack } = open();
    for (const [label, text] of Object.entries(texts)) fireEvent.changeText(await screen.findByLabelText(label), text);
    world.sandbox.fail(`POST ${path}`, { late: 60 });
    fireEvent.press(screen.getByText(/^(保存|提交)$/));
    leave();
    await waitFor(() => expect(world.sandbox.calls.at(-1)).toMatchObject({ method: 'POST', url: path }));
    await pass(150);
    expect(emitted('router: back')).toEqual([]);
    await comeBack();
    expect(emitted('router: back')).toHaveLength(1);
  },
);

test.each([
  ['an address', AddressEditShop],
  ['an address without a map', AddressEdit],
  ['a bank account', AccountEdit],
] as const)('the form for %s starts again for another customer, without what the first has typed', async (_, Form) => {
  await logIn();
  openScreen(Form as typeof AccountEdit);
  await screen.findByText('保存');
  const news = { isAnother: true };
  act(() => msg.emit('router: inFront', news));
  // Screens that don't renew themselves are restarted.
  expect(news).toEqual({ isAnother: true });
});
