import { addresses } from './addresses';
import { makeDistributor } from './distributors';
import { catalogue } from './goods/catalogue';
import { type Mall, picture } from './mall';
import { type Customer, people } from './people';
import { place } from './trade/orders';
import { orders, receive, settle, ship } from './trade/trades';

const DAY = 86_400_000;

interface Friend {
  account: string;
  name: string;
  face: string;
  /** Days since he registered. */
  joined: number;
  /** One order for each number: days since it was placed. */
  bought: number[];
  /** Friends whom this friend has invited. As a distributor he earns by their purchases and his own. */
  friends?: Friend[];
}

const friend = (last: string, name: string, face: string, joined: number, bought: number[]): Friend => ({
  account: `1370000${last}`,
  name,
  face: picture(face),
  joined,
  bought,
});

/** Friends of the first customer, with their purchases. */
const FRIENDS: Friend[] = [
  friend('0101', '陈思雨', '👩', 92, [88, 61, 26, 4]),
  friend('0102', '吴建国', '👴', 75, [70, 12, 2]),
  friend('0103', '13700000103', '👦', 40, [33, 5]),
  friend('0104', '孙晓梅', '👩‍🍳', 20, [18, 1]),
  friend('0105', '何佳怡', '👧', 6, [3, 0]),
  friend('0106', '郑浩然', '👨', 4, []),
  {
    ...friend('0200', '赵启明', '👨‍💼', 150, [30, 5]),
    friends: [
      friend('0201', '钱多多', '👩', 6, [5, 4, 2]),
      friend('0202', '李依依', '👧', 5, [4]),
      friend('0203', '周子墨', '👦', 3, [2]),
    ],
  },
  { ...friend('0300', '冯诗涵', '👩‍🎨', 140, [3]), friends: [friend('0301', '韩立', '👨', 5, [])] },
];

/** Gives a neighbour an address in the customer's building. */
export function moveIn(mall: Mall, { customerId }: Customer, { account, name, ...neighbour }: Customer): void {
  const [home] = addresses(mall).of(customerId);
  const own = { deliveryAddressId: addresses(mall).nextId(), consigneeName: name, consigneeNumber: account };
  if (home) addresses(mall).set(neighbour.customerId, [{ ...home, ...own }]);
}

/** Some weeks of a distributor's life: friends register with his invite code and buy goods with a commission. */
export function letFriendsBuy(mall: Mall, me: Customer): void {
  const goods = catalogue.goods.filter(
    ({ skus, traits }) =>
      traits.commission &&
      skus[0]?.stock &&
      !traits.goodsType &&
      !traits.buyPoint &&
      !traits.activity &&
      !traits.startSaleNum &&
      !traits.offShelf &&
      !traits.restricted,
  );
  makeDistributor(mall, me);
  const purchases = [{ buyer: me, daysAgo: 8 }];
  const join = (inviter: Customer, { account, name, face, joined, bought, friends }: Friend) => {
    const buyer =
      people(mall).byAccount(account) ??
      people(mall).join(account, {
        name,
        avatar: face,
        usedInviteCode: inviter.inviteCode,
        isNew: false,
        joinTime: mall.now() - joined * DAY,
      });
    moveIn(mall, me, buyer);
    if (friends) makeDistributor(mall, buyer);
    purchases.push(...bought.map((daysAgo) => ({ buyer, daysAgo })));
    for (const one of friends ?? []) join(buyer, one);
  };
  for (const one of FRIENDS) join(me, one);

  purchases.sort((a, b) => b.daysAgo - a.daysAgo);
  for (const [at, { buyer, daysAgo }] of purchases.entries()) {
    const skuId = goods[(at * 7) % goods.length]?.skus[0]?.goodsInfoId ?? '';
    mall.pass(-daysAgo * DAY);
    place(mall, buyer, skuId, 1 + (at % 2));
    const [trade] = orders(mall).trades;
    if (trade) settle(mall, trade, '第三方支付');
    if (trade && daysAgo > 1) ship(mall, trade);
    if (trade && daysAgo > 2) receive(mall, trade);
    mall.pass(daysAgo * DAY);
  }
  // Sort them in among the other orders by time.
  orders(mall).trades.sort((a, b) => b.createTime - a.createTime);
}
