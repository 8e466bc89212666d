import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { ScrollView, StatusBar, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { look } from '~/tykit/look';
import { AssociationalWords } from './components/AssociationalWords';
import { HotWords } from './components/HotWords';
import { SearchHeader } from './components/SearchHeader';
import { SearchHistory } from './components/SearchHistory';
import { SearchTabs } from './components/SearchTabs';
import { hasWords } from './kinds';
import { SearchStore } from './store';

/** Stores the token of the speech service, which voice search needs. */
async function fetchAliyunToken(): Promise<void> {
  const answer = await ask('POST /alibaba/api/getToken');
  if (succeeded(answer) && answer.context.token) await storage.set(cache.ALIYUN_TOKEN, answer.context.token);
}

/** The search screen. */
class Search extends Component<ScreenProps<'Search'>> {
  static override contextType = NavigationContext;
  store!: SearchStore;
  #offs: (() => void)[] = [];

  get #navigation() {
    return this.context as ContextType<typeof NavigationContext>;
  }

  override componentDidMount() {
    const { key, queryString } = this.props.route.params;
    const { init, write, speechSearch } = this.store;
    init(key);
    // The words in the route belong to a search for goods. Other kinds start empty.
    if (queryString && !key) write(queryString);
    this.#offs = [
      msg.on('speechSearch', (text) => this.#navigation?.isFocused() !== false && speechSearch(text)),
      this.#navigation?.addListener('focus', this.#onFocus) ?? (() => undefined),
    ];
    fetchAliyunToken().catch(() => undefined);
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
    this.store.close();
  }

  #onFocus = () => {
    StatusBar.setBarStyle('dark-content');
    this.store.renewHistory();
  };

  #renderBody() {
    const state = this.store.state();
    const key = state.get('key');
    if (!hasWords(key)) return null;
    const isTyping = state.get('queryString') && state.get('associationalWordList')?.length;
    if (key === 'goods' && isTyping) return <AssociationalWords />;
    return (
      <>
        <SearchTabs />
        {key === 'goods' && <HotWords />}
        <SearchHistory />
      </>
    );
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
        <SearchHeader onSearch={() => this.store.goSearch(this.props.route.params)} />
        <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
          {this.#renderBody()}
        </ScrollView>
      </View>
    );
  }
}

export default StoreProvider(SearchStore)(Search);
