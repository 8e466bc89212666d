import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { CompanyType } from '~/api/records/goods';
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse } from '~/api/records/membership';
import type { StoreDocument, StoreLevelVO } from '~/api/records/stores';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import { getDownloadUrl } from '~/tykit/biz/downloadUrl';
import { isShow } from '~/tykit/biz/goods/evaluateWebapi';
import { FindArea } from '~/tykit/biz/region/FindArea';

type State = {
  storeArchives: Partial<StoreDocument>;
  /** The mall shows reviews. */
  isShow: boolean;
  addressInfo: string;
  /** The customer's level at another company's store, and all levels of the store. */
  level?: StoreLevelVO;
  levelList: readonly (StoreLevelVO & Partial<CustomerLevelVO>)[];
  customerName: string;
  /** The customer's level in the mall, which also applies in the mall's own stores. */
  userInfo: Partial<CustomerLevelWithRightsByCustomerIdResponse>;
  growthValueIsOpen: boolean;
  /** The address of the opened paper, and whether it is still being loaded. */
  viewed?: string;
  isLoadingFlag: boolean;
  activeKey: 'members' | 'archives' | 'qualifications';
};

class StoreFileActor extends Actor<State> {
  defaultState(): State {
    return {
      storeArchives: {},
      isShow: false,
      addressInfo: '',
      level: undefined,
      levelList: [],
      customerName: '',
      userInfo: {},
      growthValueIsOpen: false,
      viewed: undefined,
      isLoadingFlag: false,
      activeKey: 'archives',
    };
  }
}

export class StoreFileStore extends Store<State> {
  /** The path of the last tapped paper. */
  #wanted = '';

  override bindActor() {
    return [new StoreFileActor()];
  }

  init = async (storeId: Id): Promise<ApiResponse> => {
    void isShow().then((isShow) => this.set({ isShow }));
    const answer = await ask('POST /store/storeDocument', { body: { storeId } });
    if (succeeded(answer)) {
      const { context: storeArchives } = answer;
      this.set({ storeArchives });
      void this.#loadAddress(storeArchives);
      void this.#loadRights(storeId, storeArchives.companyType === CompanyType.SELF_OPERATED);
    }
    return answer;
  };

  async #loadAddress({ provinceId, cityId, areaId, addressDetail = '' }: Partial<StoreDocument>): Promise<void> {
    const region = await FindArea.addressInfo(provinceId, cityId, areaId);
    this.set({ addressInfo: `${region.addressDetail}${addressDetail}` });
  }

  async #loadRights(storeId: Id, isOwn: boolean): Promise<void> {
    const growth = await ask('GET /growthValue/isOpen');
    if (!succeeded(growth) || !growth.context.open) return;
    this.set({
      growthValueIsOpen: true,
      customerName: (await storedLogin())?.customerDetail?.customerName ?? '',
    });
    if (isOwn) await this.#loadMallLevel();
    else await this.#loadStoreLevel(storeId);
  }
  async #loadStoreLevel(storeId: Id): Promise<void> {
    const [levels, ownLevel] = await Promise.all([
      ask('GET /store/level/list/:storeId', { storeId }),
      isLoginOrNotOpen() ? ask('GET /store/customer/level/:storeId', { storeId }) : undefined,
    ]);
    this.set({ levelList: levels.context ?? [], level: ownLevel?.context });
  }
  async #loadMallLevel(): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const [levels, ownLevel] = await Promise.all([
      ask('GET /customer/level/rightsList'),
      ask('GET /customer/level/rights'),
    ]);
    this.set({ levelList: levels.context?.customerLevelVOList ?? [], userInfo: ownLevel.context ?? {} });
  }

  switchTab = (activeKey: State['activeKey']): void => this.set({ activeKey });

  /** Opens a paper once its own download link has arrived. Links for papers that were tapped earlier are dropped. */
  view = async (path: string): Promise<void> => {
    this.#wanted = path;
    this.set({ viewed: undefined, isLoadingFlag: true });
    const viewed = await getDownloadUrl(path);
    if (this.#wanted !== path) return;
    this.set({ viewed, isLoadingFlag: false });
    if (!viewed) tip('获取下载链接失败');
  };
  closeView = (): void => this.set({ viewed: undefined });
}
