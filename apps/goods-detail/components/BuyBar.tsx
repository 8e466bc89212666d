import { StyleSheet } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { QL, Relax, type StateMap } from '~/core/state/store';
import { theme } from '~/core/theme';
import { GoodsDetailCountDown } from '~/tykit/biz/goods/detail/GoodsDetailCountDown';
import { GoodsBar } from '~/tykit/biz/goods/page/GoodsBar';
import { Submit } from '~/tykit/buttons/Submit';
import { AccessibilityLabel } from '~/tykit/constants';
import { HintBar } from '~/tykit/page/HintBar';
import { type BarAction, type BarButton, barButtons, whyBlocked } from '../rules/buttons';
import type { DetailState } from '../state';
import type { GoodsDetailStore } from '../store';

const GREY = ['#E6E6E6', '#CCCCCC'] as const;
const { ADDCART, PAY } = AccessibilityLabel.GOODS_DEATIL;

const barQL = QL('the bar', [
  [],
  (state: StateMap<DetailState>) => {
    const page = state.toObject();
    return { why: whyBlocked(page), buttons: barButtons(page, serverNow()) };
  },
]);

/** How the goods can be bought. */
export const GoodsDetailBuyBar = Relax<GoodsDetailStore>()(
  [
    'openChooser',
    'getCouponIfNeed',
    'changeNoStockVisible',
    'changeNoStockAddressVisible',
    'reload',
    'goodsInfo',
    'goods',
    { bar: barQL },
  ],
  ({ relaxProps: { bar, goodsInfo, goods, openChooser, getCouponIfNeed, ...store } }) => {
    const buy = () => {
      if (goodsInfo) void getCouponIfNeed(goodsInfo.goodsInfoId);
      openChooser('1', true);
    };
    const actions: Record<BarAction, () => unknown> = {
      add: () => openChooser('1'),
      buy,
      rush: () => openChooser('1', true),
      exchange: () => openChooser('1'),
      buyCycle: () => openChooser('1'),
      otherGoods: () => store.changeNoStockVisible(true),
      otherAddress: () => store.changeNoStockAddressVisible(true),
    };
    return (
      <>
        {bar.why && <HintBar text={bar.why} style={{ paddingVertical: 8 }} />}
        <GoodsBar>
          {bar.buttons.map((button) => (
            <BuyButton
              key={button.text}
              button={button}
              goodsName={goods?.goodsName}
              onPress={button.action && actions[button.action]}
              onStart={() => void store.reload()}
            />
          ))}
        </GoodsBar>
      </>
    );
  },
);

interface BuyButtonProps {
  button: BarButton;
  goodsName?: string;
  onPress?: () => unknown;
  onStart: () => void;
}

function BuyButton({ button, goodsName = '', onPress, onStart }: BuyButtonProps) {
  const { text, action, isOutline, isGrey, startsAt } = button;
  return (
    <Submit
      text={
        startsAt ? (
          <>
            <GoodsDetailCountDown key={String(startsAt)} showTimeDays until={startsAt} overHandler={onStart} />
            {text}
          </>
        ) : (
          text
        )
      }
      isLinear={!isOutline || isGrey}
      colors={isGrey ? GREY : undefined}
      disabled={!action}
      onClick={onPress}
      accessibilityLabel={`${action === 'add' ? ADDCART : PAY}-${goodsName}`}
      boxStyle={[styles.button, isOutline && !isGrey && { backgroundColor: theme.getCurrentBackgroundAlpha() }]}
      btnStyle={{ paddingHorizontal: 4 }}
      btnTextStyle={[
        { fontSize: 16 },
        isOutline && !isGrey && { color: theme.getThemeColor() },
        isGrey && { color: '#FFFFFF' },
      ]}
    />
  );
}

const styles = StyleSheet.create({ button: { flex: 1, width: undefined, height: 44, borderRadius: 22 } });
