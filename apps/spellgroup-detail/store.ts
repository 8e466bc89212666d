import { ask } from '~/api/ask';
import type { GrouponDetail, GrouponDetailVO, GrouponInstanceWithCustomerInfoVO } from '~/api/records/promotions';
import { msg, tip } from '~/core/msg';
import { Actor } from '~/core/state/store';
import { storage } from '~/core/storage/storage';
import { inTime } from '~/core/util/inTime';
import { checkNavigate, isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { RESOLD } from '~/tykit/biz/statistics/pageViews';
import { TYkit } from '~/tykit/biz/TYkit';

/** The state that only goods with group purchases have. */
export type GroupState = {
  grouponDetails: GrouponDetailVO;
  /** Open groups that still need buyers. */
  grouponInsts: readonly GrouponInstanceWithCustomerInfoVO[];
  waitGroupModal: boolean;
};

class GroupActor extends Actor<GroupState> {
  defaultState(): GroupState {
    return { grouponDetails: {}, grouponInsts: [], waitGroupModal: false };
  }
}

const GROUPON = '101';

/** The state of an open page of goods with group purchases. */
export class GrouponGoodsDetailStore extends GoodsPageStore<GroupState> {
  override bindActor() {
    return [...super.bindActor(), new GroupActor()];
  }

  protected override askRecord(skuId: string) {
    return ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}groupon/goods-detail/spu/:skuId`, { skuId });
  }
  protected override holdsAllSkus(): boolean {
    return true;
  }
  protected override ownIn({ grouponDetails = {}, grouponInstanceList = [] }: GrouponDetail): Partial<GroupState> {
    return { grouponDetails, grouponInsts: grouponInstanceList };
  }

  protected override loadAround(record: PageRecord): void {
    super.loadAround(record);
    void this.showSuits();
    const { skuId, grouponDetails } = this.now;
    const marketingId = grouponDetails.grouponActivity?.grouponActivityId;
    this.reportView('SpellGroupDetail', [
      {
        skuId,
        shopId: this.shopId,
        marketingList: [
          { marketingId, marketingType: GROUPON },
          ...(record.distributionGoods ? [{ marketingId: skuId, marketingType: RESOLD }] : []),
        ],
      },
    ]);
  }

  /** Whether the buyer has an address for the delivery. He needs one before he opens or joins a group. */
  #hasAddress(): boolean {
    const { goods, defaultAddr } = this.now;
    if (defaultAddr === undefined || TYkit.isVirtualGoods(goods?.goodsType)) return true;
    const { deliveryAddress, addressInfo, addressDetail } = defaultAddr ?? {};
    if (deliveryAddress || addressInfo || addressDetail) return true;
    tip('请填写默认收货地址');
    return false;
  }

  override changeRetailSaleVisible = (showRetailSaleVisible: boolean): void => {
    void storage.setJson('confirmAddr', this.now.defaultAddr ?? {});
    this.choose({ showRetailSaleVisible });
  };
  /** Opens the chooser with which the buyer opens a group. After a login it opens by itself. */
  openGroup = (): void => {
    if (this.isSecondTap) return;
    if (!isLoginOrNotOpen()) return checkNavigate(() => this.changeRetailSaleVisible(true));
    if (!this.#hasAddress()) return;
    void this.getCouponIfNeed(this.now.skuId);
    this.changeRetailSaleVisible(true);
  };
  /** Opens the ordinary page of the goods. */
  buyAlone = async (): Promise<void> => {
    const { skuId } = this.now;
    await inTime(this.getCouponIfNeed(skuId));
    msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });
  };

  showGroup = (grouponNo = ''): void =>
    checkNavigate(() => msg.emit('router: goToNext', { routeName: 'GroupBuyDetail', grouponNo }));
  /** Opens a group. Joining another customer's group needs an address, viewing one's own doesn't. */
  joinGroup = async ({ grouponNo, customerId }: GrouponInstanceWithCustomerInfoVO): Promise<void> => {
    const isOwn = (await storedLogin())?.customerId === customerId;
    if (isLoginOrNotOpen() && !isOwn && !this.#hasAddress()) return;
    this.set({ waitGroupModal: false });
    this.showGroup(grouponNo);
  };
  toggleWaitGroupModal = (): void => this.set({ waitGroupModal: !this.now.waitGroupModal });
}
