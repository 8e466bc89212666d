import { ScrollView, StyleSheet, View } from 'react-native';
import { theme } from '../../../core/theme';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { type BrandGroup, isRecommended } from '../groups';

interface GroupTitlesProps {
  groups: BrandGroup[];
  /** The position of the marked group. */
  chosen: number;
  onPress: (index: number) => void;
  onTop: () => void;
}

export function GroupTitles({ groups, chosen, onPress, onTop }: GroupTitlesProps) {
  const color = theme.getThemeColor();
  return (
    <View style={styles.column}>
      {isRecommended(groups[0]) && (
        <Tap label="推荐" selected={chosen === 0} onPress={onTop} style={styles.top}>
          <Text style={[{ fontSize: 12 }, chosen === 0 && { color }]}>推荐</Text>
        </Tap>
      )}
      <ScrollView style={{ flexGrow: 0 }} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {groups.map((group, index) => {
          if (isRecommended(group)) return null;
          const isChosen = index === chosen;
          return (
            <Tap
              key={group.title}
              label={`跳到${group.title}`}
              selected={isChosen}
              onPress={() => onPress(index)}
              style={styles.title}
            >
              <View style={[styles.disc, isChosen && { backgroundColor: color }]}>
                <Text style={[styles.text, isChosen && { color: theme.getThemeTextColor() }]}>{group.title}</Text>
              </View>
            </Tap>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: 40, paddingVertical: 4, justifyContent: 'center' },
  top: { height: 36, alignItems: 'center', justifyContent: 'center' },
  title: { height: 20, alignItems: 'center', justifyContent: 'center' },
  disc: {
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: 12, color: look.ink },
});
