import { addressOf, stateAt } from './addresses';

const opened = (name: string, params: object) => addressOf({ routes: [{ name: 'Main' }, { name, params }] });
const paramsAt = (address: string, rest?: Record<string, unknown>) => stateAt(address, rest).routes[1]?.params;

test('an address contains what a screen shows, but no texts, amounts or debts of the customer', () => {
  const order = { id: 'o 1', type: 0, isReturn: true, rids: ['r1'] };
  const own = {
    addressInfo: { name: '林小满' },
    phone: '13812345678',
    totalPrice: 12.5,
    url: 'https://x',
    handleNext: () => 1,
  };
  const { address, rest } = opened('ModifyAddress', { ...order, ...own });
  expect([address, rest]).toEqual(['/ModifyAddress?id=o+1&type:=0&isReturn:=true&rids:=%5B%22r1%22%5D', own]);
  // A reload in the same tab restores the other parameters.
  expect(paramsAt(address, rest)).toEqual({ ...order, ...own });
});

test('a link sets only parameters that an address may carry', () => {
  const address = '/CustomLink?id=7&url=https://elsewhere&title=x&totalPrice:=1&skuId:={"a":1}&tabKey:=nonsense';
  expect(paramsAt(address)).toEqual({ id: '7' });
  expect(paramsAt('/WechatLogin?id=strangers&customerId=c1&isNew:=true')).toEqual({});
  // Parameters of the wrong type are dropped: a boolean for a list, a number for a text.
  expect(paramsAt('/Search?results:=true&tabKey:=1&queryString:=1&orderPay:=true')).toEqual({ orderPay: true });
  // A list for a name is dropped, too.
  expect(paramsAt('/ShopGoods?cateId=1&cateName:=["a"]')).toEqual({ cateId: '1' });
  // `payload` is allowed: it separates the list of virtual goods from that of coupons on one screen.
  expect(paramsAt('/OrderListVir?payload:=2')).toEqual({ payload: 2 });
});
