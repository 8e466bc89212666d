import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { ApiResponse } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { Chip } from '~/tykit/buttons/Chip';
import { look } from '~/tykit/look';
import { Beside } from '~/tykit/modal/Beside';
import { Layer } from '~/tykit/modal/Layer';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { askCategories, type Category } from '../goods/categories';
import { NO_CATEGORY } from './filtered/state';

interface CateSelectPanelProps {
  /** The chosen category; 0 for none. */
  cateId: Id;
  onChoose: (cateId: Id, cateName?: string) => void;
  onClose: () => void;
  /** Loads the categories to choose from. By default these are all of the mall. */
  ask?: () => Promise<ApiResponse<readonly Category[]>>;
}

const holds = ({ cateId, goodsCateList = [] }: Category, wanted: Id): boolean =>
  isSameId(cateId, wanted) || goodsCateList.some((child) => holds(child, wanted));

/** A panel over a list: departments on the left, their categories on the right. */
export function CateSelectPanel({ cateId, onChoose, onClose, ask = askCategories }: CateSelectPanelProps) {
  const { standIn, context: tree = [] } = useLoaded(ask);
  const [chosenAt, setAt] = useState<number>();
  const at =
    chosenAt ??
    Math.max(
      0,
      tree.findIndex((one) => holds(one, cateId)),
    );
  const department = tree[at];
  const key = ({ cateId: id = '', cateName = '' }: Category, text = cateName) => (
    <Chip key={id} text={text} isChosen={isSameId(id, cateId)} onPress={() => onChoose(id, cateName)} />
  );
  return (
    <Layer title="全部分类" onBack={onClose} style={{ backgroundColor: look.dim }}>
      <Beside testID="category-mask" onPress={onClose} />
      <View style={styles.box}>
        {!department && <View style={{ flex: 1 }}>{standIn ?? <TYEmpty desc="暂无分类" />}</View>}
        {department && (
          <>
            <ScrollView role="tablist" style={styles.departments} showsVerticalScrollIndicator={false}>
              {tree.map(({ cateId: id, cateName = '' }, place) => (
                <Tap
                  key={id}
                  label={cateName}
                  role="tab"
                  selected={place === at}
                  onPress={() => setAt(place)}
                  style={[styles.department, place === at && { backgroundColor: look.card }]}
                >
                  <Text numberOfLines={1} style={place === at && { color: theme.getThemeColor(), fontWeight: '600' }}>
                    {cateName}
                  </Text>
                </Tap>
              ))}
            </ScrollView>
            <ScrollView key={department.cateId} contentContainerStyle={styles.groups}>
              <View style={styles.choices}>
                <Chip
                  text="全部商品"
                  isChosen={isSameId(NO_CATEGORY.cateId, cateId)}
                  onPress={() => onChoose(NO_CATEGORY.cateId)}
                />
                {key(department, `全部${department.cateName}`)}
              </View>
              {department.goodsCateList?.map((group) => (
                <View key={group.cateId} style={styles.choices}>
                  {key(group, `全部${group.cateName}`)}
                  {group.goodsCateList?.map((one) => key(one))}
                </View>
              ))}
            </ScrollView>
          </>
        )}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  box: {
    height: '70%',
    flexDirection: 'row',
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
    overflow: 'hidden',
    backgroundColor: look.card,
  },
  departments: { flexGrow: 0, flexShrink: 0, width: 96, backgroundColor: look.ground },
  department: { height: 44, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  groups: { padding: look.edge, gap: 16 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
