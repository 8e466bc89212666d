import { book, leftUntil, movements } from './ledgers';
import { type Area, type Asked, pageOf } from './mall';
import { people } from './people';
import { writeTime } from './time';

const WARNED_AHEAD = 60 * 86_400_000;

/** The points that expire next, if that is soon. Points are spent in the order in which they expire. */
function expiring({ mall, me }: Asked) {
  const next = movements(mall, 'points', me.customerId).find(
    ({ expires = Number.POSITIVE_INFINITY }) => expires > mall.now() && expires < mall.now() + WARNED_AHEAD,
  );
  const left = next?.expires ? leftUntil(mall, 'points', me.customerId, next.expires) : 0;
  return {
    customerId: me.customerId,
    pointsExpireStatus: left > 0 ? 1 : 0,
    pointsExpireDate: next?.expires ? writeTime(next.expires) : '',
    willExpirePoints: left,
  };
}

/** The rules for earning and spending points. */
const rules = () => ({
  status: 1,
  pointsUsageFlag: 0,
  maxDeductionRate: 50,
  pointsWorth: 100,
  remark:
    '<p>1. 每日签到、完善资料、分享商品均可获得积分。</p><p>2. 下单时 100 积分可抵 1 元，也可在积分商城兑换商品与优惠券。</p><p>3. 积分自获得之日起一年内有效，逾期自动作废。</p>',
});

export const pointsAccount: Area = {
  customers: {
    'GET /customer/points/expire': expiring,
    'POST /customer/points/page': ({ mall, me, body }: Asked<{ pageNum?: number; pageSize?: number }>) => {
      let pointsAvailable = 0;
      const all = movements(mall, 'points', me.customerId).toSorted((a, b) => a.time - b.time);
      const details = all.map(({ id, amount, serviceType, time, reference }) => {
        pointsAvailable += amount;
        return {
          id,
          customerId: me.customerId,
          customerAccount: me.account,
          customerName: me.name,
          serviceType,
          type: amount < 0 ? 0 : 1,
          points: Math.abs(amount),
          pointsAvailable,
          opTime: writeTime(time),
          content: reference && JSON.stringify(reference),
        };
      });
      return { customerPointsDetailVOPage: pageOf(details.reverse(), body) };
    },
  },
  everybody: {
    'GET /pointsConfig': rules,
    'GET /pointsConfig/simplify': rules,
    'GET /pointsConfig/queryWithDb': rules,
  },
  controls: {
    'give points': {
      title: '发放积分',
      needs: ['account', 'points'],
      run: (mall, { account = '13812345678', points: amount = '100' }) => {
        const customer = people(mall).byAccount(account);
        return customer && book(mall, 'points', customer.customerId, { amount: Number(amount), serviceType: 24 });
      },
    },
  },
};
