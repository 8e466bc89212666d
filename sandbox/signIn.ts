import { movements } from './ledgers';
import type { Area } from './mall';
import { writeTime } from './time';

const SIGNED_IN = 0;
const writeDay = (time: number) => writeTime(time).slice(0, 10);

/** The daily sign-in. */
export const signIn: Area = {
  customers: {
    'GET /customer/signrecord/getUserInfo': ({ mall, me }) => ({
      signFlag: movements(mall, 'points', me.customerId).some(
        ({ serviceType, time }) => serviceType === SIGNED_IN && writeDay(time) === writeDay(mall.now()),
      ),
      customerVO: { customerId: me.customerId, enterpriseCheckState: me.enterpriseCheckState },
    }),
  },
};
