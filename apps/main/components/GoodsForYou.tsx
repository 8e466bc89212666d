import { type ComponentProps, type ReactElement, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ListedSku } from '../../../api/records/discovery';
import { msg } from '../../../core/msg';
import { isLoginOrNotOpen } from '../../../tykit/biz/account/loggedIn';
import { useChooser } from '../../../tykit/biz/choose/useChooser';
import { GoodsItem } from '../../../tykit/biz/goods/GoodsItem';
import { openGoods } from '../../../tykit/biz/goods/open';
import { TyListView } from '../../../tykit/list/TyListView';
import { look } from '../../../tykit/look';
import { GoodsGridSkeleton } from '../../../tykit/skeleton/GoodsGridSkeleton';
import { Text } from '../../../tykit/Text';

/** The mall's goods, two in a row, under what else the home page shows. */
export function GoodsForYou({ renderTop }: { renderTop: () => ReactElement }) {
  const { choose, chooser } = useChooser({ isForVisitors: true });
  const [shown, setShown] = useState({ isCustomer: isLoginOrNotOpen(), rounds: 0 });
  useEffect(
    () =>
      msg.on('tabClick', () =>
        setShown((before) => {
          const isCustomer = isLoginOrNotOpen();
          // Who has just logged in keeps his place: the list has another address now and loads by itself. Otherwise the
          // tab was pressed twice, and the page begins anew from its top.
          return { isCustomer, rounds: before.rounds + Number(isCustomer === before.isCustomer) };
        }),
      ),
    [],
  );
  const latest = useRef(choose);
  latest.current = choose;
  // The same at each drawing, so that rows on show stay as they are.
  const taps = useMemo(
    () => ({
      onPress: openGoods,
      onAdd: ({ goodsInfoId }: ListedSku) => void latest.current(goodsInfoId).catch(() => undefined),
    }),
    [],
  );
  const header = () => (
    <>
      {renderTop()}
      <Text style={styles.title}>为你推荐</Text>
    </>
  );
  return (
    <>
      <TyListView
        key={shown.rounds}
        url={`/goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}skuList`}
        dataPropsName="context.goodsInfoPage.content"
        keyProps="goodsInfoId"
        isOrder
        numColumns={2}
        columnWrapperStyle={styles.line}
        showsVerticalScrollIndicator={false}
        showBackToTop
        extraData={taps}
        renderHeader={header}
        renderLoading={GoodsGridSkeleton}
        renderRow={drawGoods}
      />
      {chooser}
    </>
  );
}

const drawGoods = (goods: ListedSku, taps: Pick<ComponentProps<typeof GoodsItem>, 'onPress' | 'onAdd'>) => (
  <GoodsItem goods={goods} form="card" {...taps} />
);

const styles = StyleSheet.create({
  title: { marginTop: 16, marginBottom: 8, fontSize: 17, fontWeight: '600', textAlign: 'center' },
  line: { paddingHorizontal: look.edge, paddingBottom: look.gap, justifyContent: 'space-between' },
});
