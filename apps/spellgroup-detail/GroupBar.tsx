import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { GoodsBar } from '~/tykit/biz/goods/page/GoodsBar';
import { TYkit } from '~/tykit/biz/TYkit';
import { Submit } from '~/tykit/buttons/Submit';
import { KitLabel } from '~/tykit/labels/KitLabel';
import type { GrouponGoodsDetailStore } from './store';

const OPEN = 0;
const IN_ONE = 1;
const OVER = 4;
const GREY = ['#E6E6E6', '#CCCCCC'] as const;

/** The goods can be bought alone, or in a group. */
export const SpellGroupBottomBar = Relax<GrouponGoodsDetailStore>()(
  ['goods', 'goodsInfo', 'grouponDetails', 'waitGetLength', 'buyAlone', 'openGroup', 'showGroup'],
  ({ relaxProps: { goods, goodsInfo, grouponDetails, waitGetLength, buyAlone, openGroup, showGroup } }) => {
    const { grouponActivity, grouponDetailOptStatus, tradeGroupon } = grouponDetails;
    const { buyPoint, salePrice, marketPrice, grouponPrice } = goodsInfo ?? {};
    const points = Number(buyPoint) > 0 ? `${buyPoint}积分+` : '';
    const coupon = waitGetLength > 0 && (
      <View pointerEvents="none" style={styles.coupon}>
        <KitLabel name="领券" />
      </View>
    );
    return (
      <GoodsBar hasStore hasCart={!TYkit.isVirtualGoods(goods?.goodsType)}>
        {goodsInfo && (
          <View style={{ flex: 1 }}>
            <Submit
              text={`${points}¥${addZero(isLoginOrNotOpen() ? salePrice : marketPrice)}`}
              note="单独购买"
              onClick={buyAlone}
              boxStyle={[styles.button, styles.alone, { borderColor: theme.getThemeColor() }]}
              btnTextStyle={{ color: theme.getThemeColor() }}
            />
            {coupon}
          </View>
        )}
        {goodsInfo && grouponDetailOptStatus === OPEN && (
          <View style={{ flex: 1 }}>
            <Submit
              isLinear
              text={`¥${addZero(grouponPrice)}`}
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
