import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { Recommendation } from '~/api/records/recommendations';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { Actor, Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { type IsLate, Runs } from '~/core/util/runs';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { askCategories, type Category } from '~/tykit/biz/goods/categories';
import { clickRecommendation, getRecommendation } from '~/tykit/biz/recommend/webapi';
import { checkRecommendAuth } from '~/tykit/biz/statistics/services';

/** Identifies the category screen in recommendation requests. */
const PLACE = '9';

type State = {
  /** The first-level entries with their subcategories; absent until they have been loaded. */
  cateList?: readonly Category[];
  /** The position of the chosen entry; -1 while none is chosen. */
  index: number;
  /** Identifies the last recommendation in the reports of clicks. */
  recommendConfig?: Recommendation['recommendPositionConfigurationVO'];
  /** The user has pulled the panel down, and it is being loaded. */
  refreshing: boolean;
  isLoading: boolean;
};

/** "content" loads the recommended categories and brands, since they are on show; "menu" only adds the entry. */
type Kind = 'menu' | 'content';

/** The id of the recommendation entry, which stands before the categories. */
const RECOMMENDED = -1;
export const isRecommended = (entry?: Category): boolean => entry?.cateId === RECOMMENDED;

/** Milliseconds for which loaded categories are reused: the buyer presses the tab again and again. */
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
}

export class CategoryStore extends Store<State> {
  /** Drops changes of the first level that a later one has overtaken. */
  readonly #changes = new Runs();
  /** The last answer, or the request under way, with the login that it belongs to. */
  #loaded?: { time: number; token: string; answer: Promise<ApiResponse> };

  override bindActor() {
    return [new CategoryActor()];
  }

  /**
   * Loads the categories, unless they are fresh. The first time `cateId`, of any level, says which to choose; later the
   * choice is kept.
   */
  init = async (cateId?: Id): Promise<ApiResponse> => {
    const { time, token, answer } = this.#loaded ?? { time: 0 };
    return answer && token === session.token && Date.now() - time < FRESH ? answer : this.#load(cateId);
  };

  /** Loads the categories anew after the panel was pulled down. */
  refreshInit = async (): Promise<void> => {
    this.set({ refreshing: true });
    const answer = await this.#load();
    if (!succeeded(answer)) tipFailure(answer, '网络错误');
    this.set({ refreshing: false });
  };

  async #load(cateId?: Id): Promise<ApiResponse> {
    const loading = this.#take(cateId);
    this.#loaded = { time: Date.now(), token: session.token, answer: loading };
    const answer = await loading;
    if (!succeeded(answer)) this.#loaded = undefined;
    return answer;
  }

  async #take(cateId?: Id): Promise<ApiResponse> {
    const answer = await askCategories();
    if (!succeeded(answer)) return answer;
    const { context: tree } = answer;
    const { cateList, index } = this.state().toObject();
    if (cateList) {
      const kind = isRecommended(cateList[index]) ? 'content' : 'menu';
      await this._initOtherHandle([...cateList.filter(isRecommended), ...tree], kind, index);
    } else {
      const position = positionOf(tree, cateId);
      await (position < 0 ? this._initOtherHandle(tree, 'content') : this._initOtherHandle(tree, 'menu', position));
    }
    return answer;
  }

  /** Shows these first-level entries. `index` is the wanted position; without it, the first entry is chosen. */
  _initOtherHandle = async (list: readonly Category[], kind: Kind, index?: number): Promise<void> => {
    const isLate = this.#changes.begin();
    this.set({ isLoading: true, ...(index !== undefined && { index }) });
    const adding = this._addRecommendMenu(list, kind, index);
    const menu = await inTime(adding);
    if (isLate()) return;
    this.set({ cateList: list, index: Math.max(index ?? firstPosition(), 0), ...menu, isLoading: false });
    if (!menu) void this.#takeLate(list, adding, isLate);
  };

  /** Adds a recommendation entry that comes late. The entry that the buyer looks at stays chosen. */
  async #takeLate(list: readonly Category[], adding: Promise<Pick<State, 'cateList'>>, isLate: IsLate): Promise<void> {
    const { cateList = [] } = await adding;
    const index = this.state().get('index') + cateList.length - list.length;
    if (!isLate()) this.set({ cateList, index: Math.max(index, 0) });
  }

  /** Puts the recommendation entry in front, or takes it away, and moves the position with it. */
  _addRecommendMenu = async (
    list: readonly Category[],
    kind: Kind,
    position = firstPosition(),
  ): Promise<Pick<State, 'cateList' | 'index'>> => {
    const categories = list.filter((entry) => !isRecommended(entry));
    const hadEntry = categories.length < list.length;
    const asBefore = { cateList: list, index: Math.max(position, 0) };
    const without = { cateList: categories, index: Math.max(hadEntry ? position - 1 : position, 0) };

    if (!isLoginOrNotOpen() || !(await checkRecommendAuth())) return without;
    const status = await ask('GET /intelligent-recommendation/queryOpenStatus');
    if (!succeeded(status)) return asBefore;
    if (!status.context.isOpen) return without;
    const entry = await this._getRecommendCatesOrBrands(kind);
    if (!entry) return asBefore;
    return {
      cateList: [{ ...entry, cateName: status.context.title || '为你推荐' }, ...categories],
      index: hadEntry ? asBefore.index : position + 1,
    };
  };

  /** The recommendation entry; absent when it could not be loaded. */
  _getRecommendCatesOrBrands = async (kind: Kind): Promise<Category | undefined> => {
    if (kind === 'menu') return recommendationEntry();
    const answer = await getRecommendation({ type: PLACE, recommendType: 1 });
    if (!succeeded(answer)) return undefined;
    this.set({ recommendConfig: answer.context.recommendPositionConfigurationVO });
    return recommendationEntry(answer.context);
  };

  /** Reports a click on a recommendation. Brands have no category id. */
  _clickCates = async ({ cateId }: Category): Promise<void> => {
    if (!(await checkRecommendAuth())) return;
    const recommendType = this.state().get('recommendConfig')?.tacticsType;
    await clickRecommendation({ cateId, recommendType, type: PLACE });
  };
}

const recommendationEntry = (recommendation?: Recommendation): Category => ({
  cateId: RECOMMENDED,
  goodsCateList: [
    { cateId: 1, cateName: '推荐分类', goodsCateList: recommendation?.goodsCateVOList ?? [] },
    { brandId: 2, brandName: '推荐品牌', goodsCateList: recommendation?.goodsBrandVOList ?? [] },
  ],
});

const positionOf = (list: readonly Category[], cateId?: Id) => list.findIndex((entry) => holds(entry, cateId));

/** Ids come as numbers from the server and as texts from links. */
function holds(entry: Category, cateId?: Id): boolean {
  if (cateId === undefined) return false;
  return isSameId(entry.cateId, cateId) || Boolean(entry.goodsCateList?.some((child) => holds(child, cateId)));
}
