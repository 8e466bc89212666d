import { book, movements } from './ledgers';
import { type Area, type Asked, type Mall, refuse } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';

const SIGNED_IN = 0;
const DAY = 86_400_000;
const REWARD = { points: 10, growth: 10 };

const writeDay = (time: number) => writeTime(time).slice(0, 10);
const signedIn = (mall: Mall, { customerId }: Customer) =>
  movements(mall, 'points', customerId).filter(({ serviceType }) => serviceType === SIGNED_IN);

/** Days in a row with a sign-in. Today may still be missing. */
function daysInARow(mall: Mall, me: Customer): number {
  const days = new Set(signedIn(mall, me).map(({ time }) => writeDay(time)));
  let count = 0;
  let day = days.has(writeDay(mall.now())) ? mall.now() : mall.now() - DAY;
  for (; days.has(writeDay(day)); day -= DAY) count++;
  return count;
}
const hasSignedIn = (mall: Mall, me: Customer) =>
  signedIn(mall, me).some(({ time }) => writeDay(time) === writeDay(mall.now()));

function sign({ mall, me }: Pick<Asked, 'mall' | 'me'>): void {
  if (hasSignedIn(mall, me)) refuse('K010200', '今日已签到，请明天再来');
  book(mall, 'points', me.customerId, { amount: REWARD.points, serviceType: SIGNED_IN });
  book(mall, 'growth', me.customerId, { amount: REWARD.growth, serviceType: SIGNED_IN });
}

/** The daily sign-in. */
export const signIn: Area = {
  customers: {
    'GET /customer/signrecord/getUserInfo': ({ mall, me }) => ({
      signFlag: hasSignedIn(mall, me),
      pointFlag: true,
      signPoint: REWARD.points,
      growthFlag: true,
      growthValue: REWARD.growth,
      customerVO: {
        customerId: me.customerId,
        enterpriseCheckState: me.enterpriseCheckState,
        signContinuousDays: daysInARow(mall, me),
      },
    }),
    'GET /customer/signrecord/listByMonth': ({ mall, me }) => ({
      customerSignRecordVOList: signedIn(mall, me)
        .filter(({ time }) => writeDay(time).slice(0, 7) === writeDay(mall.now()).slice(0, 7))
        .map(({ id, time }) => ({ signRecordId: id, customerId: me.customerId, signRecord: writeTime(time) })),
    }),
    'GET /customer/signrecord/add/:signTerminal': sign,
  },
  liveIn: (mall, me) => {
    const days = 6;
    mall.pass(-days * DAY);
    for (let day = 0; day < days; day++) {
      if (!hasSignedIn(mall, me)) sign({ mall, me });
      mall.pass(DAY);
    }
  },
};
