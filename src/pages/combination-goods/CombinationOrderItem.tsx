import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { DetailedSku } from '~/api/records/goods';
import type { MarketingSuit } from '~/api/records/promotions';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { OfferedGoods } from '~/tykit/biz/goods/detail/OfferedGoods';
import { openGoods } from '~/tykit/biz/goods/open';
import { SkuPrice } from '~/tykit/biz/price/SkuPrice';
import { Submit } from '~/tykit/buttons/Submit';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { skusOf } from './packages';

interface CombinationOrderItemProps {
  orderItem: MarketingSuit;
  isOpen: boolean;
  onPress: () => void;
  onBuy: () => Promise<void>;
}

/** A package with its price and saving. Unfolded it also shows its goods. */
export function CombinationOrderItem({ orderItem, isOpen, onPress, onBuy }: CombinationOrderItemProps) {
  const {
    mainImage,
    marketingName = '',
    suitsPrice,
    suitsNoNeedPrice,
  } = orderItem.marketingSuitsGoodsInfoDetailVO ?? {};
  const accent = { color: theme.getThemeColor() };
  return (
    <View style={styles.card}>
      <Tap label={marketingName} selected={isOpen} onPress={onPress} style={styles.head}>
        <TYImage src={mainImage} resizeMode="cover" style={styles.picture} />
        <View style={{ flex: 1, gap: 6 }}>
          <Text numberOfLines={2} style={{ fontWeight: '500' }}>
            {marketingName}
          </Text>
          <View style={styles.prices}>
            <Text style={[styles.price, accent]}>￥{addZero(suitsPrice)}</Text>
            <Text style={{ fontSize: 12 }}>
              最高省<Text style={[{ fontSize: 12 }, accent]}>￥{addZero(suitsNoNeedPrice)}</Text>
            </Text>
          </View>
        </View>
        <Icon name={isOpen ? 'up' : 'down'} size={16} color={look.soft} />
      </Tap>
      {isOpen && <Parts skuIds={skusOf([orderItem])} />}
      <Submit isLinear text="购买套餐" onClick={() => checkNavigate(onBuy)} boxStyle={styles.button} />
    </View>
  );
}

const askSku = (skuId: string) =>
  isLoginOrNotOpen()
    ? ask('GET /goods/new/sku/:skuId', { skuId })
    : ask('GET /goods/unLogin/new/sku/:skuId', { skuId });

/** The goods of a package. Those that fail to load are left out. */
async function loadParts(skuIds: readonly string[]): Promise<ApiResponse<DetailedSku[]>> {
  const answers = await Promise.all(skuIds.map(askSku));
  const answer = answers.find(succeeded) ?? answers[0];
  return { code: '', ...answer, context: answers.flatMap(({ context }) => context?.goodsInfo ?? []) };
}

/** The goods of a package with their single prices. */
const Parts = ({ skuIds }: { skuIds: readonly string[] }) => (
  <View style={[styles.parts, { minHeight: skuIds.length * 64 + (skuIds.length - 1) * 10 + 20 }]}>
    <LoadedPart load={() => loadParts(skuIds)}>
      {(parts) =>
        parts.map((sku) => (
          <OfferedGoods key={sku.goodsInfoId} sku={sku} count={1} onPress={() => openGoods(sku)}>
            <SkuPrice sku={sku} size={16} />
          </OfferedGoods>
        ))
      }
    </LoadedPart>
  </View>
);

const styles = StyleSheet.create({
  card: { padding: look.edge, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 72, height: 72, borderRadius: 6, backgroundColor: look.ground },
  prices: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  price: { fontSize: 16, fontWeight: '600' },
  parts: { padding: 10, gap: 10, borderRadius: 6, backgroundColor: look.ground },
  button: { alignSelf: 'flex-end' },
});
