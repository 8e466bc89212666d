import { book, movements } from './ledgers';
import { type Area, pageOf } from './mall';
import { people } from './people';
import { writeTime } from './time';

/** The growth points that raise a customer's level. */
export const growth: Area = {
  customers: {
    'POST /customer/queryToGrowthValue': ({ mall, me, body }) =>
      pageOf(
        movements(mall, 'growth', me.customerId)
          // Returned orders leave movements of 0 points.
          .filter(({ amount }) => amount)
          .toSorted((a, b) => b.time - a.time)
          .map(({ amount, serviceType, time, reference }) => ({
            serviceType,
            growthValue: amount,
            opTime: writeTime(time),
            tradeNo: reference?.orderNo,
          })),
        body,
      ),
  },
  everybody: {
    'GET /customer/growthValue/introduction': () => ({
      remark:
        '<p>1. 每日签到、完善资料和完成订单均可获得成长值，订单每实付 1 元获得 1 成长值。</p><p>2. 成长值达到等级门槛后自动升级，并享受该等级的全部权益。</p>',
    }),
  },
  controls: {
    'give growth': {
      title: '发放成长值',
      needs: ['account', 'growth'],
      run: (mall, { account = '13812345678', growth: amount = '100' }) => {
        const customer = people(mall).byAccount(account);
        return customer && book(mall, 'growth', customer.customerId, { amount: Number(amount), serviceType: 7 });
      },
    },
  },
};
