import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Id } from '../../../api/records/common';
import { noop } from '../../../core/state/store';
import { device } from '../../../platform/device';
import { useKeyboardHeight } from '../../../uilib/useKeyboardHeight';
import { Icon } from '../../Icon';
import { isDistributor } from '../../login';
import { look } from '../../look';
import { Modal } from '../../Modal';
import { Sheet } from '../../Sheet';
import { Tap } from '../../Tap';
import { actionsOf, close } from './actions';
import { BuyButtons } from './BuyButtons';
import { buttonsOf } from './buttons';
import { ChosenGoods } from './ChosenGoods';
import { CountRow } from './CountRow';
import { stockOf } from './count';
import { LoadingStrip } from './LoadingStrip';
import { RetailChoose2Marketing } from './PromotionChoice';
import type { RetailChooseProps } from './props';
import { SpecPills } from './SpecPills';
import { useChoice } from './useChoice';
import { type Variant, variants } from './variants';

const isVirtual = (goodsType?: number) => goodsType === 1 || goodsType === 2;

/** The sheet in which a buyer picks a SKU of retail goods by its specs, and a count, and then buys. */
function RetailChoose({ variant, ...props }: RetailChooseProps & { variant: Variant }) {
  const { visible = false, data } = props;
  const choice = useChoice(props, variant);
  const { model, marketingId, flashSale, chooseValue, choosePromotion } = choice;
  const [changes, setChanges] = useState(0);
  const keyboardHeight = useKeyboardHeight();
  const { height } = useWindowDimensions();

  const sku = model.goodsInfo;
  const isVirtualGoods = props.isVirtualGoods ?? isVirtual(data?.goods?.goodsType);
  const buttons = buttonsOf(
    {
      ...props,
      model,
      flashSale,
      isVirtualGoods,
      goodsBuyTypes: props.goodsBuyTypes ?? data?.goods?.goodsBuyTypes,
      isDistributor: isDistributor(),
      now: Date.now(),
    },
    variant.buttons,
  );

  const chooseSpec = (value: Id | null, specIndex: number) => {
    chooseValue(value, specIndex);
    if (value !== null) setChanges(changes + 1);
  };
  /** Only goods that are not sent to anybody go without a promotion again. */
  const checkPromotion = (id: Id | undefined) => {
    if (String(id) !== String(marketingId)) choosePromotion(id ?? null);
    else if (isVirtualGoods || props.isBuyCycle) choosePromotion(null);
  };
  // A SKU that is still on its way is already the owner's.
  const dismiss = () => void close(props, choice.isAwaited ? undefined : choice.settled().goodsInfo).catch(noop);

  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={dismiss}>
      <Sheet
        visible={visible}
        onDismiss={dismiss}
        style={{
          maxHeight: Math.min(height * 0.75 + keyboardHeight, height - device.insets.top),
          paddingBottom: keyboardHeight || device.insets.bottom,
        }}
      >
        <View style={styles.head}>
          <ChosenGoods model={model} stock={stockOf(model, flashSale)} iepPriceName={props.iepInfo?.iepPriceName} />
          <Tap label="关闭" onPress={dismiss} style={styles.close}>
            <Icon name="close" color={look.soft} />
          </Tap>
        </View>
        <ScrollView keyboardShouldPersistTaps="handled" style={{ flexGrow: 0 }} contentContainerStyle={styles.content}>
          {model.goodsSpecs.map((spec, at) => (
            <SpecPills key={spec.specId} spec={spec} onChoose={(value) => chooseSpec(value, at)} />
          ))}
          {variant.hasPromotions && (
            <RetailChoose2Marketing
              marketingLabels={sku?.marketingPluginLabels}
              marketingId={marketingId}
              onCheck={checkPromotion}
            />
          )}
          <CountRow {...choice} />
        </ScrollView>
        <View style={styles.foot}>
          <BuyButtons
            buttons={buttons}
            actions={actionsOf(props, choice, variant)}
            goodsName={sku?.goodsInfoName}
            serverTime={props.serverTime}
            onStart={() => sku && props.queryPreBuyTime?.(sku.goodsInfoId)}
          />
          <LoadingStrip run={changes} />
        </View>
      </Sheet>
    </Modal>
  );
}

export const TYRetailChoose2 = (props: RetailChooseProps) => <RetailChoose {...props} variant={variants.retail} />;
export const RetailChoose3 = (props: RetailChooseProps) => <RetailChoose {...props} variant={variants.plain} />;
export const HomeRetailChoose = (props: RetailChooseProps) => <RetailChoose {...props} variant={variants.home} />;
export const DistributionRetailChoose = (props: RetailChooseProps) => (
  <RetailChoose {...props} variant={variants.distribution} />
);

const styles = StyleSheet.create({
  head: { padding: look.edge, paddingBottom: 0 },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { padding: look.edge, gap: 20 },
  foot: { margin: look.edge, marginTop: look.gap },
});
