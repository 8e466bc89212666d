import { type ComponentProps, type ReactElement, useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import { msg } from '~/core/msg';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { useIsCustomer } from '~/tykit/biz/account/useIsCustomer';
import { useChooser } from '~/tykit/biz/choose/useChooser';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { openGoods } from '~/tykit/biz/goods/open';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { Text } from '~/tykit/Text';

interface GoodsForYouProps {
  renderTop: () => ReactElement;
  /** The height that floating elements cover at the end of the page. */
  floor: number;
}

/** The mall's goods in two columns, below the rest of the home page. */
export function GoodsForYou({ renderTop, floor }: GoodsForYouProps) {
  const { choose, chooser, isOpening } = useChooser({ isForVisitors: true });
  const isCustomer = useIsCustomer();
  const [shown, setShown] = useState({ isCustomer: isLoginOrNotOpen(), rounds: 0 });
  useEffect(
    () =>
      msg.on('tabClick', () =>
        setShown((before) => {
          const isCustomer = isLoginOrNotOpen();
          // After a login the scroll position stays: the list loads by itself, since its address changes. Otherwise the
          // tab was pressed again, and the page restarts at its top.
          return { isCustomer, rounds: before.rounds + Number(isCustomer === before.isCustomer) };
        }),
      ),
    [],
  );
  // A stable reference, so that the visible rows aren't drawn again.
  const taps = useMemo(
    () => ({ onPress: openGoods, onAdd: ({ goodsInfoId }: ListedSku) => void choose(goodsInfoId) }),
    [choose],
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
        url={`/goods/${isCustomer ? '' : 'unLogin/'}skuList`}
        dataPropsName="context.goodsInfoPage.content"
        keyProps="goodsInfoId"
        reusesRows
        renewsOnReturn={false}
        numColumns={2}
        columnWrapperStyle={styles.line}
        showsVerticalScrollIndicator={false}
        showBackToTop
        backToTopStyle={{ bottom: floor }}
        extraData={taps}
        renderHeader={header}
        renderLoading={GoodsGridSkeleton}
        renderRow={drawGoods}
      />
      {chooser}
      {isOpening && <Loading />}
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
