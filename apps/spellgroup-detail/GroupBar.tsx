import { StyleSheet, View } from 'react-native';
import type { DetailedSku } from '~/api/records/goods';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { GoodsBar } from '~/tykit/biz/goods/page/GoodsBar';
import { useOffer } from '~/tykit/biz/price/offer';
import { TYkit } from '~/tykit/biz/TYkit';
import { Submit } from '~/tykit/buttons/Submit';
import { KitLabel } from '~/tykit/labels/KitLabel';
import type { GrouponGoodsDetailStore } from './store';

const OPEN = 0;
const IN_ONE = 1;
const OVER = 4;
const GREY = ['#E6E6E6', '#CCCCCC'] as const;

/** Buys the goods alone, at the price of their ordinary page. */
function Alone({ sku, onPress }: { sku: DetailedSku; onPress: () => unknown }) {
  const offer = useOffer(sku);
  // If the record has no labels, its `salePrice` is the customer's own price.
  const price = (!sku.marketingPluginLabels && isLoginOrNotOpen() && sku.salePrice) || offer.price;
  const points = Number(sku.buyPoint) > 0 ? `${sku.buyPoint}积分+` : '';
  return (
    <Submit
      text={`${points}¥${addZero(price)}`}
      note="单独购买"
      onClick={onPress}
      boxStyle={[styles.button, styles.alone, { borderColor: theme.getThemeColor() }]}
      btnTextStyle={{ color: theme.getThemeColor() }}
    />
  );
}

/** The buttons to buy alone or in a group. */
export const SpellGroupBottomBar = Relax<GrouponGoodsDetailStore>()(
  ['goods', 'goodsInfo', 'grouponDetails', 'waitGetLength', 'buyAlone', 'openGroup', 'showGroup'],
  ({ relaxProps: { goods, goodsInfo, grouponDetails, waitGetLength, buyAlone, openGroup, showGroup } }) => {
    const { grouponActivity, grouponDetailOptStatus, tradeGroupon } = grouponDetails;
    const coupon = waitGetLength > 0 && (
      <View pointerEvents="none" style={styles.coupon}>
        <KitLabel type="red" name="领券" />
      </View>
    );
    return (
      <GoodsBar hasStore hasCart={!TYkit.isVirtualGoods(goods?.goodsType)}>
        {goodsInfo && (
          <View style={{ flex: 1 }}>
            <Alone sku={goodsInfo} onPress={buyAlone} />
            {coupon}
          </View>
        )}
        {goodsInfo && grouponDetailOptStatus === OPEN && (
          <View style={{ flex: 1 }}>
            <Submit
              isLinear
              text={`¥${addZero(goodsInfo.grouponPrice)}`}
              note={`${grouponActivity?.grouponNum ?? 0}人拼`}
              onClick={openGroup}
              boxStyle={styles.button}
            />
            {coupon}
          </View>
        )}
        {grouponDetailOptStatus === IN_ONE && (
          <Submit
            isLinear
            text="查看拼团详情"
            onClick={() => showGroup(tradeGroupon?.grouponNo)}
            boxStyle={[styles.button, { flex: 1, width: undefined }]}
          />
        )}
        {grouponDetailOptStatus === OVER && (
          <Submit
            isLinear
            disabled
            colors={GREY}
            text="拼团已结束"
            boxStyle={[styles.button, { flex: 1, width: undefined }]}
          />
        )}
      </GoodsBar>
    );
  },
);

const styles = StyleSheet.create({
  button: { width: '100%', height: 44, borderRadius: 22 },
  alone: { borderWidth: 1, backgroundColor: '#FFFFFF' },
  coupon: { position: 'absolute', top: -6, right: 0 },
});
