import type { ReturnLogistics } from '~/api/records/returns';
import { sum } from '../amounts';
import { returnToGiftCards } from '../giftCards';
import { book } from '../ledgers';
import { type Control, type Mall, refuse } from '../mall';
import { notify } from '../messages';
import { writeTime } from '../time';
import { refundToCards } from '../welfareCards';
import { payBack } from './receipts';
import { kept, type Return } from './returned';
import { close, endDelivery, payEarnings, type Trade } from './trades';

type Step = 'cancel' | 'approve' | 'refuse' | 'send' | 'receive' | 'send back' | 'refund' | 'keep the money';
type State = Return['state'];

/** The steps of a return: from which state each is possible, and to which it leads. */
const steps: Record<Step, { from: Partial<Record<Return['returnType'], State>>; to: State }> = {
  cancel: { from: { RETURN: 'INIT', REFUND: 'INIT' }, to: 'VOID' },
  refuse: { from: { RETURN: 'INIT', REFUND: 'INIT' }, to: 'VOID' },
  approve: { from: { RETURN: 'INIT', REFUND: 'INIT' }, to: 'AUDIT' },
  send: { from: { RETURN: 'AUDIT' }, to: 'DELIVERED' },
  receive: { from: { RETURN: 'DELIVERED' }, to: 'RECEIVED' },
  'send back': { from: { RETURN: 'DELIVERED' }, to: 'REJECT_RECEIVE' },
  refund: { from: { RETURN: 'RECEIVED', REFUND: 'AUDIT' }, to: 'COMPLETED' },
  'keep the money': { from: { RETURN: 'RECEIVED', REFUND: 'AUDIT' }, to: 'REJECT_REFUND' },
};

export function decide(returnOrder: Return, step: Step, reason?: string): void {
  const { from, to } = steps[step];
  if (from[returnOrder.returnType] !== returnOrder.state) refuse('K050013', '退单状态已变更，请刷新后重试');
  returnOrder.state = to;
  returnOrder.reason = reason;
}

const AT_THE_DOOR = 2;

interface Entry {
  trade: Trade;
  returnOrder: Return;
}

/** The buyer has sent the goods. */
export function send({ trade, returnOrder }: Entry, how: ReturnLogistics): void {
  if (!how.no || !how.company) refuse('K000009', '请填写物流信息');
  decide(returnOrder, 'send');
  returnOrder.returnLogistics = { ...how, phone: trade.consignee?.phone };
}

/** Returns that a carrier collects from the buyer are sent without a further step by him. */
function collect(mall: Mall, entry: Entry): void {
  const { id, returnWay = {} } = entry.returnOrder;
  const createTime = writeTime(mall.now());
  if (AT_THE_DOOR in returnWay) send(entry, { code: 'jd', company: '京东物流', no: `JD${id.slice(1)}`, createTime });
}

/** Returns money, points and welfare points the way they were paid. */
function refund(mall: Mall, { trade, returnOrder }: Entry): void {
  decide(returnOrder, 'refund');
  returnOrder.refundTime = mall.now();
  const all = (kind: 'splitPrice' | 'points' | 'fudianCardPrice' | 'giftCardPrice') =>
    sum(returnOrder.lines.map((line) => line[kind]));
  payBack(mall, trade, all('splitPrice'), { returnOrderNo: returnOrder.id });
  const points = all('points');
  const reference = { returnOrderNo: returnOrder.id };
  if (points) book(mall, 'points', trade.customerId, { amount: points, serviceType: 15, reference });
  returnOrder.cards = refundToCards(mall, trade, trade.id, { lines: returnOrder.lines, returnId: returnOrder.id });
  returnToGiftCards(mall, trade, trade.id, { amount: all('giftCardPrice'), returnId: returnOrder.id });
  if (kept(trade).length) endDelivery(trade);
  else close(mall, trade);
  payEarnings(mall, trade);
  tell(mall, { trade, returnOrder }, '退款成功');
}

/** Tells the buyer how his return is getting on. */
function tell(mall: Mall, { trade: { customerId, tradeItems }, returnOrder: { id } }: Entry, title: string): void {
  const content = `退单 ${id}`;
  const routeParam = { type: 10, node: 0, id };
  notify(mall, customerId, 'returnOrderProgressRate', { title, content, imgUrl: tradeItems[0]?.pic, routeParam });
}

/** The seller's decisions on returns, for the control panel. */
export function decisions(find: (mall: Mall, rid?: string) => Entry): Record<string, Control> {
  const control = (title: string, step: Step, reason?: string): Control => ({
    title: `${title}（不填为最新退单）`,
    needs: reason ? ['rid', 'reason'] : ['rid'],
    run: (mall, { rid, reason: given = reason }) => {
      const entry = find(mall, rid);
      decide(entry.returnOrder, step, given);
      if (step === 'approve') collect(mall, entry);
      tell(mall, entry, title);
    },
  });
  return {
    'approve a return': control('商家同意退单', 'approve'),
    'refuse a return': control('商家驳回退单', 'refuse', '不符合退货条件'),
    'send a return': {
      title: '替客户寄回商品（不填为最新退单）',
      needs: ['rid'],
      run: (mall, { rid }) =>
        send(find(mall, rid), {
          code: 'shunfeng',
          company: '顺丰速运',
          no: 'SF2701010001',
          createTime: writeTime(mall.now()),
        }),
    },
    'receive a return': control('商家收到退货', 'receive'),
    'send a return back': control('商家拒收退货', 'send back', '商品已使用，影响二次销售'),
    'refuse a refund': control('商家拒绝退款', 'keep the money', '商品缺少配件'),
    'refund a return': {
      title: '商家退款（不填为最新退单）',
      needs: ['rid'],
      run: (mall, { rid }) => refund(mall, find(mall, rid)),
    },
  };
}
