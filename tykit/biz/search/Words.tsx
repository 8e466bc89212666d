import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface WordsProps {
  title: string;
  /** Absent until they are known, null when they could not be had. */
  words?: readonly string[] | null;
  /** The fixed id that each word's own begins with. */
  id: string;
  onPress: (word: string, at: number) => void;
  /** At the title's right. */
  children?: ReactNode;
}

/** Words to search for with a tap. */
export function Words({ title, words, id, onPress, children }: WordsProps) {
  // One can search without them: no heading promises what doesn't come.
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
