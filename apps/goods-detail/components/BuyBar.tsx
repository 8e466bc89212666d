import { StyleSheet, View } from 'react-native';
import { serverNow } from '../../../api/serverClock';
import { msg } from '../../../core/msg';
import { noop, QL, Relax, type StateMap } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { device } from '../../../platform/device';
import { GoodsDetailCountDown } from '../../../tykit/biz/goods/detail/GoodsDetailCountDown';
import { Submit } from '../../../tykit/buttons/Submit';
import { AccessibilityLabel } from '../../../tykit/constants';
import { Icon, type IconName } from '../../../tykit/Icon';
import { CountBadge } from '../../../tykit/labels/CountBadge';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { type BarAction, type BarButton, barButtons } from '../rules/buttons';
import type { DetailState } from '../state';
import type { GoodsDetailStore } from '../store';

/** Without the band that some phones keep free under it. */
export const BAR_HEIGHT = 56;

const GREY = ['#E6E6E6', '#CCCCCC'] as const;
const { ADDCART, PAY } = AccessibilityLabel.GOODS_DEATIL;

const stateQL = QL('the page', [[], (state: StateMap<DetailState>): DetailState => state.toObject()]);

/** Customer service, the cart, and how the goods can be bought. */
export const GoodsDetailBuyBar = Relax<GoodsDetailStore>()(
  {
    state: stateQL,
    openChooser: noop,
    getCouponIfNeed: noop,
    changeNoStockVisible: noop,
    changeNoStockAddressVisible: noop,
    openCustomerService: noop,
    reload: noop,
  },
  ({ relaxProps: { state, openChooser, getCouponIfNeed, ...store } }) => {
    const { goodsInfo, goods, purchaseCount } = state;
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
    const openCart = () => msg.emit('router: goToNext', { routeName: 'PurchaseOrderWithoutBottom' });
    return (
      <View style={styles.bar}>
        <Key icon="service" name="客服" onPress={() => void store.openCustomerService()} />
        <Key icon="cart" name="购物车" count={purchaseCount} onPress={openCart} />
        <View style={styles.buttons}>
          {barButtons(state, serverNow()).map((button) => (
            <BuyButton
              key={button.text}
              button={button}
              goodsName={goods?.goodsName}
              onPress={button.action && actions[button.action]}
              onStart={() => void store.reload()}
            />
          ))}
        </View>
      </View>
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
      btnTextStyle={[
        { fontSize: 16 },
        isOutline && !isGrey && { color: theme.getThemeColor() },
        isGrey && { color: '#FFFFFF' },
      ]}
    />
  );
}

const Key = ({
  icon,
  name,
  count = 0,
  onPress,
}: {
  icon: IconName;
  name: string;
  count?: number;
  onPress: () => void;
}) => (
  <Tap label={name} onPress={onPress} style={styles.key}>
    <Icon name={icon} size={22} />
    <Text style={{ fontSize: 10 }}>{name}</Text>
    <CountBadge count={count} style={{ top: 2, left: 24 }} />
  </Tap>
);

const styles = StyleSheet.create({
  bar: {
    height: BAR_HEIGHT + device.insets.bottom,
    paddingBottom: device.insets.bottom,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
    backgroundColor: look.card,
  },
  key: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', gap: 2 },
  buttons: { flex: 1, marginLeft: 8, flexDirection: 'row', gap: 8 },
  button: { flex: 1, width: undefined, height: 44, borderRadius: 22 },
});
