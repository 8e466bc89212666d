import type { MapOf } from 'immutable';
import type { Id } from '../../api/records/common';
import { tip } from '../../core/msg';
import { NETWORK_FAILURE, succeeded } from '../../core/request/answer';
import { session } from '../../core/session';
import { Action, Actor, Store } from '../../core/state/store';
import { parseJson } from '../../core/util/text';
import { isLoginOrNotOpen } from '../../tykit/biz/account/loggedIn';
import { checkRecommendAuth } from '../../tykit/biz/statistics/services';
import { type Category, type CategoryRecommendation, categoryWebapi } from './webapi';

type State = {
  /** The first level, each entry with what is below it; absent until it has been loaded. */
  cateList?: Category[];
  /** The position of the chosen entry; -1 while none is. */
  index: number;
  /** Of the last recommendation; reports of clicks name it. */
  recommendConfig?: CategoryRecommendation['recommendPositionConfigurationVO'];
  /** The user has pulled the panel down. */
  refreshing: boolean;
  isLoading: boolean;
};

/** "content": somebody looks at the recommendation entry, so it is fetched with what is in it. */
type Kind = 'menu' | 'content';

/** The id of the recommendation entry, which stands before the categories. */
const RECOMMENDED = -1;
export const isRecommended = (entry?: Category): boolean => entry?.cateId === RECOMMENDED;

/** How long categories need not be loaded again: the tab is pressed each time that one comes back to it. */
const FRESH = 60_000;

const firstPosition = () => (isLoginOrNotOpen() ? -1 : 0);

class CategoryActor extends Actor<State> {
  defaultState() {
    return {
      cateList: undefined,
      index: firstPosition(),
      recommendConfig: undefined,
      refreshing: false,
      isLoading: false,
    };
  }

  @Action('cateActor:all')
  changeCateActor(state: MapOf<State>, changes: Partial<State>) {
    return state.merge(changes);
  }
}

export class CategoryStore extends Store<State> {
  /** Counts the changes of the first level: answers to earlier ones come too late. */
  #turn = 0;
  /** The last load, unless it failed, and who was logged in. */
  #loaded?: { time: number; token: string };

  override bindActor() {
    return [new CategoryActor()];
  }

  #change = (changes: Partial<State>): void => this.dispatch('cateActor:all', changes);

  /** Loads the categories. The first time `cateId`, of any level, says which to choose; later the choice is kept. */
  init = async (cateId?: Id): Promise<void> => {
    this.#change({ isLoading: true });
    this.#loaded = { time: Date.now(), token: session.token };
    const answer = await categoryWebapi.getAllCates().catch(() => undefined);
    const tree = answer && succeeded(answer) && parseJson<Category[]>(answer.context || '[]');
    if (!Array.isArray(tree)) {
      this.#loaded = undefined;
      if (this.state().get('refreshing')) tip(NETWORK_FAILURE.message);
      return this.#change({ isLoading: false, refreshing: false });
    }
    const shown = tree.filter(({ isDefault }) => String(isDefault) === '0');

    const { cateList, index } = this.state().toObject() as State;
    if (!cateList) {
      const position = positionOf(shown, cateId);
      return position < 0 ? this._initOtherHandle(shown, 'content') : this._initOtherHandle(shown, 'menu', position);
    }
    const kind = isRecommended(cateList[index]) ? 'content' : 'menu';
    return this._initOtherHandle([...cateList.filter(isRecommended), ...shown], kind, index);
  };

  /** The tab was pressed. */
  renew = async (cateId?: Id): Promise<void> => {
    const { time, token } = this.#loaded ?? { time: 0 };
    if (token !== session.token || Date.now() - time > FRESH) await this.init(cateId);
  };

  refreshInit = (): Promise<void> => {
    this.#change({ refreshing: true });
    return this.init();
  };

  /** Shows a first level. `index` is the position asked for; without one, the first entry is chosen. */
  _initOtherHandle = async (list: Category[], kind: Kind, index?: number): Promise<void> => {
    const turn = ++this.#turn;
    this.#change({ isLoading: true, ...(index !== undefined && { index }) });
    const menu = await this._addRecommendMenu(list, kind, index);
    if (turn !== this.#turn) return;
    this.#change({ cateList: menu.list, index: menu.index, isLoading: false, refreshing: false });
  };

  /** Puts the recommendation entry in front, or takes it away, and moves the position with it. */
  _addRecommendMenu = async (
    list: Category[],
    kind: Kind,
    position = firstPosition(),
  ): Promise<{ list: Category[]; index: number }> => {
    const categories = list.filter((entry) => !isRecommended(entry));
    const hadEntry = categories.length < list.length;
    const asBefore = { list, index: Math.max(position, 0) };
    const without = { list: categories, index: Math.max(hadEntry ? position - 1 : position, 0) };

    if (!isLoginOrNotOpen() || !(await checkRecommendAuth())) return without;
    const status = await categoryWebapi.queryOpenStatus().catch(() => undefined);
    if (!status || !succeeded(status)) return asBefore;
    if (!status.context?.isOpen) return without;
    const entry = await this._getRecommendCatesOrBrands(kind);
    if (!entry) return asBefore;
    return {
      list: [{ ...entry, cateName: status.context.title || '为你推荐' }, ...categories],
      index: hadEntry ? asBefore.index : position + 1,
    };
  };

  /** The recommendation entry; absent when it could not be loaded. */
  _getRecommendCatesOrBrands = async (kind: Kind): Promise<Category | undefined> => {
    if (kind === 'menu') return recommendationEntry();
    const answer = await categoryWebapi.getRecommendation().catch(() => undefined);
    if (!answer || !succeeded(answer)) return undefined;
    this.#change({ recommendConfig: answer.context?.recommendPositionConfigurationVO });
    return recommendationEntry(answer.context);
  };

  /** Reports that a recommendation was followed. A brand has no category id. */
  _clickCates = async ({ cateId }: Category): Promise<void> => {
    if (!(await checkRecommendAuth())) return;
    const recommendType = this.state().get('recommendConfig')?.tacticsType;
    await categoryWebapi.clickCates({ cateId, recommendType }).catch(() => undefined);
  };
}

const recommendationEntry = (found?: CategoryRecommendation | null): Category => ({
  cateId: RECOMMENDED,
  goodsCateList: [
    { cateId: 1, cateName: '推荐分类', goodsCateList: found?.goodsCateVOList ?? [] },
    { brandId: 2, brandName: '推荐品牌', goodsCateList: found?.goodsBrandVOList ?? [] },
  ],
});

const positionOf = (list: Category[], cateId?: Id) => list.findIndex((entry) => holds(entry, cateId));

/** Ids come as numbers from the server and as texts from links. */
function holds(entry: Category, wanted?: Id): boolean {
  if (wanted === undefined) return false;
  return String(entry.cateId) === String(wanted) || Boolean(entry.goodsCateList?.some((child) => holds(child, wanted)));
}
