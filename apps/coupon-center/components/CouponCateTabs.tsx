import type { Id } from '~/api/records/common';
import type { CouponCateVO } from '~/api/records/coupons';
import { Relax } from '~/core/state/store';
import { CatePanel, CateTabs } from '~/tykit/page/CateTabs';
import type { CouponCenterStore } from '../store';

const choiceOf = (couponCateList: readonly CouponCateVO[], couponCateId: unknown, setCouponCate: (id: Id) => void) => ({
  names: couponCateList.map(({ couponCateName = '' }) => couponCateName),
  active: couponCateList.findIndex((cate) => cate.couponCateId === couponCateId),
  onChange: (at: number) => setCouponCate(couponCateList[at]?.couponCateId ?? -1),
});

export const CouponCateTabs = Relax<CouponCenterStore>()(
  ['couponCateList', 'couponCateId', 'showCateMask', 'setCouponCate', 'changeCateMask'],
  ({ relaxProps: { couponCateList, couponCateId, showCateMask, setCouponCate, changeCateMask } }) => (
    <CateTabs
      {...choiceOf(couponCateList, couponCateId, setCouponCate)}
      isOpen={showCateMask}
      onToggle={changeCateMask}
    />
  ),
);

export const CouponCateMask = Relax<CouponCenterStore>()(
  ['couponCateList', 'couponCateId', 'setCouponCate', 'changeCateMask'],
  ({ relaxProps: { couponCateList, couponCateId, setCouponCate, changeCateMask } }) => (
    <CatePanel {...choiceOf(couponCateList, couponCateId, setCouponCate)} onClose={changeCateMask} />
  ),
);
