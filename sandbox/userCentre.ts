import { type Area, type Asked, held, type Mall, picture } from './mall';
import type { Customer } from './people';
import { linesToReview } from './reviews';
import { readTime } from './time';
import { counts } from './trade/returned';
import { stepsSince } from './trade/tracking';
import { awaitsPayment, type Trade, tradeRecord, tradesOf, waitsFor } from './trade/trades';

/** The operator's layout of the user centre, as JSON. Empty: the app's own layout. */
const setUp = held(() => ({ text: '' }));

/** A layout with level, growth and points below the portrait, and with the daily sign-in. */
const withMarks = {
  topConfig: { type: 'SYSTEM', avatar: 'CENTER', signIn: 'YES' },
  utilsConfig: [
    { id: 1, key: 'lingquan', img: 'lingquan', type: 'system', text: '领券中心', checked: true },
    { id: 2, key: 'jifen', img: 'jifen', type: 'system', text: '积分商城', checked: true },
    { id: 3, key: 'pingjia', img: 'pingjia', type: 'system', text: '评价中心', checked: true },
  ],
};

function todo({ mall, me }: Pick<Asked, 'mall' | 'me'>) {
  const trades = tradesOf(mall, me);
  const count = (fits: (trade: Trade) => boolean) => trades.filter(fits).length;
  return {
    waitPay: count(waitsFor.payment),
    waitDeliver: count(waitsFor.delivery),
    waitReceiving: count(waitsFor.receipt),
    waitEvaluate: linesToReview({ mall, me }).length,
    refund: trades.flatMap(({ returns }) => returns).filter((one) => counts(one) && one.state !== 'COMPLETED').length,
  };
}

const logistics = (mall: Mall, me: Customer) =>
  tradesOf(mall, me).flatMap((trade) =>
    trade.tradeState.flowState.startsWith('DELIVERED')
      ? trade.tradeDelivers.map(({ deliverId, deliverTime }) => ({
          id: deliverId,
          deliverId,
          tradeId: trade.id,
          goodsImg: trade.tradeItems[0]?.pic,
          state: 0,
          ...stepsSince(mall, readTime(deliverTime))[0],
        }))
      : [],
  );

/** Requests of the user centre's main page. */
export const userCentre: Area = {
  customers: {
    'GET /trade/todo/null': todo,
    'GET /trade/countdown/1': ({ mall, me }) => ({
      tradeVOList: tradesOf(mall, me).filter(awaitsPayment).map(tradeRecord),
    }),
    'GET /logisticsLog/list': ({ mall, me }) => ({ logisticsList: logistics(mall, me) }),
  },
  everybody: {
    'GET /personal/config/details': ({ mall }) => ({ context: setUp(mall).text }),
    'GET /growthValue/isOpen': () => ({ open: true }),
  },
  liveIn(mall) {
    setUp(mall).text = JSON.stringify(withMarks);
  },
  controls: {
    'set up the user centre': {
      title: '装修个人中心',
      run: (mall) => {
        setUp(mall).text = JSON.stringify({
          ...withMarks,
          utilsConfig: [
            ...withMarks.utilsConfig,
            {
              id: 4,
              key: 'help',
              img: 'help',
              text: '帮助中心',
              checked: true,
              link: { linkKey: 'appLink', info: { routeName: 'HelpCenter' } },
            },
          ],
          advertisements: [{ id: 1, img: picture('🎪'), link: null }],
        });
      },
    },
  },
};
