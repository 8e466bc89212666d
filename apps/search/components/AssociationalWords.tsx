import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { SearchStore } from '../store';

const idOf = (text: string) => `${AccessibilityLabel.SEARCH.RESULT}-${text}`;

/** From this number of words on, the link to matching stores is left out. */
const MANY = 5;

/** Suggestions for the typed text. */
export const AssociationalWords = Relax<SearchStore>()(
  ['queryString', 'search', 'searchStores', { words: 'associationalWordList' }],
  ({ relaxProps: { words = [], queryString, search, searchStores } }) => {
    const stores = `包含"${queryString}"的店铺`;
    return (
      <>
        {words.map(({ associationalWord, longTailWord }) => (
          <View key={associationalWord} style={styles.row}>
            <Tap
              label={associationalWord}
              id={idOf(associationalWord)}
              onPress={() => search(associationalWord)}
              style={styles.word}
            >
              <Text numberOfLines={1}>{associationalWord}</Text>
            </Tap>
            <View style={styles.chips}>
              {longTailWord?.map((longTail) => (
                <Tap
                  key={longTail}
                  label={longTail}
                  id={idOf(longTail)}
                  reach={6}
                  onPress={() => search(longTail + associationalWord)}
                  style={styles.chip}
                >
                  <Text numberOfLines={1} style={{ fontSize: 12 }}>
                    {longTail}
                  </Text>
                </Tap>
              ))}
            </View>
          </View>
        ))}
        {words.length < MANY && (
          <Tap label={stores} id={idOf(stores)} onPress={() => searchStores(queryString)} style={styles.row}>
            <Icon name="store" size={16} color={look.soft} />
            <Text numberOfLines={1} style={styles.stores}>
              {stores}
            </Text>
          </Tap>
        )}
      </>
    );
  },
);

const styles = StyleSheet.create({
  row: {
    height: 48,
    marginHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  word: { flexShrink: 1, minWidth: 80, height: 48, justifyContent: 'center' },
  /** Fills one line from the right. Chips that don't fit are hidden. */
  chips: {
    flex: 1,
    height: 28,
    marginLeft: 12,
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    gap: 8,
    overflow: 'hidden',
  },
  chip: {
    maxWidth: '50%',
    height: 28,
    paddingHorizontal: 10,
    borderRadius: 14,
    justifyContent: 'center',
    backgroundColor: look.ground,
  },
  stores: { flex: 1, marginLeft: 6 },
});
