import { useState } from 'react';
import { View } from 'react-native';
import type { CartLine } from '~/api/records/cart';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { Text } from '~/tykit/Text';
import { ChooserSheet } from '../sheet/ChooserSheet';
import { GoodsHead } from '../sheet/GoodsHead';
import { SpecPills } from '../sheet/SpecPills';
import type { OfferedSku, SpuContext } from '../spu/spuContext';
import { useModelOf } from '../useModelOf';
import { buttonsOf, type Offer } from './buttons';
import { CountedRow } from './CountedRow';
import {
  buyGoodsInfos,
  changeNum,
  changeSpecDetail,
  commonSteps,
  createImmutableData,
  getPriceRange,
  piecesOf,
  resetBuyInfos,
  skuRows,
} from './model';
import { PriceRange } from './PriceRange';
import { StepTable } from './StepTable';
import { type Variant, variants } from './variants';

/** The parent holds the goods and shows or hides the chooser. */
interface WholesaleChooseProps extends Omit<Offer, 'pieces' | 'goodsBuyTypes'> {
  visible?: boolean;
  changeSpecVisible?: (visible: boolean) => unknown;
  /** The goods with every SKU. */
  data?: SpuContext;
  /** Buys at once. Without it, goods are only added to the cart. */
  _didConfirm?: (sku: OfferedSku, skuId: string, lines: readonly CartLine[]) => unknown;
  /** Called before goods are added to the cart. */
  _clickGoods?: (eventType: number) => unknown;
  businessModel?: string;
}

const NO_GOODS: SpuContext = {};

/** The sheet in which a buyer takes several SKUs of wholesale goods at once, each with its count. */
function Wholesale({ variant, data = NO_GOODS, ...props }: WholesaleChooseProps & { variant: Variant }) {
  const { visible = false, changeSpecVisible, _didConfirm } = props;
  const [model, setModel] = useModelOf(data, createImmutableData);
  const [changes, setChanges] = useState(0);

  const { goodsInfo, choice } = model;
  const { goods, images } = data;
  const picture = images?.[0]?.artworkUrl;
  const unit = goods?.goodsUnit ?? '件';
  const rows = skuRows(model);
  const steps = commonSteps(model);
  const lines = buyGoodsInfos(rows);
  const pieces = piecesOf(lines);

  const chooseSpec = (value: Id | null, specIndex: number) => {
    const next = changeSpecDetail(model, value, specIndex);
    setModel(next);
    if (buyGoodsInfos(skuRows(next)).length) setChanges(changes + 1);
  };
  const hide = () => changeSpecVisible?.(false);

  const add = async () => {
    props._clickGoods?.(2);
    const inList = props.isList ? { picture } : undefined;
    const bought = await variant.purchase(lines, { inList, businessModel: props.businessModel });
    setModel((now) => resetBuyInfos(now, bought));
    if (lines.length && bought.length === lines.length) await hide();
  };
  const pay = () => {
    if (!goodsInfo) return;
    const { goodsInfoId } = goodsInfo;
    hide();
    if (!isLoginOrNotOpen()) {
      const callBack = () => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId });
      return msg.emit('loginModal:toggleVisible', { callBack });
    }
    void storage.remove(cache.ORDER_CONFIRM);
    _didConfirm?.(goodsInfo, goodsInfoId, lines);
  };

  const accent = { color: theme.getThemeColor() };
  return (
    <ChooserSheet
      visible={visible}
      onDismiss={hide}
      head={
        <GoodsHead picture={goodsInfo?.goodsInfoImg ?? picture} name={goodsInfo?.goodsInfoName} choice={choice}>
          <PriceRange range={getPriceRange(data)} linePrice={variant.lineShowPrice(model)} />
        </GoodsHead>
      }
      sum={
        <Text>
          已选 <Text style={accent}>{lines.length}</Text> 种 <Text style={accent}>{pieces}</Text>件
        </Text>
      }
      buttons={buttonsOf({
        ...props,
        openType: _didConfirm ? props.openType : '3',
        goodsBuyTypes: goods?.goodsBuyTypes,
        pieces,
      })}
      actions={{ add, pay }}
      goodsName={goodsInfo?.goodsInfoName}
      changes={changes}
    >
      {steps.length > 1 && <StepTable steps={steps} unit={unit} />}
      {choice.goodsSpecs.map((spec, at) => (
        <SpecPills key={spec.specId} spec={spec} onChoose={(value) => chooseSpec(value, at)} />
      ))}
      <View style={{ gap: 16 }}>
        {rows.map((row) => (
          <CountedRow
            key={row.sku.goodsInfoId}
            row={row}
            unit={unit}
            hasOwnSteps={!steps.length && row.intervalPrices.length > 1}
            onCount={(num) => setModel((now) => changeNum(now, row, num))}
          />
        ))}
      </View>
    </ChooserSheet>
  );
}

export const TYWholesaleChoose2 = (props: WholesaleChooseProps) => <Wholesale {...props} variant={variants.kit} />;
export const HomeWholesaleChoose = (props: WholesaleChooseProps) => <Wholesale {...props} variant={variants.home} />;
/** For goods that are resold. */
export const WholesaleChoose = (props: WholesaleChooseProps) => (
  <Wholesale {...props} variant={variants.distribution} />
);
