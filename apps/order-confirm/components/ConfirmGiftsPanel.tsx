import { ScrollView, StyleSheet, View } from 'react-native';
import type { FullGiftLevelVO } from '~/api/records/checkout';
import type { GoodsInfoVO } from '~/api/records/goods';
import { tip } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { Price } from '~/tykit/biz/price/Price';
import { Submit } from '~/tykit/buttons/Submit';
import { Check } from '~/tykit/check/Check';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Sheet } from '~/tykit/modal/Sheet';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { GiftChoice } from '../state';
import type { OrderConfirmStore } from '../store';
import { choiceOf, isSameGift, tickGift } from './giftChoice';

const BY_AMOUNT = 4;
const states = ['', '缺货', '失效', '无购买权限', '商品无货'];

/** The gifts of a promotion by level. Ticks take effect with "确定". */
export const ConfirmGiftsPanel = Relax<OrderConfirmStore>()(
  ['giftsMaskVisible', 'giftsList', 'selectedMarketingGifts', 'changeGiftsMask', 'chooseGift', 'chooseGiftConfirm'],
  ({ relaxProps: { giftsMaskVisible, giftsList, selectedMarketingGifts: chosen, ...store } }) => {
    if (!giftsMaskVisible) return null;
    const { levelList = [], giftList = [], marketingSubType } = giftsList;
    const close = () => store.changeGiftsMask(false);
    const tick = (gift: GiftChoice, level: FullGiftLevelVO) => {
      const next = tickGift(chosen, gift, level);
      if (next) store.chooseGift(next);
      else tip('只可参加1个满赠活动哦');
    };
    return (
      <Sheet visible title="领取赠品" onDismiss={close} style={styles.sheet}>
        <View style={styles.head}>
          <Text style={styles.title}>领取赠品</Text>
          <Tap label="关闭" reach={12} onPress={close} style={styles.close}>
            <Icon name="close" size={18} color={look.soft} />
          </Tap>
        </View>
        <ScrollView style={{ flexShrink: 1 }}>
          {levelList.map((level) => (
            <View key={String(level.giftLevelId)} style={styles.level}>
              <Text style={checkoutCards.soft}>
                满{marketingSubType === BY_AMOUNT ? level.fullAmount : `${level.fullCount}件`}可获以下赠品，可选
                {level.giftType === 1 ? '一种' : '全部'}
              </Text>
              {level.fullGiftDetailList?.map((detail) => {
                const goods = giftList.find(({ goodsInfoId }) => goodsInfoId === detail.productId);
                if (!goods) return null;
                const gift = choiceOf(detail, goods.storeId);
                return (
                  <GiftRow
                    key={String(detail.giftDetailId)}
                    goods={goods}
                    count={detail.productNum}
                    isChosen={chosen.some((one) => isSameGift(one, gift))}
                    onTick={() => tick(gift, level)}
                  />
                );
              })}
            </View>
          ))}
        </ScrollView>
        <View style={[checkoutCards.line, styles.bar]}>
          <Text>已领{chosen.length}种</Text>
          <Submit isLinear text="确定" onClick={store.chooseGiftConfirm} />
        </View>
      </Sheet>
    );
  },
);

interface GiftRowProps {
  goods: GoodsInfoVO;
  count: number;
  isChosen: boolean;
  onTick: () => void;
}

function GiftRow({ goods, count, isChosen, onTick }: GiftRowProps) {
  const state = states[goods.goodsStatus ?? 0];
  return (
    <View style={styles.row}>
      <Check checked={isChosen} label={goods.goodsInfoName} onCheck={onTick} />
      <View>
        <TYImage src={goods.goodsInfoImg} resizeMode="contain" style={styles.picture} />
        {state ? <Text style={styles.state}>{state}</Text> : null}
      </View>
      <View style={{ flex: 1, gap: 2 }}>
        <View style={checkoutCards.line}>
          <Text numberOfLines={1} style={{ flex: 1 }}>
            {goods.goodsInfoName}
          </Text>
          <Text style={checkoutCards.soft}>
            ×{count}
            {goods.goodsUnit}
          </Text>
        </View>
        <Text numberOfLines={1} style={checkoutCards.soft}>
          {goods.specText}
        </Text>
        <Price price={0} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '75%' },
  head: { height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, fontWeight: '500' },
  close: { position: 'absolute', right: 16 },
  level: { paddingHorizontal: look.edge, paddingBottom: look.edge, gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 60, height: 60, borderRadius: 4, backgroundColor: look.muted },
  state: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    fontSize: 10,
    textAlign: 'center',
    color: '#FFFFFF',
    backgroundColor: look.dim,
  },
  bar: { padding: look.edge, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: look.hairline },
});
