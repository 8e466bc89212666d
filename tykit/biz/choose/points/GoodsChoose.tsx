import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import type { StepperEvent } from '~/tykit/form/NumInput';
import { NumInput } from '~/tykit/form/NumInput';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { CountedSku } from '../retail/model';
import { ChooserSheet } from '../sheet/ChooserSheet';
import { GoodsHead } from '../sheet/GoodsHead';
import { SpecPills } from '../sheet/SpecPills';
import { useModelOf } from '../useModelOf';
import { exchange } from './exchange';
import {
  type CountedPointsGoods,
  changeNum,
  changeSpecDetail,
  createImmutableData,
  type PointsContext,
  type PointsModel,
} from './model';

interface GoodsChooseProps {
  data?: PointsContext;
  visible?: boolean;
  changeSpecVisible?: (visible: boolean) => unknown;
  /** Called with the choice when the buyer closes the sheet without an exchange. */
  dataCallBack?: (sku: CountedSku | undefined, pointsGoods: CountedPointsGoods | undefined) => unknown;
}

const NO_GOODS: PointsContext = {};

/** The sheet in which a buyer picks a SKU that is given for points, and a count. */
export function GoodsChoose({
  data = NO_GOODS,
  visible = false,
  changeSpecVisible = noop,
  dataCallBack = noop,
}: GoodsChooseProps) {
  const [model, setModel] = useModelOf(data, createImmutableData);
  const { choice, pointsGoods } = model;
  const { num = 0, points = 0, stock = 0 } = pointsGoods ?? {};

  const hide = () => changeSpecVisible(false);
  const dismiss = () => {
    hide();
    dataCallBack(choice.goodsInfo, pointsGoods);
  };
  const count = (next: number) => setModel((now) => changeNum(now, next));
  /** Takes over a typed number at once, before the field has corrected it. */
  const countTyped = ({ type, currentValue }: StepperEvent) => {
    if (type === 'input') count(currentValue);
    return undefined;
  };

  return (
    <ChooserSheet
      visible={visible}
      onDismiss={dismiss}
      head={<PointsHead model={model} />}
      sum={
        <>
          <View style={[styles.line, { minHeight: 40 }]}>
            <Text style={styles.label}>数量</Text>
            <NumInput
              key={pointsGoods?.pointsGoodsId}
              value={num}
              min={Math.min(1, stock)}
              max={stock}
              disableNumberInput={!stock}
              disableAdd={!stock}
              handleValue={countTyped}
              onChange={count}
            />
          </View>
          <View style={styles.line}>
            <Text style={styles.label}>合计</Text>
            <Text style={{ color: theme.getThemeColor(), fontWeight: 'bold' }}>{points * num}积分</Text>
          </View>
        </>
      }
      buttons={[num > 0 ? { text: '立即兑换', action: 'pay' } : { text: '立即兑换' }]}
      actions={{ pay: () => exchange(pointsGoods, hide) }}
      goodsName={choice.goodsInfo?.goodsInfoName}
    >
      {choice.goodsSpecs.map((spec, at) => (
        <SpecPills key={spec.specId} spec={spec} onChoose={(value) => setModel(changeSpecDetail(model, value, at))} />
      ))}
    </ChooserSheet>
  );
}

/** The picture of the chosen SKU, and the points that one piece costs. */
function PointsHead({ model: { choice, pointsGoods } }: { model: PointsModel }) {
  const sku = choice.goodsInfo ?? choice.goodsInfoCache;
  if (!sku) return null;
  return (
    <GoodsHead
      picture={choice.goodsInfoCache?.goodsInfoImg ?? sku.goodsInfoImg}
      name={sku.goodsInfoName}
      choice={choice}
    >
      {pointsGoods && (
        <Price
          buyPoint={pointsGoods.points}
          linePrice={getLinePrice(0, sku.marketPrice, sku.linePrice)}
          pointStyle={{ fontSize: 20 }}
        />
      )}
      {choice.goodsInfo && (
        <Text style={styles.soft}>{pointsGoods?.stock ? `库存 ${pointsGoods.stock}` : '暂时无货'}</Text>
      )}
    </GoodsHead>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontWeight: '500' },
  soft: { fontSize: 12, color: look.soft },
});
