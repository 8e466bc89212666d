import { StyleSheet, View } from 'react-native';
import type { ReturnApplyLine } from '~/api/records/returns';
import { msg, tip } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { SkuRow } from '~/tykit/biz/orders/SkuRow';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Check } from '~/tykit/check/Check';
import { NumInput } from '~/tykit/form/NumInput';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { BoxHead } from '../components/BoxHead';
import { card } from '../components/card';
import { Extras } from '../components/Extras';
import { countFault, pieceText } from '../rules/lines';
import { extrasNote, offerFor } from '../rules/offer';
import { extrasQL, type FirstStepStore, isRefundQL } from './store';

const isChoosable = ({ disabled }: ReturnApplyLine) => !disabled;

/** Shown instead of the ways to return the goods. */
const FROM_ABROAD = '保税商品不可退货，如需退货请联系客服！';

/** The goods that can be returned, with their quantities. */
export const Lines = Relax<FirstStepStore>()(
  ['order', 'skus', 'skuId', 'checkAll', { extras: extrasQL, isRefund: isRefundQL }],
  ({ relaxProps: { order, skus, skuId, extras, isRefund, checkAll } }) => {
    const { heading, note, isAllJd } = offerFor(skus);
    const isChosen = !skuId && !isRefund && !isAllJd;
    const choosable = skus.filter(isChoosable);
    const isAll = choosable.length > 0 && choosable.every(({ skuChecked }) => skuChecked);
    return (
      <View style={card}>
        <BoxHead
          title={heading}
          note={order.crossBorderFlag ? FROM_ABROAD : (extrasNote(extras.gifts, extras.preferential) ?? note)}
          check={isChosen && <Check label="全选" checked={isAll} onCheck={() => checkAll(isAll)} />}
        />
        {skus.map((line) => (
          <ReturnSkuItem key={line.skuId} line={line} isChosen={isChosen} />
        ))}
        <Extras {...extras} showsAll={!skuId} />
      </View>
    );
  },
);

const ReturnSkuItem = Relax<FirstStepStore, { line: ReturnApplyLine; isChosen: boolean }>()(
  ['order', 'skuId', 'checkOne', 'changeNum', { isRefund: isRefundQL }],
  ({ line, isChosen, relaxProps: { order, skuId, isRefund, checkOne, changeNum } }) => {
    const { num, canReturnNum = 0, disabled, skuChecked, canRefund } = line;
    const isAlone = disabled && !skuId;
    const text = order.returnTag?.buyCycleFlag ? `期数x${line.buyCycleNum ?? 0}, 每期x${num}` : `×${num}`;
    const stepper = (
      <NumInput
        value={num}
        max={canReturnNum}
        error={countFault(line)}
        disableNumberInput={disabled && canRefund}
        disableAdd={disabled && canRefund}
        disableSubtraction={(disabled && canRefund) || (skuChecked && num === 1)}
        onChange={(skuNum) => changeNum({ skuNum, skuId: line.skuId })}
        onAddClick={(refused, wanted) => refused && wanted > canReturnNum && tip(`可退数量：${canReturnNum}！`)}
      />
    );
    return (
      <SkuRow
        item={line}
        check={
          isChosen && (
            <Check
              label={line.skuName}
              checked={Boolean(skuChecked)}
              disable={disabled}
              onCheck={() => checkOne(line.skuId)}
            />
          )
        }
        price={pieceText(line)}
        count={isAlone ? undefined : isRefund ? text : stepper}
      >
        {isAlone && <AloneBar line={line} tid={order.id ?? ''} />}
      </SkuRow>
    );
  },
);

/** Leads to a separate application for goods that can't be returned together with others. */
const AloneBar = ({ line: { skuId, canReturn }, tid }: { line: ReturnApplyLine; tid: string }) => (
  <View style={styles.bar}>
    {canReturn && <Icon name="info" size={14} color={look.soft} />}
    <Text style={styles.note}>{canReturn && '该商品仅支持单独售后'}</Text>
    <KitButton
      size="small"
      type="primaryLine"
      onPress={() => msg.emit('router: goToNext', { routeName: 'ReturnFirstStepVop', tid, skuId })}
    >
      {canReturn ? '退货退款' : '申请退款'}
    </KitButton>
  </View>
);

const styles = StyleSheet.create({
  bar: { marginTop: look.gap, flexDirection: 'row', alignItems: 'center', gap: 4 },
  note: { flex: 1, fontSize: 12, color: look.soft },
});
