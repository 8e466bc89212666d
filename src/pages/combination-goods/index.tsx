import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { MarketingSuit } from '~/api/records/promotions';
import type { ScreenProps } from '~/core/routes';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { CombinationOrderItem } from './CombinationOrderItem';
import { idOf, immediateBuy, loadPackages } from './packages';

/** The packages that include the goods. */
export default function CombinationGoods({ route }: ScreenProps<'CombinationGoods'>) {
  return (
    <LoadedPage title="优惠套餐" load={() => loadPackages(route.params)}>
      {(packages) => <CombinationGoodsList packages={packages} />}
    </LoadedPage>
  );
}

/** The list of packages. Only one is unfolded at a time, initially the first. */
function CombinationGoodsList({ packages }: { packages: readonly MarketingSuit[] }) {
  const [openId, setOpenId] = useState(packages[0] && idOf(packages[0]));
  if (!packages.length) return <TYEmpty emptyImg="goods" desc="暂无优惠套餐" />;
  return (
    <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
      {packages.map((suit) => {
        const id = idOf(suit);
        return (
          <CombinationOrderItem
            key={id}
            orderItem={suit}
            isOpen={id === openId}
            onBuy={() => immediateBuy(suit, packages)}
            onPress={() => setOpenId(id === openId ? undefined : id)}
          />
        );
      })}
    </ScrollView>
  );
}
