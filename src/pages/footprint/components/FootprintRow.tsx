/*
 * Draws one footprint with its picture, status, name and prices, and opens the goods when tapped.
 * While the page is being edited, a checkbox stands in front. Selection is kept in the shared page
 * state by footmark id and not in the row, so the delete bar sees the same selection.
 */
import { StyleSheet, View } from 'react-native';
import type { Footprint } from '~/api/records/favourites';
import { openGoods } from '~/tykit/biz/goods/open';
import { isInvalid, StatusCover } from '~/tykit/biz/goods/StatusCover';
import { Check } from '~/tykit/check/Check';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onCheckboxClick } from '../actions';
import { footprintMain } from '../constant';
import { FootprintPrices } from './FootprintPrices';

export function FootprintRow(footprint: Footprint) {
  const { footmarkIdStr, goodsInfoId, goodsInfoName = '', goodsStatus } = footprint;
  const isEdited = footprintMain.use((state) => state.isEditOperation);
  const isSelected = footprintMain.use((state) => state.selectedFootprintList.includes(footmarkIdStr));
  // Goods without an id and goods with an invalid status ignore the tap. Editing makes no
  // difference here, since the checkbox is a separate target.
  const open = () => {
    // The id is given again after the spread because the check narrows the local constant and not
    // the field of footprint.
    if (goodsInfoId && !isInvalid(goodsStatus)) openGoods({ ...footprint, goodsInfoId });
  };
  return (
    <View style={styles.row}>
      {isEdited && (
        <Check label={`选择${goodsInfoName}`} checked={isSelected} onCheck={() => onCheckboxClick(footmarkIdStr)} />
      )}
      <Tap label={goodsInfoName} onPress={open} style={styles.goods}>
        <View>
          <TYImage src={footprint.goodsInfoImg} resizeMode="cover" style={styles.picture} />
          <StatusCover status={goodsStatus} />
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {goodsInfoName}
          </Text>
          <FootprintPrices {...footprint} />
        </View>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 10 },
  goods: { flex: 1, paddingVertical: 10, flexDirection: 'row', gap: 10 },
  picture: { width: 80, height: 80, borderRadius: 6 },
  texts: { flex: 1, justifyContent: 'space-between' },
});
