import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { CardCategory } from '~/tykit/biz/cards/cardCategories';
import { Chip } from '~/tykit/buttons/Chip';
import { Icon } from '~/tykit/Icon';
import { SideRow } from '~/tykit/list/SideRow';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { TopPanel } from './TopPanel';

interface ThirdCateBarProps {
  categories: readonly CardCategory[];
  /** The category whose goods are in view. */
  chosen?: Id;
  onChoose: (id: Id) => void;
}

/** The third-level categories, above their goods. */
export function ThirdCateBar({ categories, chosen, onChoose }: ThirdCateBarProps) {
  const [isOpen, setOpen] = useState(false);
  const chip = ({ cateId, cateName = '' }: CardCategory, after?: () => void) => (
    <Chip
      text={cateName}
      isChosen={cateId === chosen}
      onPress={() => {
        onChoose(cateId);
        after?.();
      }}
    />
  );
  return (
    <View style={styles.bar}>
      <SideRow
        isCentred
        chosen={categories.findIndex(({ cateId }) => cateId === chosen)}
        style={{ flex: 1 }}
        contentContainerStyle={styles.chips}
      >
        {categories.map((category) => (
          <View key={category.cateId}>{chip(category)}</View>
        ))}
      </SideRow>
      {categories.length > 2 && (
        <Tap label="展开分类" onPress={() => setOpen(true)} style={styles.open}>
          <Icon name="down" size={16} color={look.soft} />
        </Tap>
      )}
      {isOpen && (
        <TopPanel title="选择分类" onClosed={() => setOpen(false)}>
          {(close) =>
            categories.map((category) => (
              <View key={category.cateId} style={styles.third}>
                {chip(category, close)}
              </View>
            ))
          }
        </TopPanel>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 46, flexDirection: 'row', alignItems: 'center' },
  chips: { gap: look.gap, paddingHorizontal: look.gap, alignItems: 'center' },
  open: { width: 36, height: 46, alignItems: 'center', justifyContent: 'center' },
  third: { width: '33.3%', padding: look.edge / 2 },
});
