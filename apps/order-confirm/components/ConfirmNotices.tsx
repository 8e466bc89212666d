import { ThirdPlatformType } from '~/api/records/goods';
import { Relax } from '~/core/state/store';
import { HintBar } from '~/tykit/page/HintBar';
import type { OrderConfirmStore } from '../store';

/** Notices that the buyer has to see before he pays. */
export const ConfirmNotices = Relax<OrderConfirmStore>()(
  ['purchase', 'stores'],
  ({ relaxProps: { purchase, stores } }) => {
    const isThirdPlatform = stores.some(({ tradeItems }) =>
      tradeItems.some(({ thirdPlatformType }) => thirdPlatformType === ThirdPlatformType.OTHER),
    );
    return (
      <>
        {purchase.isBookingSaleGoods && (
          <HintBar text="预售商品，定金不支持退款，请仔细考虑后再付款哦~" style={{ paddingVertical: 8 }} />
        )}
        {isThirdPlatform && (
          <HintBar text="订单包含需要向供应商采购的商品，若采购失败则自动退款" style={{ paddingVertical: 8 }} />
        )}
      </>
    );
  },
);
