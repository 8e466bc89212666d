import { noop, Relax } from '../../../core/state/store';
import { ShareMenu } from '../../../tykit/goods/ShareMenu';
import { isDistributor } from '../../../tykit/login';
import { GoodsShareModal } from '../../../tykit/share/GoodsShareModal';
import { ShareType } from '../../../tykit/share/goodsShare';
import type { GoodsListStore } from '../store';

/** How a distributor shares goods of the list. */
export const GoodsListShareMenu = Relax<GoodsListStore>()(
  {
    showShare: 'showShare',
    checkedSku: 'checkedSku',
    addSelfShop: 'addSelfShop',
    shopOpenFlag: 'shopOpenFlag',
    shareModalVisible: 'shareModalVisible',
    changeShowShare: noop,
    changeAddSelfShop: noop,
    toggleShareModal: noop,
  },
  ({ relaxProps: { showShare, checkedSku, shareModalVisible, changeShowShare, toggleShareModal, ...props } }) => {
    // Nothing is added to a shop that the buyer was not asked about.
    const addsToShop = props.shopOpenFlag > 0 ? props.addSelfShop : undefined;
    const share = () => {
      changeShowShare();
      if (isDistributor()) toggleShareModal();
    };
    return (
      <>
        {showShare && (
          <ShareMenu
            goods={checkedSku}
            addsToShop={addsToShop}
            onAddToShop={props.changeAddSelfShop}
            onShare={share}
            onClose={changeShowShare}
          />
        )}
        {checkedSku && shareModalVisible && (
          <GoodsShareModal
            goodsInfo={checkedSku}
            shareType={ShareType.Mall}
            addSelfShop={addsToShop}
            closeVisible={toggleShareModal}
          />
        )}
      </>
    );
  },
);
