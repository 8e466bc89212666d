import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { SearchField } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { PromotionListingStore } from './store';

interface PromotionSearchBarProps {
  placeholder?: string;
  /** Shown before the field. */
  children?: ReactNode;
}

/** Searches within the goods of the list. An empty field finds all of them. */
export const PromotionSearchBar = Relax<PromotionListingStore, PromotionSearchBarProps>()(
  ['queryString', 'goSearch'],
  ({ placeholder = '搜索活动内商品', children, relaxProps: { queryString = '', goSearch } }) => {
    const [text, setText] = useState('');
    // Another category clears the search words.
    useEffect(() => setText(queryString), [queryString]);
    const search = () => {
      Keyboard.dismiss();
      goSearch(text);
    };
    const type = (next: string) => {
      setText(next);
      if (!next) goSearch('');
    };
    return (
      <View style={styles.bar}>
        {children}
        <SearchField placeholder={placeholder} value={text} onChangeText={type} onSearch={search} />
        <Tap label="搜索" reach={8} onPress={search}>
          <Text>搜索</Text>
        </Tap>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: look.edge,
    paddingBottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    backgroundColor: look.card,
  },
});
