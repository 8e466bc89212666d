import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { TYkit } from '~/tykit/biz/TYkit';
import { ImageSlider } from '~/tykit/slider/ImageSlider';
import { GoodsDetailCouponEntry } from '../detail/CouponEntry';
import { DeliveryAddressRow } from '../detail/DeliveryAddressRow';
import { SuitEntry } from '../detail/SuitEntry';
import type { GoodsPageStore } from './store';

/** The pictures and the video of the goods. */
export const Gallery = Relax<GoodsPageStore>()(
  ['images', 'topBtnKey', 'goods', 'changeVideo'],
  ({ relaxProps: { images, topBtnKey, goods, changeVideo } }) => {
    const video = goods?.goodsVideo;
    return (
      <ImageSlider
        slideImages={video ? [...images, images[0] ?? ''] : images}
        videoUrl={video}
        _topBtnKey={topBtnKey}
        onVideoShow={changeVideo}
      />
    );
  },
);

/** The coupons for the goods. A tap opens the panel in which they can be taken. */
export const CouponRow = Relax<GoodsPageStore>()(
  ['couponLabels', 'changeCoupon'],
  ({ relaxProps: { couponLabels, changeCoupon } }) => (
    <GoodsDetailCouponEntry labels={couponLabels} onPress={() => void changeCoupon()} />
  ),
);

const openAddresses = () => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'UserReceiveAddress' }));

interface AddressRowProps {
  /** The SKU is not available at the address. */
  isMissing?: boolean;
  promiseTips?: string;
}

/** The address to which the goods are delivered. Virtual goods need none. */
export const AddressRow = Relax<GoodsPageStore, AddressRowProps>()(
  ['goods', 'goodsInfo', 'defaultAddr', 'needComplete'],
  ({ isMissing = false, promiseTips, relaxProps: { goods, goodsInfo, defaultAddr, needComplete } }) =>
    goodsInfo && !TYkit.isVirtualGoods(goods?.goodsType) ? (
      <DeliveryAddressRow
        sku={goodsInfo}
        address={defaultAddr}
        needComplete={needComplete}
        isMissing={isMissing}
        promiseTips={promiseTips}
        onPress={openAddresses}
      />
    ) : null,
);

/** The packages that include the SKU. */
export const Suits = Relax<GoodsPageStore>()(
  ['marketingSuits', 'skuId'],
  ({ relaxProps: { marketingSuits, skuId } }) => <SuitEntry suits={marketingSuits} skuId={skuId} />,
);
