import { ask } from '~/api/ask';
import type { GrouponDetail, GrouponDetailVO, GrouponInstanceWithCustomerInfoVO } from '~/api/records/promotions';
import { msg, tip } from '~/core/msg';
import { Actor } from '~/core/state/store';
import { storage } from '~/core/storage/storage';
import { checkNavigate, isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { TYkit } from '~/tykit/biz/TYkit';

/** What only goods have that are bought in groups. */
export type GroupState = {
  grouponDetails: GrouponDetailVO;
  /** Groups that wait for more buyers. */
  grouponInsts: readonly GrouponInstanceWithCustomerInfoVO[];
  waitGroupModal: boolean;
};

class GroupActor extends Actor<GroupState> {
  defaultState(): GroupState {
    return { grouponDetails: {}, grouponInsts: [], waitGroupModal: false };
  }
}

const GROUPON = '101';
const RESOLD = '104';

/** The state of an open page of goods that are bought in groups. */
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
    void this.takeSuits();
    const { skuId, goods, grouponDetails } = this.now;
    const marketingId = grouponDetails.grouponActivity?.grouponActivityId;
    this.reportView('SpellGroupDetail', [
      {
        skuId,
        shopId: goods?.companyInfoId === undefined ? undefined : Number(goods.companyInfoId),
        marketingList: [
          { marketingId, marketingType: GROUPON },
          ...(record.distributionGoods ? [{ marketingId: skuId, marketingType: RESOLD }] : []),
        ],
      },
    ]);
  }

  /** Goods are sent to an address; there has to be one before others count on the buyer. */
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
  /** Opens the chooser, in which the buyer opens a group. Who logs in for it need not press again. */
  openGroup = (): void => {
    if (this.isSecondTap) return;
    if (!isLoginOrNotOpen()) return checkNavigate(() => this.changeRetailSaleVisible(true));
    if (!this.#hasAddress()) return;
    void this.getCouponIfNeed(this.now.skuId);
    this.changeRetailSaleVisible(true);
  };
  /** The goods by themselves, on their ordinary page. */
  buyAlone = async (): Promise<void> => {
    const { skuId } = this.now;
    await this.getCouponIfNeed(skuId);
    msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });
  };

  showGroup = (grouponNo = ''): void =>
    checkNavigate(() => msg.emit('router: goToNext', { routeName: 'GroupBuyDetail', grouponNo }));
  /** Another customer's group, or the buyer's own. */
  joinGroup = async ({ grouponNo, customerId }: GrouponInstanceWithCustomerInfoVO): Promise<void> => {
    const isOwn = (await storedLogin())?.customerId === customerId;
    if (isLoginOrNotOpen() && !isOwn && !this.#hasAddress()) return;
    this.set({ waitGroupModal: false });
    this.showGroup(grouponNo);
  };
  toggleWaitGroupModal = (): void => this.set({ waitGroupModal: !this.now.waitGroupModal });
}
