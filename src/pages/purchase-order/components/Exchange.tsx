import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Price } from '~/tykit/biz/price/Price';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon } from '~/tykit/Icon';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onDeleteGoodsPreferentialClick, openLayer } from '../actions/layers';
import { cartMain } from '../constant';
import { isUnlocked } from '../rules/exchange';
import { GoodsPicture } from './GoodsPicture';

/** The exchange purchase that is shown at this line, with the chosen offers. */
export function Exchange({ goodsInfoId }: { goodsInfoId: string }) {
  const marketingId = cartMain.use((state) => state.exchangeAt[goodsInfoId]);
  const isEdit = cartMain.use((state) => state.isEdit);
  return marketingId && !isEdit ? <Entry marketingId={marketingId} /> : null;
}

function Entry({ marketingId }: { marketingId: string }) {
  const levels = cartMain.use((state) => state.preferentialDetailObj[marketingId]) ?? [];
  const total = cartMain.use((state) => state.preferentialMarketTotalObj[marketingId]);
  const offers = cartMain.use((state) => state.checkedPreferentialList);
  const [first] = levels;
  if (!first) return null;
  const isOpen = levels.some((level) => isUnlocked(level, total));
  const threshold = first.fullAmount ? `${first.fullAmount}元` : `${first.fullCount}件`;
  const text = isOpen ? '去换购' : '看看换购商品';
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <KitLabel name="换购" />
        <Text numberOfLines={1} style={styles.text}>
          {isOpen ? '您已满足换购条件' : `满${threshold}可换购商品`}
        </Text>
        <Tap label={text} reach={10} onPress={() => openLayer({ kind: 'exchange', marketingId })} style={styles.link}>
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{text}</Text>
          <Icon name="next" size={12} color={theme.getThemeColor()} />
        </Tap>
      </View>
      {offers
        .filter(({ id }) => id.startsWith(`${marketingId}_`))
        .map(({ id, goodsInfoVO, preferentialAmount }) => (
          <View key={id} style={styles.row}>
            <GoodsPicture src={goodsInfoVO?.goodsInfoImg} size={40} />
            <View style={{ flex: 1 }}>
              <Text numberOfLines={1} style={{ fontSize: 12 }}>
                {goodsInfoVO?.goodsInfoName}
              </Text>
              <Price isPreferential price={preferentialAmount} />
            </View>
            <SlowTap
              label={`不换购${goodsInfoVO?.goodsInfoName ?? ''}`}
              reach={12}
              onPress={() => onDeleteGoodsPreferentialClick(id)}
            >
              <Icon name="delete" size={16} color={look.soft} />
            </SlowTap>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginLeft: 28, marginBottom: 8, padding: 8, gap: 8, borderRadius: 6, backgroundColor: look.ground },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flex: 1, fontSize: 12 },
  link: { flexDirection: 'row', alignItems: 'center' },
});
