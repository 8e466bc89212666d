import { ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import type { useChooser } from '~/tykit/biz/choose/useChooser';
import { openGoods } from '~/tykit/biz/goods/open';
import { GoodsListItem } from '~/tykit/biz/listing/rows';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import type { StoreMainStore } from '../store';

interface ShelfProps extends Pick<ReturnType<typeof useChooser>, 'choose'> {
  onRetry: () => void;
}

/** The newest goods of the store. */
export const StoreShelf = Relax<StoreMainStore, ShelfProps>()(
  ['skus', 'failure', 'displayField', 'isShow', 'share'],
  ({ choose, onRetry, relaxProps: { skus, failure, displayField, isShow, share } }) => {
    if (!skus) return failure ? <LoadFailed answer={failure} onRetry={onRetry} /> : <GoodsGridSkeleton />;
    return (
      <ScrollView contentContainerStyle={styles.shelf}>
        {skus.map((sku) => (
          <GoodsListItem
            key={sku.goodsInfoId}
            goodsItem={sku}
            form="card"
            displayField={displayField}
            isShow={isShow}
            tellsSales={false}
            isDistributor={isDistributor()}
            onPress={openGoods}
            onAdd={({ goodsInfoId }) => void choose(goodsInfoId)}
            onShare={share}
          />
        ))}
        {skus.length === 0 && (
          <View style={{ flex: 1 }}>
            <TYEmpty desc="店铺暂无商品" />
          </View>
        )}
      </ScrollView>
    );
  },
);

const styles = StyleSheet.create({
  shelf: {
    padding: look.edge,
    rowGap: look.edge,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
});
