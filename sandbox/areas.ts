import { accounts } from './accounts';
import { addressBook } from './addresses';
import { adverts } from './adverts';
import { bankAccounts } from './bankAccounts';
import { bargains } from './bargains';
import { cameraSearch } from './cameraSearch';
import { cardPurchases } from './cardPurchases';
import { cart } from './cart';
import { closing } from './closing';
import { community } from './community';
import { communityDetail } from './communityDetail';
import { communityOrders } from './communityOrders';
import { couponAdvice } from './couponAdvice';
import { couponCentre } from './couponCentre';
import { couponOffers } from './couponOffers';
import { credit } from './credit';
import { customerService } from './customerService';
import { distribution } from './distribution';
import { distributorShop } from './distributorShop';
import { luckyDraws } from './draws';
import { evaluations } from './evaluations';
import { giftCards } from './giftCards';
import { giftPacks } from './giftPacks';
import { goods } from './goods';
import { favouritesAndFootprints } from './goods/favouritesAndFootprints';
import { goodsPage } from './goods/page';
import { points } from './goods/points';
import { sales } from './goods/sales';
import { groups } from './groups';
import { growth } from './growth';
import { articles } from './helpArticles';
import { invoiceApplications } from './invoiceApplications';
import { invoices } from './invoices';
import { memberLevels } from './levels';
import type { Area } from './mall';
import { matterLibrary } from './matters';
import { messageCentre } from './messages';
import { paidMembers } from './paidMembers';
import { partners } from './partners';
import { payPassword } from './payPassword';
import { performance } from './performance';
import { pointsAccount } from './pointsAccount';
import { pointsCoupons } from './pointsCoupons';
import { profile } from './profile';
import { promotion } from './promotion';
import { promotionGoods } from './promotionGoods';
import { recommendations } from './recommend';
import { reviews } from './reviews';
import { rushChannel } from './rushChannel';
import { search } from './search';
import { security } from './security';
import { settings } from './settings';
import { sharing } from './sharing';
import { signIn } from './signIn';
import { splitAccounts } from './splitAccounts';
import { stores } from './stores';
import { cashier } from './trade/cashier';
import { checkout } from './trade/checkout';
import { cycles } from './trade/cycles';
import { flashSale } from './trade/flashSale';
import { history } from './trade/history';
import { orderArea } from './trade/orders';
import { parcels } from './trade/parcels';
import { pickUpCards } from './trade/pickUpCard';
import { pickup } from './trade/pickup';
import { pointsOrders } from './trade/pointsOrders';
import { returns } from './trade/returns';
import { tracking } from './trade/tracking';
import { uploads } from './uploads';
import { userCentre } from './userCentre';
import { welfareCards } from './welfareCards';
import { wishes } from './wishes';
import { funds } from './withdrawals';

/** All areas of the mall. Add new ones here. */
export const areas: Area[] = [
  settings,
  accounts,
  profile,
  memberLevels,
  growth,
  security,
  closing,
  goods,
  goodsPage,
  evaluations,
  reviews,
  couponOffers,
  couponAdvice,
  sales,
  points,
  favouritesAndFootprints,
  cart,
  search,
  cameraSearch,
  recommendations,
  stores,
  addressBook,
  adverts,
  messageCentre,
  cashier,
  checkout,
  orderArea,
  history,
  parcels,
  flashSale,
  cycles,
  invoices,
  invoiceApplications,
  pickup,
  returns,
  tracking,
  welfareCards,
  cardPurchases,
  funds,
  pointsAccount,
  pointsCoupons,
  pointsOrders,
  sharing,
  payPassword,
  uploads,
  userCentre,
  couponCentre,
  promotionGoods,
  rushChannel,
  groups,
  signIn,
  paidMembers,
  luckyDraws,
  bargains,
  giftCards,
  pickUpCards,
  distribution,
  distributorShop,
  giftPacks,
  performance,
  promotion,
  matterLibrary,
  credit,
  bankAccounts,
  splitAccounts,
  community,
  communityOrders,
  communityDetail,
  customerService,
  articles,
  wishes,
  partners,
];
