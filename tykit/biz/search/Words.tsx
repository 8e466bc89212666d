import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface WordsProps {
  title: string;
  /** Undefined until they are loaded, null if that failed. */
  words?: readonly string[] | null;
  /** Prefix of the fixed ids of the words. */
  id: string;
  onPress: (word: string, at: number) => void;
  /** Shown right of the title. */
  children?: ReactNode;
}

/** Search words that the user can tap. */
export function Words({ title, words, id, onPress, children }: WordsProps) {
  // The search works without these words, so after a failure the whole block is hidden.
  if (words === null) return null;
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Text style={styles.title}>{title}</Text>
        {children}
      </View>
      {words?.length === 0 && <Text style={styles.none}>暂无搜索记录</Text>}
      <View style={styles.chips}>
        {words?.map((word, at) => (
          <Tap
            key={at}
            label={word}
            id={`${id}-${word}`}
            reach={4}
            onPress={() => onPress(word, at)}
            style={styles.chip}
          >
            <Text numberOfLines={1} style={{ fontSize: 12 }}>
              {word}
            </Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: look.edge, marginBottom: 12 },
  header: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 16, fontWeight: '600' },
  none: { fontSize: 12, color: look.soft },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    maxWidth: '100%',
    height: 32,
    paddingHorizontal: 14,
    borderRadius: 16,
    justifyContent: 'center',
    backgroundColor: look.ground,
  },
});
