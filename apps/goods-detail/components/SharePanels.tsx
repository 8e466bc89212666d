import * as Clipboard from 'expo-clipboard';
import { tip } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { GoodsSharePoster, goodsLink } from '../../../tykit/biz/goods/detail/GoodsSharePoster';
import { ShareMenu } from '../../../tykit/biz/goods/ShareMenu';
import { getMarketing, MarketingTypeEnum } from '../../../tykit/biz/price/marketing';
import { GoodsShareModal } from '../../../tykit/biz/share/GoodsShareModal';
import { addToOwnShop, ShareType } from '../../../tykit/biz/share/goodsShare';
import { suffixForShare, wechatShare } from '../../../tykit/biz/share/wechatShare';
import type { GoodsDetailStore } from '../store';

/** Shares the goods: as a link, or as a poster. Distributors are told what they earn by it. */
export const SharePanels = Relax<GoodsDetailStore>()(
  {
    goodsInfo: 'goodsInfo',
    goodsInfos: 'goodsInfos',
    goods: 'goods',
    images: 'images',
    pointsGoods: 'pointsGoods',
    pointsGoodsId: 'pointsGoodsId',
    h5Url: 'h5Url',
    logo: 'logo',
    skuQrCode: 'skuQrCode',
    isDistributor: 'isDistributor',
    shopOpenFlag: 'shopOpenFlag',
    addSelfShop: 'addSelfShop',
    showShare: 'showShare',
    showImgShare: 'showImgShare',
    shareModalVisible: 'shareModalVisible',
    changeShareModal: noop,
    changeImgShareModal: noop,
    toggleShareModal: noop,
    changeAddSelfShop: noop,
  },
  ({ relaxProps }) => {
    const { goodsInfo, goodsInfos, goods, images, pointsGoods, pointsGoodsId, h5Url, logo, skuQrCode, ...page } =
      relaxProps;
    if (!goodsInfo) return null;
    const label = getMarketing(goodsInfo.marketingPluginLabels, MarketingTypeEnum.Distribution);
    const earning = page.isDistributor && label ? (label.pluginPrice ?? 0) : undefined;
    const hasShop = earning !== undefined && page.shopOpenFlag > 0;
    /** Nothing is added to a shop that the user was not asked about. */
    const addsToShop = hasShop && page.addSelfShop;
    const shareType = pointsGoodsId ? ShareType.Goods : ShareType.Mall;

    const link = {
      url: `${goodsLink(h5Url, goodsInfo.goodsInfoId)}${pointsGoodsId ? `?pointsGoodsId=${pointsGoodsId}` : ''}`,
      title: goodsInfo.goodsInfoName ?? '',
      description: goods?.goodsSubtitle || '发现一件好物，推荐给你',
      imgUrl: suffixForShare(goodsInfo.goodsInfoImg ?? images[0] ?? ''),
    };
    const withLink = (share: () => unknown) => () => {
      page.changeShareModal();
      if (!h5Url) return tip('功能不可用');
      if (addsToShop) void addToOwnShop(goodsInfo);
      void share();
    };
    const copy = async () => {
      await Clipboard.setStringAsync(link.url);
      tip('链接已复制');
    };
    return (
      <>
        {page.showShare && (
          <ShareMenu
            earning={earning}
            ways={[
              { name: '微信好友', icon: 'chat', run: withLink(() => wechatShare.shareToFriends(link)) },
              { name: '朋友圈', icon: 'moments', run: withLink(() => wechatShare.shareToMoments(link)) },
              { name: '复制链接', icon: 'copy', run: withLink(copy) },
              {
                name: '图文分享',
                icon: 'photo',
                run: earning === undefined ? page.changeImgShareModal : page.toggleShareModal,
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
            shareType={shareType}
            pointsGoodsId={pointsGoodsId || undefined}
            pointsGoods={pointsGoods}
            addSelfShop={addsToShop}
            closeVisible={page.toggleShareModal}
          />
        )}
      </>
    );
  },
);
