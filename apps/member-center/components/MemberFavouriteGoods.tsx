import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { useIsCustomer } from '~/tykit/biz/account/useIsCustomer';
import { CartCounter } from '~/tykit/biz/cart/CartCounter';
import { cartCounts } from '~/tykit/biz/cart/counts';
import { only } from '~/tykit/biz/goods/columns';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { useVisit } from '~/tykit/page/onReturn';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { Text } from '~/tykit/Text';

const question = { keywords: '', brandIds: [], sortFlag: 0, esGoodsInfoDTOList: [], stockFlag: 1 };
const COLUMNS = only(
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
  /** Pieces in the cart, by SKU. Kept here because the list unmounts distant rows, and doesn't know a visitor's cart. */
  const [counts, setCounts] = useState<Readonly<Record<string, number>>>({});
  const loadCounts = async () => {
    const inCart = await cartCounts();
    if (inCart) setCounts(inCart);
  };
  useVisit(loadCounts);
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
        mainInit={() => {
          onPull();
          void loadCounts();
        }}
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
            displayField={COLUMNS}
            isShow
            onPress={({ goodsInfoId: skuId }) => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
            counter={
              <CartCounter
                goods={goods}
                count={counts[goods.goodsInfoId] ?? goods.buyCount ?? 0}
                max={goods.stock}
                onCount={(count) => setCounts((before) => ({ ...before, [goods.goodsInfoId]: count }))}
              />
            }
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: look.edge, fontSize: 16, fontWeight: '600', textAlign: 'center' },
  line: { paddingHorizontal: look.edge, paddingBottom: 10, justifyContent: 'space-between' },
});
