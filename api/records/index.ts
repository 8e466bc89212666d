import { accountRequests } from './account';
import { cartRequests } from './cart';
import { communityRequests } from './community';
import { couponsRequests } from './coupons';
import { creditRequests } from './credit';
import { customersRequests } from './customers';
import { discoveryRequests } from './discovery';
import { distributionRequests } from './distribution';
import { evaluationsRequests } from './evaluations';
import { gamesRequests } from './games';
import { goodsRequests } from './goods';
import { keepsakesRequests } from './keepsakes';
import { membershipRequests } from './membership';
import { messagesRequests } from './messages';
import { moneyRequests } from './money';
import { promotionsRequests } from './promotions';
import { recommendationsRequests } from './recommendations';
import { regionsRequests } from './regions';
import { searchRequests } from './search';
import { sharingRequests } from './sharing';
import { storesRequests } from './stores';
import { systemRequests } from './system';
import { tradeRequests } from './trade';
import { unconfirmedRequests } from './unconfirmed';

/** Every request of the app to its server, by method and path. Each stands once, with the records of its area. */
export const requests = {
  ...accountRequests,
  ...cartRequests,
  ...communityRequests,
  ...couponsRequests,
  ...creditRequests,
  ...customersRequests,
  ...discoveryRequests,
  ...distributionRequests,
  ...evaluationsRequests,
  ...gamesRequests,
  ...goodsRequests,
  ...keepsakesRequests,
  ...membershipRequests,
  ...messagesRequests,
  ...moneyRequests,
  ...promotionsRequests,
  ...recommendationsRequests,
  ...searchRequests,
  ...regionsRequests,
  ...sharingRequests,
  ...storesRequests,
  ...systemRequests,
  ...tradeRequests,
  ...unconfirmedRequests,
};
