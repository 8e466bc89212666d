import { type ComponentProps, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Favourite } from '~/api/records/favourites';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { openGoods } from '~/tykit/biz/goods/open';
import { isInvalid } from '~/tykit/biz/goods/StatusCover';
import { Check } from '~/tykit/check/Check';
import { look } from '~/tykit/look';

type Item = ComponentProps<typeof GoodsItem>;

export interface FavouriteRowProps extends Pick<Item, 'displayField' | 'isShow' | 'isDistributor'> {
  isEdit: boolean;
  checkedBackFun: (isSelected: boolean, goodsInfoId: string) => void;
  onAdd: Item['onAdd'];
  onShare: Item['onShare'];
}

/** In the edit mode a tap selects the favourite. Otherwise it opens the goods, if they are still sold. */
export const FavouriteRow = memo(
  ({
    goods,
    checked,
    isEdit,
    checkedBackFun,
    onAdd,
    onShare,
    ...item
  }: FavouriteRowProps & { goods: Favourite; checked: boolean }) => {
    const isGone = isInvalid(goods.goodsStatus);
    const select = () => checkedBackFun(!checked, goods.goodsInfoId);
    const open = () => {
      if (!isGone) openGoods(goods);
    };
    return (
      <View style={styles.row}>
        {isEdit && (
          <Check label={`选择${goods.goodsInfoName}`} checked={checked} onCheck={select} style={styles.check} />
        )}
        <View style={{ flex: 1 }}>
          <GoodsItem
            {...item}
            form="row"
            goods={goods}
            isGone={isGone}
            tellsSales
            onPress={isEdit ? select : open}
            onAdd={isEdit || isGone ? undefined : onAdd}
            onShare={isEdit || isGone ? undefined : onShare}
          />
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: look.card },
  check: { marginLeft: look.edge, marginRight: 4 },
});
