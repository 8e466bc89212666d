import { useState } from 'react';
import type { Id } from '~/api/records/common';
import { serverNow } from '~/api/serverClock';
import { noop } from '~/core/noop';
import { isSameId } from '~/core/util/sameId';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { TYkit } from '~/tykit/biz/TYkit';
import { ChooserSheet } from '../sheet/ChooserSheet';
import { SpecPills } from '../sheet/SpecPills';
import { actionsOf, close } from './actions';
import { buttonsOf } from './buttons';
import { ChosenGoods } from './ChosenGoods';
import { CountRow } from './CountRow';
import { stockOf } from './count';
import { RetailChoose2Marketing } from './PromotionChoice';
import type { RetailChooseProps } from './props';
import { useChoice } from './useChoice';
import { type Variant, variants } from './variants';

/** The sheet in which a buyer picks a SKU of retail goods by its specs, and a count, and then buys. */
function RetailChoose({ variant, ...props }: RetailChooseProps & { variant: Variant }) {
  const { visible = false, data } = props;
  const choice = useChoice(props, variant);
  const { model, marketingId, flashSale, chooseValue, choosePromotion } = choice;
  const [changes, setChanges] = useState(0);

  const sku = model.goodsInfo;
  const isVirtualGoods = props.isVirtualGoods ?? TYkit.isVirtualGoods(data?.goods?.goodsType);
  const buttons = buttonsOf(
    {
      ...props,
      model,
      flashSale,
      isVirtualGoods,
      goodsBuyTypes: props.goodsBuyTypes ?? data?.goods?.goodsBuyTypes,
      isDistributor: isDistributor(),
      now: serverNow(),
    },
    variant.buttons,
  );
  /** Another SKU is loading: the buyer must not buy the one that is still displayed. */
  const isChanging = props.switchFlag || choice.isAwaited;

  const chooseSpec = (value: Id | null, specIndex: number) => {
    chooseValue(value, specIndex);
    if (value !== null && props.fetchWithChangeSpec) setChanges(changes + 1);
  };
  /** Chooses a promotion. A second tap removes it, but only for virtual goods and periodic purchases. */
  const checkPromotion = (id: Id | undefined) => {
    if (!isSameId(id, marketingId)) choosePromotion(id ?? null);
    else if (isVirtualGoods || props.isBuyCycle) choosePromotion(null);
  };
  // A SKU that is still loading is not handed back: the parent itself is loading it.
  const dismiss = () => void close(props, choice.isAwaited ? undefined : choice.settled().goodsInfo).catch(noop);

  return (
    <ChooserSheet
      visible={visible}
      onDismiss={dismiss}
      head={<ChosenGoods model={model} stock={stockOf(model, flashSale)} iepPriceName={props.iepInfo?.iepPriceName} />}
      sum={<CountRow {...choice} />}
      buttons={isChanging ? buttons.map(({ text }) => ({ text })) : buttons}
      actions={actionsOf(props, choice, variant)}
      goodsName={sku?.goodsInfoName}
      onStart={() => sku && props.queryPreBuyTime?.(sku.goodsInfoId)}
      changes={changes}
    >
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
    </ChooserSheet>
  );
}

export const TYRetailChoose2 = (props: RetailChooseProps) => <RetailChoose {...props} variant={variants.retail} />;
export const RetailChoose3 = (props: RetailChooseProps) => <RetailChoose {...props} variant={variants.plain} />;
export const HomeRetailChoose = (props: RetailChooseProps) => <RetailChoose {...props} variant={variants.home} />;
export const DistributionRetailChoose = (props: RetailChooseProps) => (
  <RetailChoose {...props} variant={variants.distribution} />
);
