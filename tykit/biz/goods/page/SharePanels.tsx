import * as Clipboard from 'expo-clipboard';
import type { PointsGoodsVO } from '~/api/records/membership';
import { tip } from '~/core/msg';
import { alertFailure, succeeded } from '~/core/request/answer';
import { Relax } from '~/core/state/store';
import { getMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { addToOwnShop } from '~/tykit/biz/reselling/ownShop';
import { creditedLink } from '~/tykit/biz/share/creditedLink';
import { GoodsShareModal } from '~/tykit/biz/share/GoodsShareModal';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { suffixForShare, wechatShare } from '~/tykit/biz/share/wechatShare';
import { commissionOf, isResold } from '../commission';
import { GoodsSharePoster } from '../detail/GoodsSharePoster';
import { ShareMenu } from '../ShareMenu';
import type { GoodsPageStore } from './store';

interface SharePanelsProps {
  /** Makes the address of the SKU's page on the mall's mobile web site. */
  linkOf: (h5Url: string, skuId: string) => string;
  shareType: (typeof ShareType)[keyof typeof ShareType];
  /** Shown below the goods' name. */
  description: string;
  /** Added to the goods' name when they are shared with all friends at once. */
  appeal?: string;
  /** The record of the goods in the points mall, with their price. */
  pointsGoods?: PointsGoodsVO;
  /** The sharer's own group, to which friends are invited. */
  grouponNo?: string;
}

/** Shares the goods as a link or as a poster. Distributors see their commission. */
export const SharePanels = Relax<GoodsPageStore, SharePanelsProps>()(
  [
    'goodsInfo',
    'goodsInfos',
    'goods',
    'images',
    'h5Url',
    'logo',
    'skuQrCode',
    'isDistributor',
    'shopOpenFlag',
    'addSelfShop',
    'showShare',
    'showImgShare',
    'shareModalVisible',
    'changeShareModal',
    'changeImgShareModal',
    'toggleShareModal',
    'changeAddSelfShop',
  ],
  ({ linkOf, shareType, description, appeal = '', pointsGoods, grouponNo, relaxProps }) => {
    const { goodsInfo, goodsInfos, goods, images, h5Url, logo, skuQrCode, ...page } = relaxProps;
    if (!goodsInfo) return null;
    const label = getMarketing(goodsInfo.marketingPluginLabels, MarketingTypeEnum.Distribution);
    const isOwnShop = shareType === ShareType.Shop;
    const isEarned = Boolean(label) || (!pointsGoods && isResold(goodsInfo));
    const earning = page.isDistributor && isEarned ? commissionOf(goodsInfo) : undefined;
    const hasShop = !isOwnShop && earning !== undefined && page.shopOpenFlag > 0;
    /** Without a shop the menu has no box for it, so nothing is added. */
    const addsToShop = hasShop && page.addSelfShop;

    const title = goodsInfo.goodsInfoName ?? '';
    const address = linkOf(h5Url, goodsInfo.goodsInfoId);
    const link = {
      // Goods for points earn no commission.
      url: pointsGoods ? address : creditedLink(address, isOwnShop ? 'shop' : 'mall'),
      title,
      description,
      imgUrl: suffixForShare(goodsInfo.goodsInfoImg || images.find(Boolean) || ''),
    };
    const withLink = (share: () => unknown) => () => {
      page.changeShareModal();
      if (!h5Url) return tip('功能不可用');
      if (addsToShop) void addToOwnShop(goodsInfo).then((answer) => succeeded(answer) || alertFailure(answer));
      void share();
    };
    const copy = async () => {
      await Clipboard.setStringAsync(link.url);
      tip(isOwnShop || shareType === ShareType.Groupon ? '复制链接成功' : '链接已复制');
    };
    return (
      <>
        {page.showShare && (
          <ShareMenu
            earning={earning}
            ways={[
              { name: '微信好友', icon: 'chat', run: withLink(() => wechatShare.shareToFriends(link)) },
              {
                name: '朋友圈',
                icon: 'moments',
                run: withLink(() => wechatShare.shareToMoments({ ...link, title: title + appeal })),
              },
              { name: '复制链接', icon: 'copy', run: withLink(copy) },
              {
                name: '图文分享',
                icon: 'photo',
                run: earning === undefined && !isOwnShop ? page.changeImgShareModal : page.toggleShareModal,
              },
            ]}
            addsToShop={hasShop ? page.addSelfShop : undefined}
            onAddToShop={page.changeAddSelfShop}
            onClose={page.changeShareModal}
          />
        )}
        {page.showImgShare && (
          <GoodsSharePoster
            {...{ goodsInfo, goodsInfos, goods, images, h5Url, logo, skuQrCode, shareType, pointsGoods }}
            onClose={page.changeImgShareModal}
          />
        )}
        {page.shareModalVisible && (
          <GoodsShareModal
            goodsInfo={goodsInfo}
            // If the sharer has no group of his own, the goods themselves are shared.
            shareType={shareType === ShareType.Groupon && !grouponNo ? ShareType.Mall : shareType}
            grouponNo={grouponNo}
            pointsGoodsId={pointsGoods && String(pointsGoods.pointsGoodsId)}
            pointsGoods={pointsGoods}
            addSelfShop={addsToShop}
            closeVisible={page.toggleShareModal}
          />
        )}
      </>
    );
  },
);
