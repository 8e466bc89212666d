import type { ScreenProps } from '~/core/routes';
import { listingScreen } from '~/tykit/biz/listing/listingScreen';
import { ActivityGoods } from './activity';
import { ActivityStore } from './activity/store';
import { FreightGoods } from './freight';
import { FreightStore } from './freight/store';

const Activity = listingScreen(ActivityStore, ActivityGoods);
const Freight = listingScreen(FreightStore, FreightGoods);

/** Goods for a promotion, or for free delivery. */
export default function GoodsListPromotion({ route }: ScreenProps<'GoodsListPromotion'>) {
  return route.params.freightDescribe ? <Freight route={route} /> : <Activity route={route} />;
}
