import { Keyboard } from 'react-native';
import { ask } from '~/api/ask';
import type { AssociationalWord, HotWord } from '~/api/records/search';
import { hooks } from '~/core/hooks';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { pause } from '~/core/util/pause';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { fetchPresetKeyword } from '~/tykit/biz/search/presetKeyword';
import type { InputHandle } from '~/tykit/Text';
import { hasWords, kindOf, kinds, type SearchKind } from './kinds';

type State = {
  /** The search history of the present kind. Undefined while loading, null after a failure; `hotHistory` likewise. */
  searchHistory?: readonly string[] | null;
  hotHistory?: readonly HotWord[] | null;
  /** The text in the field. */
  text: string;
  /** The search words: the text without surrounding blanks. */
  queryString: string;
  key: SearchKind;
  /** The preset word, which an empty field searches for. */
  preKeywords: string;
  associationalWordList?: readonly AssociationalWord[];
  input?: InputHandle | null;
};

class SearchActor extends Actor<State> {
  defaultState(): State {
    return {
      searchHistory: undefined,
      hotHistory: undefined,
      text: '',
      queryString: '',
      key: 'goods',
      preKeywords: '',
      associationalWordList: undefined,
      input: undefined,
    };
  }
}

/** Milliseconds. The keyboard closes before the kind of search changes. */
const KEYBOARD_GONE = 200;
const KIND_CHANGED = 300;
/** Milliseconds to read a spoken text before it is searched for. */
const TEXT_READ = 500;

export class SearchStore extends Store<State> {
  #isClosed = false;
  /** The latest text for which suggestions were requested. */
  #typed = '';
  /** The loaded history lacks a newer search. */
  #isHistoryOld = false;

  override bindActor() {
    return [new SearchActor()];
  }

  async #later(wait: number, run: () => void): Promise<void> {
    await pause(wait);
    if (!this.#isClosed) run();
  }
  /** Ends delayed work when the screen closes. */
  close = (): void => {
    this.#isClosed = true;
  };

  saveInput = (input: InputHandle | null): void => this.set({ input });

  init = (key?: string): void => {
    const kind = kindOf(key);
    this.set({ key: kind });
    if (hasWords(kind)) {
      void this.getHistory();
      void this.getHotSearchList();
    }
    if (kind !== 'distribute' && kind !== 'distributeGoods') void this.setPrewords();
  };

  getHistory = async (): Promise<void> => {
    const kind = this.state().get('key');
    if (!isLoginOrNotOpen()) return this.set({ searchHistory: [] });
    this.#isHistoryOld = false;
    const answer = await ask(`GET ${kinds[kind].history}`);
    if (kind !== this.state().get('key')) return;
    if (!succeeded(answer)) return this.set({ searchHistory: this.state().get('searchHistory') ?? null });
    this.set({ searchHistory: kind === 'distributeGoods' ? answer.context : answer.context.toReversed() });
  };

  /** Loads an outdated or failed history again when the screen comes back to the front. */
  renewHistory = (): void => {
    if (this.#isHistoryOld || this.state().get('searchHistory') === null) void this.getHistory();
    if (this.state().get('hotHistory') === null) void this.getHotSearchList();
  };

  addHistory = async (keyword: string): Promise<void> => {
    if (!isLoginOrNotOpen()) return;
    const kind = this.state().get('key');
    this.#isHistoryOld = hasWords(kind);
    await ask(`POST ${kinds[kind].history}`, { body: { keyword } });
  };

  clearHistory = async (): Promise<void> => {
    const kind = this.state().get('key');
    if (!isLoginOrNotOpen()) return;
    const answer = await ask(`DELETE ${kinds[kind].history}`);
    if (succeeded(answer) && kind === this.state().get('key')) this.set({ searchHistory: [] });
  };

  getHotSearchList = async (): Promise<void> => {
    const answer = await ask('POST /popular_search_terms/list');
    if (!succeeded(answer)) return this.set({ hotHistory: null });
    const words = answer.context.popularSearchTermsVO ?? [];
    this.set({ hotHistory: words.filter(({ popularSearchKeyword }) => popularSearchKeyword) });
  };

  setPrewords = async (): Promise<void> => {
    const preKeywords = await fetchPresetKeyword();
    if (preKeywords !== undefined) this.set({ preKeywords });
  };

  /** Takes over the typed text. */
  write = (text: string): void => {
    this.set({ text, queryString: text.trim() });
    void this.getAssociationalWord(text);
  };

  getAssociationalWord = async (text: string): Promise<void> => {
    this.#typed = text;
    if (!text.trim()) return this.set({ associationalWordList: undefined });
    const answer = await ask('POST /search_associational_word/like_associational_word', {
      body: { associationalWord: text },
    });
    if (!succeeded(answer) || text !== this.#typed) return;
    const words = answer.context.associationLongTailLikeWordList ?? [];
    const isFirst = ({ associationalWord: text }: AssociationalWord, at: number) =>
      text && words.findIndex(({ associationalWord }) => associationalWord === text) === at;
    this.set({ associationalWordList: words.filter(isFirst) });
  };

  /** Searches for a word that was tapped. */
  search = (word: string): void => {
    this.write(word);
    this.goSearch();
  };

  /** Opens the results for the text, or for the preset word if the text is empty. */
  goSearch = (params?: object): void => {
    Keyboard.dismiss();
    const key = this.state().get('key');
    const { routeName, showGoBack, ignoresPreset } = kinds[key];
    const queryString = this.state().get('queryString') || (ignoresPreset ? '' : this.state().get('preKeywords'));
    if (queryString) void this.addHistory(queryString);
    const more = hooks.o2oGoNextParam(params);
    // The search bar of the results leads back here by these parameters. Searches for goods have no `key`.
    msg.emit('router: setParams', { queryString, key: key === 'goods' ? undefined : key });
    msg.emit('router: goToNext', { routeName, queryString, showGoBack, ...more });
  };

  speechSearch = (text: string): void => {
    this.write(text);
    void this.#later(TEXT_READ, () => this.goSearch());
  };

  tabActive = (kind: SearchKind): void => {
    this.state().get('input')?.blur();
    void this.#later(KEYBOARD_GONE, () => this.enter(kind));
  };

  /** Switches to another kind of search, with an empty field. */
  enter = (kind: SearchKind): void => {
    this.#typed = '';
    this.set({ key: kind, searchHistory: undefined, text: '', queryString: '', associationalWordList: undefined });
    void this.getHistory();
  };

  searchStores = (word: string): void => {
    this.tabActive('supplier');
    void this.#later(KIND_CHANGED, () => this.search(word));
  };
}
