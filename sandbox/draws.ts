import type { DrawRecordVO } from '../api/records/games';
import { type Coupon, codesOf, giveCoupon } from './coupons';
import { balance, book } from './ledgers';
import { type Area, type Asked, held, type Mall, pageOf, picture, refuse, type Visit } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';

const DAY = 86_400_000;
const [POINTS, COUPON, GOODS, OWN] = [0, 1, 2, 3];
const WON = 24;
const SPENT = 12;

interface Prize {
  id: string;
  prizeName: string;
  drawing: string;
  prizeType: number;
  /** Percent of all draws. */
  chance: number;
  points?: number;
  customize?: string;
}
interface Draw {
  id: string;
  activityName: string;
  /** 0: nine cells, 1: a wheel. */
  formType: 0 | 1;
  /** Points that each draw costs. */
  consumePoints: number;
  /** Draws per day. */
  times: number;
  /** Prizes by their place on the board. An empty place wins nothing. */
  prizes: (Prize | undefined)[];
}

const points: Prize = { id: 'z1', prizeName: '50积分', drawing: '🪙', prizeType: POINTS, chance: 25, points: 50 };
const coupon: Prize = { id: 'z2', prizeName: '10元无门槛券', drawing: '🎟️', prizeType: COUPON, chance: 20 };
const headphones: Prize = { id: 'z3', prizeName: '蓝牙耳机', drawing: '🎧', prizeType: GOODS, chance: 5 };
const mug: Prize = { id: 'z4', prizeName: '定制马克杯', drawing: '🍵', prizeType: GOODS, chance: 10 };
const visit: Prize = {
  id: 'z5',
  prizeName: '健身房体验卡',
  drawing: '🏅',
  prizeType: OWN,
  chance: 10,
  customize: '<p>凭手机号到店登记即可使用，有效期30天。</p>',
};
const draws: Draw[] = [
  {
    id: 'd1',
    activityName: '幸运九宫格',
    formType: 0,
    consumePoints: 0,
    times: 3,
    prizes: [points, undefined, coupon, headphones, undefined, mug, visit, undefined],
  },
  {
    id: 'd2',
    activityName: '积分大转盘',
    formType: 1,
    consumePoints: 20,
    times: 5,
    prizes: [points, undefined, coupon, mug, undefined, headphones],
  },
];

interface Won extends DrawRecordVO {
  id: string;
  customerId: string;
  activityId: string;
}
const stateOf = held((mall) => ({
  start: mall.now() - 2 * DAY,
  paused: [] as string[],
  /** All draws with their times. */
  drawn: [] as { customerId: string; activityId: string; time: number }[],
  /** The newest first. */
  won: [] as Won[],
  /** The id of the prize that the next draw wins, if the control panel has set it. */
  next: undefined as string | undefined,
  seed: 7,
}));

const drawOf = (id: unknown): Draw => draws.find((one) => one.id === String(id)) ?? refuse('K080060', '抽奖活动不存在');
function leftFor(mall: Mall, me: Customer | undefined, { id, times }: Draw): number {
  const today = writeTime(mall.now()).slice(0, 10);
  const used = stateOf(mall).drawn.filter(
    (one) => one.activityId === id && one.customerId === me?.customerId && writeTime(one.time).startsWith(today),
  );
  return times - used.length;
}

function detail({ mall, me, body }: Visit<{ activityId?: unknown }>) {
  const draw = drawOf(body.activityId);
  const { start, paused } = stateOf(mall);
  return {
    drawDetail: {
      id: draw.id,
      activityName: draw.activityName,
      startTime: writeTime(start),
      endTime: writeTime(start + 30 * DAY),
      drawTimesType: 0,
      leftDrawCount: leftFor(mall, me, draw),
      prizeVOList: draw.prizes.map((prize) => ({
        id: prize?.id ?? null,
        activityId: draw.id,
        prizeName: prize?.prizeName ?? '谢谢参与',
        prizeUrl: prize ? picture(prize.drawing) : '',
      })),
      activityContent: `<p>1. 每人每天可抽奖${draw.times}次${draw.consumePoints ? `，每次消耗${draw.consumePoints}积分` : ''}。</p><p>2. 积分和优惠券即时到账，实物奖品请在“我的奖品”中领取。</p>`,
      notAwardTip: '谢谢参与，再接再厉',
      maxAwardTip: '今天的抽奖次数已用完',
      pauseFlag: paused.includes(draw.id) ? 1 : 0,
      formType: draw.formType,
      drawType: draw.consumePoints ? 1 : 0,
      consumePoints: draw.consumePoints,
    },
  };
}

/** Picks the prize by a seeded random number: every new mall gives the same sequence. */
function winner(mall: Mall, { prizes }: Draw): Prize | undefined {
  const state = stateOf(mall);
  const chosen = state.next;
  state.next = undefined;
  if (chosen !== undefined) return prizes.find((prize) => prize?.id === chosen);
  state.seed = (state.seed * 1_103_515_245 + 12_345) % 2 ** 31;
  let left = (state.seed / 2 ** 31) * 100;
  for (const prize of new Set(prizes)) {
    left -= prize?.chance ?? 0;
    if (prize && left < 0) return prize;
  }
  return undefined;
}

function play({ mall, me, body }: Asked<{ activityId?: unknown }>) {
  const draw = drawOf(body.activityId);
  const left = leftFor(mall, me, draw);
  const { start, paused, drawn, won } = stateOf(mall);
  if (paused.includes(draw.id) || mall.now() > start + 30 * DAY) refuse('K080063', '抽奖活动已结束或已暂停');
  if (left <= 0) refuse('K080070', '今天的抽奖次数已用完');
  const cost = { amount: -draw.consumePoints, serviceType: SPENT };
  if (draw.consumePoints && !book(mall, 'points', me.customerId, cost)) refuse('K080071', '您的积分不足，无法抽奖');
  drawn.push({ customerId: me.customerId, activityId: draw.id, time: mall.now() });
  const prize = winner(mall, draw);
  if (prize) won.unshift(take(mall, me, draw, prize));
  return { drawResult: { prizeId: prize?.id ?? null, lessDrawCount: left - 1 } };
}

/** Points and coupons are credited at once. Other prizes have to be claimed. */
function take(mall: Mall, me: Customer, draw: Draw, prize: Prize): Won {
  const { prizeType, prizeName, drawing, customize } = prize;
  if (prize.points) book(mall, 'points', me.customerId, { amount: prize.points, serviceType: WON });
  if (prizeType === COUPON) giveCoupon(mall, me, couponFor(mall, me));
  return {
    id: `w${stateOf(mall).won.length + 1}`,
    customerId: me.customerId,
    activityId: draw.id,
    activityName: draw.activityName,
    prizeName,
    prizeUrl: picture(drawing),
    prizeType,
    drawTime: writeTime(mall.now()),
    redeemPrizeStatus: 0,
    deliverStatus: 0,
    customize,
  };
}
const couponFor = (mall: Mall, me: Customer): Coupon => ({
  couponId: `draw${codesOf(mall, me).length}`,
  couponName: '抽奖好运券',
  couponType: 0,
  couponMarketingType: 0,
  denomination: 10,
  fullBuyType: 0,
  storeId: -1,
  scopeType: 0,
  couponDesc: '抽奖所得，可与店铺券一起使用。',
  startTime: mall.now(),
  endTime: mall.now() + 30 * DAY,
});

const recordOf = ({ customerId, activityId, ...won }: Won) => won;
const ownPrize = ({ mall, me }: Pick<Asked, 'mall' | 'me'>, id: unknown): Won =>
  stateOf(mall).won.find((one) => one.id === String(id) && one.customerId === me.customerId) ??
  refuse('K050010', '奖品不存在');

function redeem(
  question: Asked<{ id: unknown; deliveryAddress?: string; consigneeName?: string; consigneeNumber?: string }>,
) {
  const won = ownPrize(question, question.body.id);
  const { deliveryAddress, consigneeName, consigneeNumber } = question.body;
  if (won.prizeType !== GOODS && won.prizeType !== OWN) refuse('K080075', '该奖品无需领取');
  if (won.redeemPrizeStatus) refuse('K080075', '奖品已领取');
  if (won.prizeType === GOODS && !(deliveryAddress && consigneeName)) refuse('K000009', '请选择收货地址');
  Object.assign(won, {
    redeemPrizeStatus: 1,
    redeemPrizeTime: writeTime(question.mall.now()),
    detailAddress: deliveryAddress,
    consigneeName,
    consigneeNumber,
  });
  return { drawRecordVO: recordOf(won) };
}

/** Lucky draws and their prizes. */
export const luckyDraws: Area = {
  customers: {
    'POST /drawactivity/detailForWeb': detail,
    'POST /drawactivity/lotteryDraw': play,
    'GET /pointsMall/customerInfo': ({ mall, me }) => ({ pointsAvailable: balance(mall, 'points', me.customerId) }),
    'POST /drawrecord/getRedeemPrizeList': ({ mall, me, body }) => ({
      drawRecordVOPage: pageOf(
        stateOf(mall)
          .won.filter(
            ({ customerId, activityId }) =>
              customerId === me.customerId && (!body.activityId || activityId === String(body.activityId)),
          )
          .map(recordOf),
        body as object,
      ),
    }),
    'POST /drawrecord/redeemPrize': redeem,
    'GET /drawrecord/:id': (question) => ({ drawRecordVO: recordOf(ownPrize(question, question.params.id)) }),
  },
  everybody: {
    'POST /drawactivity/unLogin/detailForWeb': detail,
    'POST /drawactivity/list': (question) => ({
      drawActivityVOList: draws.map(({ id }) => detail({ ...question, body: { activityId: id } }).drawDetail),
    }),
  },
  controls: {
    'say what the next draw wins': {
      title: '指定下一次抽奖结果（z1 积分、z2 优惠券、z3 耳机、z4 马克杯、z5 体验卡，不填为未中奖）',
      needs: ['prizeId'],
      run: (mall, { prizeId = '' }) => {
        stateOf(mall).next = prizeId;
      },
    },
    'pause a draw': {
      title: '暂停抽奖活动',
      needs: ['id'],
      run: (mall, { id = 'd1' }) => {
        stateOf(mall).paused.push(id);
      },
    },
    'send a prize': {
      title: '寄出已领取的实物奖品',
      run: (mall) => {
        const won = stateOf(mall).won.find(
          ({ prizeType, redeemPrizeStatus, deliverStatus }) =>
            prizeType === GOODS && redeemPrizeStatus === 1 && !deliverStatus,
        );
        if (!won) return refuse('K050010', '没有待寄出的奖品');
        Object.assign(won, {
          deliverStatus: 1,
          logisticsCompany: '顺丰速运',
          logisticsCode: 'SF',
          logisticsNo: `SF${won.id.slice(1).padStart(10, '0')}`,
          deliveryTimeOfString: writeTime(mall.now()),
        });
      },
    },
  },
  /** The customer has won one prize of each kind. */
  liveIn(mall, me) {
    const [draw] = draws;
    if (!draw) return;
    for (const prize of [points, coupon, mug, headphones, visit])
      stateOf(mall).won.unshift(take(mall, me, draw, prize));
  },
};
