import { ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { AccessibilityLabel } from '~/tykit/constants';
import { FitText } from '~/tykit/FitText';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { type CategoryStore, isRecommended } from '../store';

/** The categories of the first level, one below the other. */
export const CategoryMenu = Relax<CategoryStore>()(
  ['cateList', 'index', '_initOtherHandle'],
  ({ relaxProps: { cateList = [], index, _initOtherHandle } }) => {
    const color = theme.getThemeColor();
    return (
      <ScrollView
        role="tablist"
        style={styles.menu}
        contentContainerStyle={styles.rows}
        showsVerticalScrollIndicator={false}
      >
        {cateList.map((entry, at) => {
          const isChosen = at === index;
          return (
            <Tap
              key={entry.cateId}
              label={entry.cateName ?? ''}
              id={`${AccessibilityLabel.CATE.FIRST}-${entry.cateName}`}
              role="tab"
              selected={isChosen}
              onPress={() => void _initOtherHandle(cateList, isRecommended(entry) ? 'content' : 'menu', at)}
              style={[styles.row, isChosen && { backgroundColor: `${color}10` }]}
            >
              {isChosen && <View style={[styles.mark, { backgroundColor: color }]} />}
              <FitText style={isChosen && { color, fontWeight: '600' }}>{entry.cateName}</FitText>
            </Tap>
          );
        })}
      </ScrollView>
    );
  },
);

const styles = StyleSheet.create({
  menu: { flexGrow: 0, flexShrink: 0, width: 92, backgroundColor: look.card },
  rows: { paddingBottom: 60 },
  row: { height: 48, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', left: 0, top: 16, width: 3, height: 16, borderRadius: 1.5 },
});
