import { accountRequests } from './account';
import { bankAccountsRequests } from './bankAccounts';
import { cardsRequests } from './cards';
import { cartRequests } from './cart';
import { checkoutRequests } from './checkout';
import { communityRequests } from './community';
import { couponsRequests } from './coupons';
import { creditRequests } from './credit';
import { customersRequests } from './customers';
import { discoveryRequests } from './discovery';
import { distributionRequests } from './distribution';
import { evaluationsRequests } from './evaluations';
import { favouritesRequests } from './favourites';
import { gamesRequests } from './games';
import { goodsRequests } from './goods';
import { helpRequests } from './help';
import { historyRequests } from './history';
import { invoicesRequests } from './invoices';
import { membershipRequests } from './membership';
import { messagesRequests } from './messages';
import { moneyRequests } from './money';
import { partnersRequests } from './partners';
import { promotionsRequests } from './promotions';
import { recommendationsRequests } from './recommendations';
import { regionsRequests } from './regions';
import { returnsRequests } from './returns';
import { searchRequests } from './search';
import { sharingRequests } from './sharing';
import { storesRequests } from './stores';
import { systemRequests } from './system';
import { tradeRequests } from './trade';
import { unconfirmedRequests } from './unconfirmed';
import { userCentreRequests } from './userCentre';

/** Every request of the app to its server, by method and path. Each stands once, with the records of its area. */
export const requests = {
  ...accountRequests,
  ...bankAccountsRequests,
  ...cardsRequests,
  ...cartRequests,
  ...checkoutRequests,
  ...communityRequests,
  ...couponsRequests,
  ...creditRequests,
  ...customersRequests,
  ...discoveryRequests,
  ...distributionRequests,
  ...evaluationsRequests,
  ...gamesRequests,
  ...goodsRequests,
  ...helpRequests,
  ...historyRequests,
  ...invoicesRequests,
  ...favouritesRequests,
  ...membershipRequests,
  ...messagesRequests,
  ...moneyRequests,
  ...partnersRequests,
  ...promotionsRequests,
  ...recommendationsRequests,
  ...returnsRequests,
  ...searchRequests,
  ...regionsRequests,
  ...sharingRequests,
  ...storesRequests,
  ...systemRequests,
  ...tradeRequests,
  ...unconfirmedRequests,
  ...userCentreRequests,
};

type Requests = typeof requests;
/** A request by its method and path, ":name" standing for a value: "GET /customer/address/:addressId". */
export type Endpoint = keyof Requests;
type Types<E extends Endpoint> = NonNullable<Requests[E]['types']>;
export type AnswerTo<E extends Endpoint> = Types<E>['answer'];
export type BodyOf<E extends Endpoint> = Types<E>['body'];

export type PathNames<Path extends string> = Path extends `${infer Part}/${infer Rest}`
  ? PathNames<Part> | PathNames<Rest>
  : Path extends `:${infer Name}`
    ? Name
    : never;
type QueryNames<Query extends string> = Query extends `${infer Name}&${infer Rest}` ? Name | QueryNames<Rest> : Query;
/**
 * The names of the values in an endpoint's text. `ask` sets "?req" to the time, so that no cache answers the request.
 */
export type Names<Text extends string> = Text extends `${infer Path}?${infer Query}`
  ? PathNames<Path> | Exclude<QueryNames<Query>, 'req'>
  : PathNames<Text>;
