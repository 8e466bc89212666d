import { StyleSheet, View } from 'react-native';
import type { BargainedSku } from '~/api/records/games';
import { CompanyType } from '~/api/records/goods';
import { theme } from '~/core/theme';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { pageCard } from '~/tykit/cards';
import { gradient } from '~/tykit/gradient';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { FormerPrice } from '../price/FormerPrice';
import { getLinePrice } from '../price/prices';
import { BargainPriceLine } from './BargainPriceLine';
import { BARGAIN_STATUS, type BargainStatus } from './status';

interface BargainCardProps {
  sku?: BargainedSku;
  status: BargainStatus;
  bargainPrice?: number;
  marketPrice?: number;
  bargainedAmount?: number;
  onPress: () => void;
  /** Without it the button does nothing. */
  onButton?: () => unknown;
}

const PICTURE = 112;
const BUTTON = 40;
const RED = gradient('#FF7A45', '#F5222D');
const GREY = gradient('#C8C8C8', '#B0B0B0');

/** Goods of a bargain, with the price cut so far and a button for the buyer's next step. */
export function BargainCard({ sku, status, onPress, onButton, ...amounts }: BargainCardProps) {
  const former = getLinePrice(amounts.bargainPrice, amounts.marketPrice, sku?.linePrice);
  const isOff = status === 'over' || status === 'lack';
  const ground = isOff ? GREY : status === 'continue' ? RED : gradient(...theme.getLinearColor());
  const onTheme = status === 'continue' || isOff ? '#FFFFFF' : theme.getThemeTextColor();
  return (
    <View style={pageCard}>
      <Tap label={sku?.goodsInfoName ?? '砍价商品'} onPress={onPress} style={styles.goods}>
        <TYImage src={sku?.goodsInfoImg} resizeMode="cover" style={styles.picture} />
        <View style={styles.words}>
          <View style={styles.title}>
            {sku?.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
            <Text numberOfLines={2} style={{ flex: 1, lineHeight: 20 }}>
              {sku?.goodsInfoName}
            </Text>
          </View>
          <BargainPriceLine status={status} {...amounts} />
          <FormerPrice price={former} style={{ fontSize: 12 }} />
        </View>
      </Tap>
      {/* Beside the card's `Tap`: an iPhone's screen reader finds no button inside another. Touches on a disabled button
          reach the card. */}
      <View pointerEvents={onButton ? 'auto' : 'none'} style={styles.place}>
        <SlowTap label={BARGAIN_STATUS[status]} disabled={!onButton} onPress={onButton} style={styles.button}>
          <LinearGradient {...ground} style={StyleSheet.absoluteFill} />
          <Text style={{ color: onTheme }}>{BARGAIN_STATUS[status]}</Text>
        </SlowTap>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  goods: { padding: look.edge, flexDirection: 'row', gap: look.edge },
  picture: { width: PICTURE, height: PICTURE, borderRadius: 4, backgroundColor: look.muted },
  words: { flex: 1, gap: 4, paddingBottom: BUTTON + 4 },
  title: { minHeight: 40, flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  place: { position: 'absolute', left: PICTURE + 2 * look.edge, right: look.edge, bottom: look.edge },
  button: {
    height: BUTTON,
    borderRadius: BUTTON / 2,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
