import type { KnownSnapshot, ReturnApplyLine, ReturnApplyRequest, ReturnSnapshot } from '~/api/records/returns';
import type { TradeItemVO } from '~/api/records/trade';
import { ownAddress } from '../addresses';
import { cents, split, sum } from '../amounts';
import { goBackTogether } from '../giftCards';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from '../mall';
import { type Customer, people } from '../people';
import { decide, decisions, send } from './returnDecisions';
import { leftOf, type Part, type Return, type Returned, worth } from './returned';
import { refundRecords, returnRecord } from './returnRecord';
import { ownTrade, type Trade, tradeRecord, tradesOf } from './trades';

const JD = 1;
const REASONS = ['不想要了', '商品与描述不符', '质量问题', '少件或漏发', '收到商品破损', '其他'];
/** Only goods from outside sources can be collected from the buyer. */
const WAYS: Record<string, string> = { 1: '快递', 2: '上门取件' };

const carriers = Object.entries({
  shunfeng: '顺丰速运',
  jd: '京东物流',
  zhongtong: '中通快递',
  yuantong: '圆通速递',
  yunda: '韵达快递',
  ems: '邮政EMS',
}).map(([expressCode, expressName], at) => ({ expressCompanyId: at + 1, expressName, expressCode }));

/** Each buyer's prepared return, kept between the steps of his application. */
const snapshots = held(() => new Map<string, ReturnSnapshot>());

/** An order as the pages of returns need it. Goods from JD have a number there, and can be cancelled until shipped. */
function forReturns(trade: Trade) {
  const record = tradeRecord(trade);
  const cancelFlag = trade.tradeState.deliverStatus === 'NOT_YET_SHIPPED';
  return {
    ...record,
    tradeItems: record.tradeItems.map((line) =>
      line.thirdPlatformType === JD ? { ...line, thirdPlatformSubOrderId: `J${trade.id.slice(1)}`, cancelFlag } : line,
    ),
    returnTag: { buyCycleFlag: trade.orderTag?.buyCycleFlag },
  };
}

const lineIn = (trade: Trade, part: Part, skuId: string): TradeItemVO =>
  trade[part]?.find((line) => line.skuId === skuId) ?? refuse('K050004', '存在不可退商品');

/** Gifts that have to be returned too, because the goods that the buyer keeps no longer reach the threshold. */
function giftsOwed(trade: Trade, items: readonly ReturnApplyLine[]): Returned[] {
  const goingOf = (skuId: string) => items.find((item) => item.skuId === skuId)?.num ?? 0;
  const lost = (trade.tradeMarketings ?? []).filter(({ giftLevel, skuIds = [] }) => {
    if (!giftLevel) return false;
    const staying = trade.tradeItems
      .filter(({ skuId }) => skuIds.includes(skuId))
      .map((line) => ({ ...line, num: leftOf(trade, 'tradeItems', line).num - goingOf(line.skuId) }));
    const { fullAmount, fullCount = 0 } = giftLevel;
    return fullAmount === undefined
      ? sum(staying.map(({ num }) => num)) < fullCount
      : sum(staying.map(({ num, levelPrice = 0 }) => num * levelPrice)) < fullAmount;
  });
  return (trade.gifts ?? [])
    .filter(({ marketingIds = [] }) => lost.some(({ marketingId }) => marketingIds.includes(marketingId)))
    .map((gift) => leftOf(trade, 'gifts', gift))
    .filter(({ num }) => num > 0);
}

type Taken = Pick<ReturnSnapshot, 'returnItems' | 'returnPreferentialIds'>;

/** All lines of a return with their refunds. Refuses more pieces than the buyer has left. */
function takenBack(trade: Trade, { returnItems, returnPreferentialIds = [] }: Taken): Returned[] {
  if (!tradeRecord(trade).canReturnFlag) refuse('K050001', '该订单暂不支持售后');
  if (!returnItems.length) refuse('K000009', '请选择退货商品');
  const take = (part: Part, skuId: string, wanted?: number) => {
    const line = lineIn(trade, part, skuId);
    const left = leftOf(trade, part, line).num;
    const num = wanted ?? left;
    return num > 0 && num <= left ? worth(trade, part, line, num) : refuse('K050004', '存在不可退商品');
  };
  return [
    ...returnItems.map(({ skuId, num }) => take('tradeItems', skuId, num)),
    ...returnPreferentialIds.map((skuId) => take('preferential', skuId)),
    ...giftsOwed(trade, returnItems),
  ];
}
/** An order by pick-up card can only be returned as a whole. */
function checkWhole(mall: Mall, trade: Trade, items: readonly ReturnApplyLine[]): void {
  const isWhole = trade.tradeItems.every(({ skuId, num }) =>
    items.some((one) => one.skuId === skuId && one.num === num),
  );
  if (!isWhole && goBackTogether(mall, trade, trade.id))
    refuse('K050006', '提货卡兑换的商品须整单退回，请选择全部商品');
}

const moneyOf = (lines: readonly Returned[]) => sum(lines.map(({ splitPrice }) => splitPrice));
const checkAmount = (amount: number, most: number) => {
  if (!(amount >= 0 && amount <= most)) refuse('K050005', '退款金额超过可退金额');
};

function prepare({ mall, me, body }: Asked<ReturnSnapshot>): void {
  const trade = ownTrade(mall, me, body.tid);
  const lines = takenBack(trade, body);
  checkWhole(mall, trade, body.returnItems);
  checkAmount(body.returnPrice.totalPrice, moneyOf(lines.filter(({ part }) => part === 'tradeItems')));
  snapshots(mall).set(me.customerId, body);
}

/** The prepared return with what follows from it: gifts, the refund's parts and ways to return the goods. */
function prepared(mall: Mall, me: Customer): KnownSnapshot | undefined {
  const posted = snapshots(mall).get(me.customerId);
  if (!posted) return undefined;
  const trade = ownTrade(mall, me, posted.tid);
  const lines = takenBack(trade, posted);
  const extras = lines.filter(({ part }) => part !== 'tradeItems');
  const recordsOf = (part: Part) =>
    extras.filter((one) => one.part === part).map(({ skuId, num }) => ({ ...lineIn(trade, part, skuId), num }));
  return {
    ...posted,
    returnItems: posted.returnItems.map((item) =>
      item.thirdPlatformType === JD ? { ...item, pickupWareType: [4, 40] } : item,
    ),
    returnPrice: {
      totalPrice: cents(posted.returnPrice.totalPrice + moneyOf(extras)),
      giftCardPrice: sum(lines.map(({ giftCardPrice }) => giftCardPrice)),
    },
    returnPoints: { applyPoints: sum(lines.map(({ points }) => points)) },
    returnGifts: recordsOf('gifts'),
    returnPreferential: recordsOf('preferential'),
    returnTag: { buyCycleFlag: trade.orderTag?.buyCycleFlag },
    sellPlatformType: trade.sellPlatformType,
  };
}

/** Files a return. */
function add({ mall, me, body }: Pick<Asked<ReturnApplyRequest>, 'mall' | 'me' | 'body'>): string | undefined {
  const trade = ownTrade(mall, me, body.tid);
  const lines = takenBack(trade, body);
  checkWhole(mall, trade, body.returnItems);
  if (!body.refundCause?.id) refuse('K000009', '请选择退款原因');
  const amount = Number(body.returnPrice.totalPrice);
  checkAmount(amount, moneyOf(lines));
  const shares = split(
    amount,
    lines.map(({ splitPrice }) => splitPrice),
  );
  const paid = lines.map((line, at) => ({ ...line, splitPrice: shares[at] ?? 0 }));
  const providerOf = ({ part, skuId }: Returned) => lineIn(trade, part, skuId).providerId;
  const [way] = Object.keys(body.returnWay ?? {});
  const address = body.consigneeId ? ownAddress({ mall, me }, body.consigneeId) : undefined;
  const made = [...new Set(paid.map(providerOf))].map(
    (provider, at): Return => ({
      id: `R${trade.id.slice(1)}${trade.returns.length + at + 1}`,
      createTime: mall.now(),
      returnType: way ? 'RETURN' : 'REFUND',
      state: 'INIT',
      lines: paid.filter((line) => providerOf(line) === provider),
      goodsInfoState: body.goodsInfoState,
      refundCause: body.refundCause,
      returnWay: way ? { [way]: WAYS[way] ?? '' } : undefined,
      pickConsignee: address && {
        name: address.consigneeName,
        phone: address.consigneeNumber,
        detailAddress: address.deliveryAddress,
      },
      description: body.description,
      images: body.images,
    }),
  );
  trade.returns.unshift(...made);
  return made[0]?.id;
}

const allReturns = (mall: Mall, me?: Customer) =>
  tradesOf(mall, me)
    .flatMap((trade) => trade.returns.map((returnOrder) => ({ trade, returnOrder })))
    .toSorted((a, b) => b.returnOrder.createTime - a.returnOrder.createTime);
const ownReturn = (mall: Mall, me: Customer, rid: string) =>
  allReturns(mall, me).find(({ returnOrder }) => returnOrder.id === rid) ?? refuse('K050010', '退单不存在');

/** A return that the customer could ask for: all that is left of an order, or `num` pieces of each line. */
function chosenFor(mall: Mall, { tid, num }: Record<string, string>) {
  const trade = tradesOf(mall).find(({ id }) => !tid || id === tid) ?? refuse('K050010', '订单不存在');
  const me = people(mall).customers.get(trade.customerId) ?? refuse('K000004', '账号不存在');
  const returnItems = tradeRecord(trade)
    .tradeItems.filter(({ canReturnNum }) => canReturnNum)
    .map((line) => ({ ...line, skuChecked: true, num: Number(num ?? line.canReturnNum) }));
  return { me, tid: trade.id, returnItems, price: moneyOf(takenBack(trade, { returnItems })) };
}

export const returns: Area = {
  customers: {
    'GET /return/returnable/:tid': ({ mall, me, params }) => {
      if (!tradeRecord(ownTrade(mall, me, params.tid)).canReturnFlag) refuse('K050001', '该订单暂不支持售后');
    },
    'GET /return/trade/:tid': ({ mall, me, params }) => forReturns(ownTrade(mall, me, params.tid)),
    'GET /return/findByTid/:tid': ({ mall, me, params }) => {
      const trade = ownTrade(mall, me, params.tid);
      return trade.returns.map((one) => returnRecord(trade, one));
    },
    'POST /return/transfer': prepare,
    'GET /return/findTransfer': ({ mall, me }) => prepared(mall, me),
    'GET /refund/cause-list': () => ({
      refundCauseVOList: REASONS.map((cause, at) => ({ id: `c${at + 1}`, cause, sort: at })),
    }),
    'GET /return/ways': () => [{ 1: WAYS[1] ?? '' }],
    'POST /return/add': add,
    'POST /return/page': ({ mall, me, body: { returnFlowState, rids, ...page } }) =>
      pageOf(
        allReturns(mall, me)
          .filter(
            ({ returnOrder: { id, state } }) => (!returnFlowState || state === returnFlowState) && isAmong(rids, id),
          )
          .map(({ trade, returnOrder }) => returnRecord(trade, returnOrder)),
        page,
      ),
    'POST /return/:rid': ({ mall, me, params }) => {
      const { trade, returnOrder } = ownReturn(mall, me, params.rid);
      return returnRecord(trade, returnOrder);
    },
    'POST /return/cancel/:rid': ({ mall, me, params, query }) => {
      decide(ownReturn(mall, me, params.rid).returnOrder, 'cancel', query.get('reason') ?? '');
    },
    'POST /return/deliver/:rid': ({ mall, me, params, body }) => send(ownReturn(mall, me, params.rid), body),
    'GET /boss/expressCompany': () => carriers,
    'POST /boss/expressCompany/bySell': () => carriers.slice(0, 2),
    'GET /return/returnLogistics/:rid': ({ mall, me, params }) =>
      ownReturn(mall, me, params.rid).returnOrder.returnLogistics,
    'GET /return/refundOrder/:rid': ({ mall, me, params }) => refundRecords(ownReturn(mall, me, params.rid)),
    'GET /account/refundOrders/:returnOrderNo': ({ mall, me, params }) =>
      refundRecords(ownReturn(mall, me, params.returnOrderNo)),
  },
  controls: {
    'begin a return': {
      title: '替客户选好要退的商品（type 为 REFUND 时仅退款；不填为最新订单的全部商品）',
      needs: ['tid', 'num', 'type'],
      run: (mall, values) => {
        const { me, tid, returnItems, price } = chosenFor(mall, values);
        const returnType = values.type === 'REFUND' ? 'REFUND' : 'RETURN';
        const amounts = { returnPrice: { totalPrice: price }, returnPoints: { applyPoints: 0 } };
        snapshots(mall).set(me.customerId, { tid, returnGift: true, returnItems, returnType, ...amounts });
      },
    },
    'file a return': {
      title: '替客户申请售后（同上）',
      needs: ['tid', 'num', 'type'],
      run: (mall, values) => {
        const { me, tid, returnItems, price } = chosenFor(mall, values);
        const body: ReturnApplyRequest = {
          tid,
          refundCause: { id: 'c2', cause: REASONS[1] ?? '' },
          images: [],
          ...(values.type === 'REFUND' ? { goodsInfoState: 'NOT_RECEIVED' } : { returnWay: { 1: 0 } }),
          description: '颜色与图片不一致',
          returnItems,
          returnPreferentialIds: [],
          returnPrice: { applyStatus: false, applyPrice: 0, totalPrice: price.toFixed(2) },
        };
        return add({ mall, me, body });
      },
    },
    ...decisions((mall, rid) => {
      const all = allReturns(mall);
      return all.find(({ returnOrder }) => !rid || returnOrder.id === rid) ?? refuse('K050010', '退单不存在');
    }),
  },
};

const isAmong = (wanted: readonly string[] = [], id: string) => !wanted.length || wanted.includes(id);
