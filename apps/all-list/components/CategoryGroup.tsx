import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { Category } from '~/tykit/biz/goods/categories';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Opens the goods list with one filter: `key` is the filter's name. */
export type HandleClick = (key: 'cateId' | 'brandIds', value: Id, name: string, level: 'level2' | 'level3') => void;

const nameOf = ({ cateName, brandName }: Category) => cateName || brandName || '-';

interface CategoryGroupProps {
  group: Category;
  /** The groups of recommendations are no categories, so their titles can't be pressed. */
  isRecommended: boolean;
  handleClick: HandleClick;
  onRecommended: (entry: Category) => void;
}

/** A second-level category with its subcategories, or a group of recommendations. */
export function CategoryGroup({ group, isRecommended, handleClick, onRecommended }: CategoryGroupProps) {
  const { cateId = '', brandId, goodsCateList } = group;
  const title = nameOf(group);
  const open = (entry: Category) => {
    if (brandId === undefined) handleClick('cateId', entry.cateId ?? '', nameOf(entry), 'level3');
    else handleClick('brandIds', entry.brandId ?? '', nameOf(entry), 'level3');
    if (isRecommended) onRecommended(entry);
  };
  return (
    <View style={styles.group}>
      {isRecommended ? (
        <View style={styles.header}>
          <Text style={styles.title}>{title}</Text>
        </View>
      ) : (
        <Tap
          label={title}
          id={`${AccessibilityLabel.CATE.SECOND}-${title}`}
          onPress={() => handleClick('cateId', cateId, title, 'level2')}
          style={styles.header}
        >
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Icon name="next" size={16} color={look.soft} />
        </Tap>
      )}
      <View style={styles.chips}>
        {goodsCateList?.map((entry) => (
          <Tap
            key={entry.cateId ?? entry.brandId}
            label={nameOf(entry)}
            id={`${AccessibilityLabel.CATE.THIRD}-${nameOf(entry)}`}
            onPress={() => open(entry)}
            style={styles.place}
          >
            <Chip name={nameOf(entry)} picture={entry.cateImg || entry.logo} />
          </Tap>
        ))}
      </View>
    </View>
  );
}

function Chip({ name, picture }: { name: string; picture?: string | null }) {
  return (
    <View style={styles.chip}>
      {picture ? <TYImage src={picture} resizeMode="contain" style={styles.picture} /> : null}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { marginBottom: look.gap, paddingBottom: 8, borderRadius: look.radius, backgroundColor: look.card },
  header: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontWeight: '600' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8 },
  place: { width: '50%', padding: 4 },
  chip: {
    height: 40,
    paddingHorizontal: 6,
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: look.ground,
  },
  picture: { width: 24, height: 24 },
  name: { flexShrink: 1, fontSize: 12 },
});
