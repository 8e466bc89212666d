import { useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { CardCategory } from '~/tykit/biz/cards/cardCategories';
import { Icon } from '~/tykit/Icon';
import { SideRow } from '~/tykit/list/SideRow';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { shortName } from '../categories';
import { TopPanel } from './TopPanel';

const WIDTH = 64;
const ORANGE = '#FF7A1A';

interface FirstLevelProps {
  categories: readonly CardCategory[];
  chosen: Id;
  onChoose: (id: Id) => void;
}

/** The first-level categories side by side. If they don't fit, a panel can show them all. */
export function FirstLevel({ categories, chosen, onChoose }: FirstLevelProps) {
  const [isOpen, setOpen] = useState(false);
  const isWide = categories.length * WIDTH + 5 > Dimensions.get('window').width - 36;
  const button = (category: CardCategory, onPress: () => void) => (
    <Round key={category.cateId} category={category} isChosen={category.cateId === chosen} onPress={onPress} />
  );
  return (
    <>
      <View style={styles.bar}>
        <SideRow
          isCentred
          chosen={categories.findIndex(({ cateId }) => cateId === chosen)}
          style={{ flex: 1 }}
          contentContainerStyle={!isWide && { paddingRight: 10 }}
        >
          {categories.map((category) => button(category, () => onChoose(category.cateId)))}
        </SideRow>
        {isWide && (
          <Tap label="全部" onPress={() => setOpen(true)} style={styles.all}>
            <Text style={styles.name}>{'全\n部'}</Text>
            <Icon name="down" size={14} color={look.soft} />
          </Tap>
        )}
      </View>
      {isOpen && (
        <TopPanel title="全部分类" onClosed={() => setOpen(false)}>
          {(close) =>
            categories.map((category) => (
              <View key={category.cateId} style={styles.quarter}>
                {button(category, () => {
                  onChoose(category.cateId);
                  close();
                })}
              </View>
            ))
          }
        </TopPanel>
      )}
    </>
  );
}

function Round({ category, isChosen, onPress }: { category: CardCategory; isChosen: boolean; onPress: () => void }) {
  const { text, isCut } = shortName(category.cateName);
  return (
    <Tap label={category.cateName ?? ''} selected={isChosen} onPress={onPress} style={styles.place}>
      <View style={[styles.ring, isChosen && { borderColor: ORANGE }]}>
        <View style={[styles.disc, isChosen && { backgroundColor: ORANGE }]}>
          <Text numberOfLines={2} style={[styles.name, isChosen && { color: look.card, fontWeight: '600' }]}>
            {text}
          </Text>
          {isCut && <Text style={[styles.more, isChosen && { color: look.card }]}>...</Text>}
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: { height: 76, flexDirection: 'row', alignItems: 'center', backgroundColor: look.card },
  place: { width: WIDTH, height: 76, alignItems: 'center', justifyContent: 'center' },
  quarter: { width: '25%', alignItems: 'center' },
  ring: { padding: 2, borderRadius: 29, borderWidth: 1, borderColor: 'transparent' },
  disc: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.muted,
  },
  name: { fontSize: 12, lineHeight: 15, textAlign: 'center' },
  more: { position: 'absolute', bottom: 0, fontSize: 10, lineHeight: 10 },
  all: { width: 40, height: 76, alignItems: 'center', justifyContent: 'center' },
});
