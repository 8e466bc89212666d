import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { QL, Relax, type StateMap } from '~/core/state/store';
import { theme } from '~/core/theme';
import { deepEqual } from '~/core/util/equal';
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

const stateQL = QL('the page', [[], (state: StateMap<DetailState>): DetailState => state.toObject()]);

/** The buttons that buy the goods. They depend on most of the page's state, and on the time. */
export const GoodsDetailBuyBar = Relax<GoodsDetailStore>()({ state: stateQL }, ({ relaxProps: { state } }) => (
  <Buttons why={whyBlocked(state)} buttons={barButtons(state, serverNow())} />
));

interface ButtonsProps {
  /** The reason why the goods can't be bought. */
  why?: string;
  buttons: readonly BarButton[];
}

const ButtonsView = Relax<GoodsDetailStore, ButtonsProps>()(
  [
    'openChooser',
    'getCouponIfNeed',
    'changeNoStockVisible',
    'changeNoStockAddressVisible',
    'reload',
    'goodsInfo',
    'goods',
  ],
  ({ why, buttons, relaxProps: { goodsInfo, goods, openChooser, getCouponIfNeed, ...store } }) => {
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
        {why && <HintBar text={why} style={{ paddingVertical: 8 }} />}
        <GoodsBar>
          {buttons.map((button) => (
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
/** Compares the buttons by value: most changes of the page leave them as they are. */
const Buttons = memo(ButtonsView, deepEqual);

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
