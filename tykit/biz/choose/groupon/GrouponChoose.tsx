import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { addZero } from '~/core/util/format';
import { handleValue } from '~/tykit/biz/cart/startSale';
import { MarketingLabel } from '~/tykit/biz/labels/MarketingLabel';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { NumInput } from '~/tykit/form/NumInput';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { type CountedSku, changeNum, changeSpecDetail } from '../retail/model';
import { ChooserSheet } from '../sheet/ChooserSheet';
import { GoodsHead } from '../sheet/GoodsHead';
import { SpecPills } from '../sheet/SpecPills';
import type { OfferedSku, SpuContext } from '../spu/spuContext';
import { useModelOf } from '../useModelOf';
import { buyInGroup } from './buy';
import { createChoice, isForSale, leastOf, mostOf } from './model';

interface GrouponChooseProps {
  visible?: boolean;
  changeSpecVisible?: (visible: boolean) => unknown;
  data?: SpuContext;
  /** Persons in a complete group. */
  grouponNum?: number;
  /** The group to join; without it a new one is opened. */
  grouponNo?: string;
  /** Called after each choice: with the chosen SKU, or without one while the choice is incomplete. */
  dataCallBack?: (sku: OfferedSku | undefined) => unknown;
}

const NO_GOODS: SpuContext = {};

/** The limits of the count, as text. */
const limitsOf = ({ count, maxCount, stock = 0 }: CountedSku, unit: string): string =>
  [count && `${count}起订`, maxCount && `可购${maxCount}`, `库存${stock}${unit}`].filter(Boolean).join(' ');

/** The sheet in which a buyer picks a SKU and a count, to open a group or to join one. */
export function GrouponChoose({
  visible = false,
  changeSpecVisible = noop,
  data = NO_GOODS,
  grouponNum = 0,
  grouponNo,
  dataCallBack = noop,
}: GrouponChooseProps) {
  const [model, setModel] = useModelOf(data, createChoice);
  const { goodsInfo: sku, goodsInfoCache: last = sku, goods, goodsSpecs } = model;
  const { goodsUnit: unit = '' } = goods ?? {};
  const isOpen = sku !== undefined && isForSale(sku);
  const price = Number(last?.grouponPrice ?? 0);

  const choose = (...choice: [Parameters<typeof changeSpecDetail>[1], number]) => {
    const next = changeSpecDetail(model, ...choice);
    setModel(next);
    dataCallBack(next.goodsInfo);
  };
  const hide = () => changeSpecVisible(false);
  const buy = () =>
    sku && buyInGroup({ goodsInfoId: sku.goodsInfoId, buyCount: sku.num, openGroupon: !grouponNo, grouponNo }, hide);

  return (
    <ChooserSheet
      visible={visible}
      onDismiss={hide}
      head={
        <GoodsHead picture={last?.goodsInfoImg} name={last?.goodsInfoName} choice={model}>
          <Price price={price} linePrice={getLinePrice(price, last?.marketPrice, last?.linePrice)} />
          <MarketingLabel
            grouponLabel={last?.grouponLabel}
            marketingLabels={last?.marketingLabels}
            couponLabels={last?.couponLabels}
          />
        </GoodsHead>
      }
      sum={
        <View style={styles.line}>
          <Text style={{ fontWeight: '500' }}>数量</Text>
          <Text style={styles.limits}>{sku ? limitsOf(sku, unit) : '库存'}</Text>
          <NumInput
            key={sku?.goodsInfoId}
            value={sku?.num ?? 0}
            min={isOpen ? leastOf(sku) : 0}
            max={isOpen ? mostOf(sku) : 0}
            disableNumberInput={!isOpen}
            disableAdd={!isOpen}
            handleValue={(event) => handleValue(event, sku?.count, sku?.count ?? undefined)}
            onChange={(num) => setModel((now) => changeNum(now, { num, goodsInfoId: sku?.goodsInfoId }))}
          />
        </View>
      }
      buttons={[{ text: `¥${addZero(price)}`, note: `${grouponNum}人拼`, ...(isOpen && { action: 'pay' as const }) }]}
      actions={{ pay: buy }}
      goodsName={last?.goodsInfoName}
    >
      {goodsSpecs.map((spec, at) => (
        <SpecPills key={spec.specId} spec={spec} onChoose={(value) => choose(value, at)} />
      ))}
    </ChooserSheet>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  limits: { flex: 1, marginHorizontal: 8, fontSize: 12, color: look.soft },
});
