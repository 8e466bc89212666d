import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { ask } from '~/api/ask';
import type { GoodsDisplayConfigGetResponse, ListedSku } from '~/api/records/discovery';
import { succeeded } from '~/core/request/answer';
import { Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { onReturn } from '~/tykit/page/onReturn';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { guestLines } from '../cart/guestCart';
import { commentConfig } from '../goods/evaluateWebapi';
import { askSetting, loadDisplayField, settingOf } from '../goods/settings';
import { nextSort, type SortName } from '../goods/sort';
import type { ListingState, Shade } from './state';

/** The operations that every list of goods has. `Own` is the additional state of one screen. */
export class ListingStore<Own = object> extends Store<ListingState & Own> {
  /** Sets values of the state that all lists have in common. */
  protected setCommon = (values: Partial<ListingState>): void => this.set(values as Partial<ListingState & Own>);

  /**
   * Calls `enter` when the buyer comes to the list or back to it. After a login over the list, the prices are those of
   * that customer. Returns the function that stops this.
   */
  onEnter = (navigation: ContextType<typeof NavigationContext>, enter: () => unknown): (() => void) => {
    enter();
    return onReturn(navigation, ({ isAnother }) => {
      if (isAnother) this.changeCustomer();
      return enter();
    });
  };

  /**
   * Loads the mall's display settings and the details that the rows show, and passes the settings to `take`. If they
   * take too long, the list starts in its usual form, and changes when the answer arrives.
   */
  protected async layOut(take: (display: GoodsDisplayConfigGetResponse) => void): Promise<void> {
    const load = async () => {
      const [answer] = await Promise.all([askSetting('GET /config/goodsDisplayDefault'), this.initDisplayField()]);
      if (succeeded(answer)) take(answer.context);
    };
    await inTime(load());
    this.setCommon({ initialEnd: true });
  }
  initDisplayField = async (): Promise<void> => this.setCommon({ displayField: await loadDisplayField() });

  setDtoListParam = async (): Promise<void> => this.setCommon({ dtoListParam: await guestLines() });
  /** After a login or logout over the list: reloads it with that customer's prices. */
  changeCustomer = (): void => this.setCommon({ isCustomer: isLoginOrNotOpen() });

  basicRules = async (): Promise<void> => {
    const rules = await commentConfig();
    if (rules) this.setCommon({ isShow: Boolean(rules.evaluate) });
  };
  /** Loads the navigation menu: for lists (1), or for another kind of page. */
  getMenuList = async (usePageType = 1): Promise<void> => {
    const menu = await settingOf('GET /hoverNavMobile/:usePageType', { usePageType });
    if (menu) this.setCommon({ menuList: menu.hoverNavMobileVO?.navItems ?? [] });
  };
  getDistribute = async (): Promise<void> => {
    const { context } = await ask('GET /distribute/setting-invitor');
    const setting = context?.distributionSettingSimVO;
    if (setting) this.setCommon({ shopOpenFlag: setting.shopOpenFlag ?? 0 });
  };

  isSkeletonShow = (isLoading: boolean): void => this.setCommon({ loadingStatus: isLoading });
  isSkeletonShowLoading = (isLoading: boolean): void => this.setCommon({ isFirstLoading: isLoading });
  changeLayout = (): void => this.setCommon({ listView: !this.state().get('listView') });
  handClick = (isOpen: boolean): void => this.setCommon({ isMenuBoxFlag: isOpen });

  openShade = (name: Shade): void => this.setCommon({ tabName: name });
  closeShade = (): void => this.setCommon({ tabName: '' });
  /** A second tap on the same button closes its panel. */
  toggleShade = (name: Shade): void =>
    this.state().get('tabName') === name ? this.closeShade() : this.openShade(name);

  setSort = (type: SortName): void =>
    this.setCommon({ sortType: nextSort(this.state().get('sortType'), type), tabName: '' });

  /** Whether there are shops to add goods to is only requested when somebody shares, as few buyers do. */
  share = (sku: ListedSku): void => {
    void this.getDistribute();
    this.setCommon({ checkedSku: sku });
  };
  endSharing = (): void => this.setCommon({ checkedSku: undefined });
}
