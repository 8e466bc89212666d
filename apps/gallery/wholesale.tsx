import { type ReactNode, useState } from 'react';
import { ask } from '~/api/ask';
import { noop } from '~/core/noop';
import { GoodsChoose } from '~/tykit/biz/choose/points/GoodsChoose';
import type { SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { TYWholesaleChoose2, WholesaleChoose } from '~/tykit/biz/choose/wholesale/WholesaleChoose';
import { recommendSpuLoader } from '~/tykit/biz/recommend/recommendSpuLoader';
import { KitButton } from '~/tykit/buttons/KitButton';
import type { Sample } from './sample';

interface ChooserProps<Data> {
  data?: Data;
  visible: boolean;
  changeSpecVisible: (visible: boolean) => void;
}

/** Loads the goods and then shows the chooser, as a goods page does. */
function Opener<Data>({ load, view }: { load: () => Promise<Data>; view: (props: ChooserProps<Data>) => ReactNode }) {
  const [data, setData] = useState<Data>();
  const [visible, changeSpecVisible] = useState(false);
  const open = async () => {
    setData(await load());
    changeSpecVisible(true);
  };
  return (
    <>
      <KitButton size="middle" type="light" onPress={() => open()}>
        打开
      </KitButton>
      {view({ data, visible, changeSpecVisible })}
    </>
  );
}

const goodsOf = (skuId: string) => () => recommendSpuLoader.querySpuAndOpenSpec(skuId);

const withoutSpecs = async (): Promise<SpuContext> => {
  const goods = await recommendSpuLoader.querySpuAndOpenSpec('9010001');
  return { ...goods, goodsSpecs: [], goodsSpecDetails: [] };
};

const pointsGoods = async () => {
  const { context } = await ask('GET /goods/points/spu/:pointsGoodsId', { pointsGoodsId: 'p9023001' });
  return { ...context, skuId: '9023001', pointsGoodsId: 'p9023001' };
};

export const wholesale: Sample[] = [
  {
    title: '批发：规格行',
    view: (
      <Opener
        load={goodsOf('9010001')}
        view={(props) => <TYWholesaleChoose2 {...props} openType="2" _didConfirm={noop} />}
      />
    ),
  },
  {
    title: '批发：购买栏',
    view: (
      <Opener
        load={goodsOf('9010001')}
        view={(props) => <TYWholesaleChoose2 {...props} openType="1" _didConfirm={noop} />}
      />
    ),
  },
  {
    title: '批发：列表、各有阶梯价',
    view: <Opener load={goodsOf('2876001')} view={(props) => <TYWholesaleChoose2 {...props} openType="3" isList />} />,
  },
  {
    title: '批发：无规格',
    view: <Opener load={withoutSpecs} view={(props) => <TYWholesaleChoose2 {...props} openType="3" />} />,
  },
  {
    title: '批发：分销商品',
    view: <Opener load={goodsOf('9010001')} view={(props) => <WholesaleChoose {...props} />} />,
  },
  { title: '积分兑换', view: <Opener load={pointsGoods} view={(props) => <GoodsChoose {...props} />} /> },
];
