import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import { msg } from '~/core/msg';
import { useIsCustomer } from '~/tykit/biz/account/useIsCustomer';
import { CartCounter } from '~/tykit/biz/cart/CartCounter';
import { only } from '~/tykit/biz/goods/columns';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { Text } from '~/tykit/Text';

const question = { keywords: '', brandIds: [], sortFlag: 0, esGoodsInfoDTOList: [], stockFlag: 1 };
const told = only(
  'price',
  'spec',
  'self_label',
  'marketing_label',
  'sales_volume',
  'comments_num',
  'praise_probability',
  'shopping_cart',
);

interface MemberFavouriteGoodsProps {
  onPull: () => void;
  /** Drawn above the goods, and scrolls with them. */
  children: ReactNode;
}

/** Goods that members buy most. The screen scrolls with this list. */
export function MemberFavouriteGoods({ onPull, children }: MemberFavouriteGoodsProps) {
  const isCustomer = useIsCustomer();
  return (
    <View style={{ flex: 1 }}>
      <TyListView
        url={isCustomer ? '/goods/skuList' : '/goods/unLogin/skuList'}
        dataPropsName="context.goodsInfoPage.content"
        params={question}
        isPagination={false}
        numColumns={2}
        columnWrapperStyle={styles.line}
        keyProps="goodsInfoId"
        isWishRefresh
        mainInit={onPull}
        showNoMore
        renderHeader={() => (
          <>
            {children}
            <Text style={styles.title}>会员最爱买</Text>
          </>
        )}
        renderLoading={() => <GoodsGridSkeleton />}
        renderRow={(goods) => (
          <GoodsItem
            goods={goods}
            form="card"
            displayField={told}
            isShow
            onPress={({ goodsInfoId: skuId }) => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
            counter={<Counter goods={goods} />}
          />
        )}
      />
    </View>
  );
}

/** Starts from the list's count again whenever the list is reloaded: other screens may have changed the cart. */
function Counter({ goods }: { goods: ListedSku }) {
  const read = { goods, count: goods.buyCount ?? 0 };
  const [now, setNow] = useState(read);
  if (now.goods !== goods) setNow(read);
  return (
    <CartCounter goods={goods} count={now.count} max={goods.stock} onCount={(count) => setNow({ goods, count })} />
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: look.edge, fontSize: 16, fontWeight: '600', textAlign: 'center' },
  line: { paddingHorizontal: look.edge, paddingBottom: 10, justifyContent: 'space-between' },
});
