import { Keyboard } from 'react-native';
import { hooks } from '../../core/hooks';
import { msg } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Actor, Store } from '../../core/state/store';
import { isLoginOrNotOpen } from '../../tykit/biz/account/loggedIn';
import { fetchPresetKeyword } from '../../tykit/biz/search/presetKeyword';
import type { InputHandle } from '../../tykit/Text';
import { hasWords, kinds, type SearchKind } from './kinds';
import { type AssociationalWord, type HotWord, searchWebapi } from './webapi';

type State = {
  /** What was searched for, of the present kind; absent until it is known. */
  searchHistory?: string[];
  hotHistory?: HotWord[];
  /** What stands in the field. */
  text: string;
  /** What is searched for: the text without the blanks around it. */
  queryString: string;
  key: SearchKind;
  /** Searched for when the field is empty. */
  preKeywords: string;
  associationalWordList?: AssociationalWord[];
  input?: InputHandle | null;
};

class SearchActor extends Actor<State> {
  defaultState() {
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
  override sets = {
    'search:history': 'searchHistory',
    'search:hot': 'hotHistory',
    'search:text': 'text',
    'search:queryString': 'queryString',
    'tab:history': 'key',
    'searcher:setPre': 'preKeywords',
    'searcher:associationalWordList': 'associationalWordList',
    'search:input': 'input',
  } as const;
}

/** The keyboard goes first, then the kind changes. */
const KEYBOARD_GONE = 200;
const KIND_CHANGED = 300;
/** A spoken text can be read before it is searched for. */
const TEXT_READ = 500;

export class SearchStore extends Store<State> {
  #delays: ReturnType<typeof setTimeout>[] = [];
  /** The latest text that words were asked for. */
  #typed = '';
  /** Something was searched for after the history had been loaded. */
  #isHistoryOld = false;

  override bindActor() {
    return [new SearchActor()];
  }

  #later(wait: number, run: () => void): void {
    this.#delays.push(setTimeout(run, wait));
  }
  /** The screen closes: what was put off does not happen any more. */
  close = (): void => this.#delays.forEach(clearTimeout);

  saveInput = (input: InputHandle | null): void => this.dispatch('search:input', input);

  init = (kind: SearchKind = 'goods'): void => {
    this.dispatch('tab:history', kind);
    if (hasWords(kind)) {
      void this.getHistory();
      void this.getHotSearchList();
    }
    if (kind !== 'distribute' && kind !== 'distributeGoods') void this.setPrewords();
  };

  getHistory = async (): Promise<void> => {
    const kind = this.state().get('key');
    if (!isLoginOrNotOpen()) return this.dispatch('search:history', []);
    this.#isHistoryOld = false;
    const answer = await searchWebapi.getHistory(kind).catch(() => undefined);
    if (!answer || !succeeded(answer) || kind !== this.state().get('key')) return;
    const words = answer.context ?? [];
    this.dispatch('search:history', kind === 'distributeGoods' ? words : words.reverse());
  };

  /** The screen is in front again. */
  renewHistory = (): void => {
    if (this.#isHistoryOld) void this.getHistory();
  };

  addHistory = async (word: string): Promise<void> => {
    if (!isLoginOrNotOpen()) return;
    this.#isHistoryOld = hasWords(this.state().get('key'));
    await searchWebapi.addHistory(this.state().get('key'), word).catch(() => undefined);
  };

  clearHistory = async (): Promise<void> => {
    const kind = this.state().get('key');
    if (!isLoginOrNotOpen()) return;
    const answer = await searchWebapi.clearHistory(kind).catch(() => undefined);
    if (answer && succeeded(answer) && kind === this.state().get('key')) this.dispatch('search:history', []);
  };

  getHotSearchList = async (): Promise<void> => {
    const answer = await searchWebapi.getHotSearchList().catch(() => undefined);
    const words = answer?.context?.popularSearchTermsVO;
    if (words) this.dispatch('search:hot', words);
  };

  setPrewords = async (): Promise<void> => {
    const keyword = await fetchPresetKeyword();
    if (keyword !== undefined) this.dispatch('searcher:setPre', keyword);
  };

  /** Typing. */
  write = (text: string): void => {
    this.dispatch('search:text', text);
    void this.getAssociationalWord(text);
    this.dispatch('search:queryString', text.trim());
  };

  getAssociationalWord = async (text: string): Promise<void> => {
    this.#typed = text;
    if (!text.trim()) return this.dispatch('searcher:associationalWordList');
    const answer = await searchWebapi.likeAssociationalWord(text).catch(() => undefined);
    const words = answer?.context?.associationLongTailLikeWordList;
    if (!words || text !== this.#typed) return;
    const isFirst = (word: AssociationalWord, at: number) =>
      words.findIndex(({ associationalWord }) => associationalWord === word.associationalWord) === at;
    this.dispatch('searcher:associationalWordList', words.filter(isFirst));
  };

  /** Searches for a word that was chosen instead of typed. */
  search = (word: string): void => {
    this.write(word);
    this.goSearch();
  };

  /** Opens what is found for the text, or for the preset word when there is none. */
  goSearch = (params?: object): void => {
    Keyboard.dismiss();
    const { routeName, showGoBack, ignoresPreset } = kinds[this.state().get('key')];
    const queryString = this.state().get('queryString') || (ignoresPreset ? '' : this.state().get('preKeywords'));
    if (queryString) void this.addHistory(queryString);
    const more = hooks.o2oGoNextParam?.(params) as object | null;
    // A list whose search bar is pressed comes back here by its words.
    msg.emit('router: setParams', { queryString });
    msg.emit('router: goToNext', { routeName, queryString, showGoBack, ...more });
  };

  speechSearch = (text: string): void => {
    this.write(text);
    this.#later(TEXT_READ, () => this.goSearch());
  };

  tabActive = (kind: SearchKind): void => {
    this.state().get('input')?.blur();
    this.#later(KEYBOARD_GONE, () => this.enter(kind));
  };

  /** From now on another kind of thing is searched for, and nothing has been typed yet. */
  enter = (kind: SearchKind): void => {
    this.#typed = '';
    this.transaction(() => {
      this.dispatch('tab:history', kind);
      this.dispatch('search:history');
      this.dispatch('search:text', '');
      this.dispatch('search:queryString', '');
      this.dispatch('searcher:associationalWordList');
    });
    void this.getHistory();
  };

  searchStores = (word: string): void => {
    this.tabActive('supplier');
    this.#later(KIND_CHANGED, () => this.search(word));
  };
}
