import { noop, Relax } from '../../../core/state/store';
import { TYRetailChoose2 } from '../../../tykit/biz/choose/retail/RetailChoose';
import { TYWholesaleChoose2 } from '../../../tykit/biz/choose/wholesale/WholesaleChoose';
import type { GoodsListStore } from '../store';

/** The chooser for the goods that were last asked for. */
export const GoodsListChooser = Relax<GoodsListStore>()(
  {
    chosenSpu: 'chosenSpu',
    wholesaleVisible: 'wholesaleVisible',
    retailVisible: 'retailVisible',
    isFlashFlag: 'isFlashFlag',
    flashsaleGoods: 'flashsaleGoods',
    changeWholesaleVisible: noop,
    changeRetailVisible: noop,
    querySpuAndOpenSpec: noop,
    chooseFlashGoods: noop,
  },
  ({ relaxProps: { chosenSpu, ...props } }) => {
    if (!chosenSpu.skuId) return null;
    const common = { data: chosenSpu, openType: '3', isList: true };
    return (
      <>
        <TYWholesaleChoose2
          {...common}
          visible={props.wholesaleVisible}
          changeSpecVisible={props.changeWholesaleVisible}
        />
        <TYRetailChoose2
          {...common}
          visible={props.retailVisible}
          changeSpecVisible={props.changeRetailVisible}
          fetchWithChangeSpec={props.querySpuAndOpenSpec}
          flashsaleGoodsBack={props.chooseFlashGoods}
          flashsaleGoodsFlag={props.isFlashFlag}
          flashsaleGoods={props.flashsaleGoods}
        />
      </>
    );
  },
);
