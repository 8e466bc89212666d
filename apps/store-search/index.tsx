import { useEffect, useState } from 'react';
import { Keyboard, ScrollView, StatusBar, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { HistoryWords } from '~/tykit/biz/search/HistoryWords';
import { myPvUvStatis } from '~/tykit/biz/statistics/pageViews';
import { openStoreGoods } from '~/tykit/biz/stores/openStoreGoods';
import { storeInfo, tellNoStore } from '~/tykit/biz/stores/store';
import { SearchField } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import { useReturn } from '~/tykit/page/onReturn';
import { SearchBar } from '~/tykit/page/SearchBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The searches in the store, latest first; undefined while loading, null after a failure. Visitors have none. */
function useHistory(storeId: Id) {
  const [words, setWords] = useState<readonly string[] | null | undefined>(isLoginOrNotOpen() ? undefined : []);
  useEffect(() => {
    if (isLoginOrNotOpen()) void load();
    async function load() {
      const history = await ask('GET /goods/store/history/:storeId', { storeId });
      if (!succeeded(history)) return setWords(null);
      const store = await storeInfo(storeId);
      setWords(succeeded(store) ? history.context.toReversed() : []);
      if (succeeded(store)) myPvUvStatis('StoreSearch', [{ shopId: store.context.companyInfoId }]);
      else tellNoStore(store);
    }
  }, [storeId]);
  // Adds the searches that were made meanwhile.
  useReturn(async () => {
    if (!isLoginOrNotOpen()) return;
    const history = await ask('GET /goods/store/history/:storeId', { storeId });
    if (succeeded(history)) setWords(history.context.toReversed());
  });
  const clear = async () => {
    const answer = await ask('DELETE /goods/store/history/:storeId', { storeId });
    if (succeeded(answer)) setWords([]);
  };
  return { words, clear };
}

/** The search in one store. */
export default function StoreSearch({ route: { params } }: ScreenProps<'StoreSearch'>) {
  const { storeId = '', queryString = '' } = params;
  const [text, setText] = useState(queryString.trim());
  const { words, clear } = useHistory(storeId);

  const search = (word: string) => {
    const query = word.trim();
    Keyboard.dismiss();
    setText(query);
    if (query && isLoginOrNotOpen()) {
      void ask('POST /goods/store/history/:storeId', { storeId, body: { keyword: query } });
    }
    // The search bar of the results leads back here by these words.
    msg.emit('router: setParams', { queryString: query });
    // Empty words show all goods again, also if the open list was filtered before.
    openStoreGoods({ storeId, queryString: query });
    if (query) msg.emit('router: refreshRoute', { routeName: 'StoreGoodsList', isAnew: true });
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <SearchBar hasBack>
        <SearchField
          autoFocus
          placeholder="搜索商品"
          value={text}
          onChangeText={setText}
          onSearch={() => search(text)}
        />
        <Tap
          label="搜本店"
          onPress={() => search(text)}
          style={{ height: 40, marginRight: -12, paddingHorizontal: 12, justifyContent: 'center' }}
        >
          <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>搜本店</Text>
        </Tap>
      </SearchBar>
      <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
        <HistoryWords words={words} onPress={search} onClear={() => void clear()} />
      </ScrollView>
    </View>
  );
}
