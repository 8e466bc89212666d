import { Relax } from '~/core/state/store';
import { FreightRuleModal } from '~/tykit/biz/goods/detail/FreightRow';
import { goodsLink } from '~/tykit/biz/goods/detail/GoodsSharePoster';
import { NoStockAddressModal } from '~/tykit/biz/goods/detail/NoStockAddressModal';
import { RestrictedSaleModal } from '~/tykit/biz/goods/detail/RestrictedSale';
import { SharePanels } from '~/tykit/biz/goods/page/SharePanels';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import type { GoodsDetailStore } from '../store';

/** The panels about addresses, freight and restrictions on buyers. */
export const DeliveryPanels = Relax<GoodsDetailStore>()(
  [
    'goodsInfo',
    'defaultAddr',
    'addressList',
    'showNoStockAddressVisible',
    'isFreightShow',
    'freightInfo',
    'showTipsVisible',
    'showTipsText',
    'chooseAddress',
    'changeNoStockAddressVisible',
    'changeFreight',
    'changeShowTipsVisible',
  ],
  ({ relaxProps }) => {
    const { goodsInfo, showTipsText, ...page } = relaxProps;
    if (!goodsInfo) return null;
    return (
      <>
        {page.showNoStockAddressVisible && (
          <NoStockAddressModal
            visible
            goodsInfo={goodsInfo}
            defaultAddr={page.defaultAddr}
            addressList={page.addressList}
            onChoose={(address) => void page.chooseAddress(address)}
            onClose={() => void page.changeNoStockAddressVisible(false)}
          />
        )}
        {page.isFreightShow && (
          <FreightRuleModal
            visible
            freight={page.freightInfo}
            sku={goodsInfo}
            onClose={() => page.changeFreight(false)}
          />
        )}
        {page.showTipsVisible && (
          <RestrictedSaleModal visible text={showTipsText} onClose={() => page.changeShowTipsVisible(false)} />
        )}
      </>
    );
  },
);

/** The rules of appointment sales and of presales. */
export const RulePanels = Relax<GoodsDetailStore>()(
  [
    'ruleContent',
    'appointmentRuleVisible',
    'preSaleRuleVisible',
    'changeAppointmentRuleVisible',
    'changePreSaleRuleVisible',
  ],
  ({ relaxProps: { ruleContent, ...page } }) => (
    <>
      <RuleExplanationModal
        visible={page.appointmentRuleVisible}
        title="预约规则说明"
        rule={ruleContent[0]?.content}
        onClose={page.changeAppointmentRuleVisible}
      />
      <RuleExplanationModal
        visible={page.preSaleRuleVisible}
        title="预售规则说明"
        rule={ruleContent[1]?.content}
        onClose={page.changePreSaleRuleVisible}
      />
    </>
  ),
);

/** Shares the goods. In the points mall the price in points is shared with them. */
export const GoodsSharing = Relax<GoodsDetailStore>()(
  ['goods', 'pointsGoodsId', 'pointsGoods'],
  ({ relaxProps: { goods, pointsGoodsId, pointsGoods } }) => (
    <SharePanels
      linkOf={(h5Url, skuId) => goodsLink(h5Url, skuId) + (pointsGoodsId && `?pointsGoodsId=${pointsGoodsId}`)}
      shareType={pointsGoodsId ? ShareType.Goods : ShareType.Mall}
      description={goods?.goodsSubtitle || '发现一件好物，推荐给你'}
      pointsGoods={pointsGoods}
    />
  ),
);
