import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import { msg } from '~/core/msg';
import { AddCart } from '~/tykit/buttons/AddCart';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { MarketingLabel } from '../labels/MarketingLabel';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { MarketingPriceTag } from '../price/MarketingPriceTag';
import { getMarketings, isSoldApart } from '../price/marketing';
import { useOffer } from '../price/offer';
import { PaidMemberPrice } from '../price/PaidMemberPrice';
import { Price } from '../price/Price';
import { showActivityMaskDesc, showCartCount, showShare } from '../price/switches';
import { only, shows } from './columns';
import { isForCart, isShort, saleInfoOf, storeLabelOf } from './facts';

interface GoodsItemProps {
  goods: ListedSku;
  /** A row with a small picture, or a card with a large one, of which two stand side by side. */
  form: 'row' | 'card';
  /** The details to show, as numbers of the columns. */
  displayField?: readonly number[];
  /** The mall shows evaluations. */
  isShow?: boolean;
  /** Shows the sales in any case while the mall shows no evaluations. */
  tellsSales?: boolean;
  /** Large counts are shown with their tenths. */
  inTenths?: boolean;
  isDistributor?: boolean;
  /** Also shows the price with a paid membership. */
  tellsMembership?: boolean;
  /** The goods are no longer sold. */
  isGone?: boolean;
  onPress: (goods: ListedSku) => void;
  /** Without this function the goods have no cart button. */
  onAdd?: (goods: ListedSku) => void;
  /** Called for goods on which a distributor earns: he shares them instead of buying them. */
  onShare?: (goods: ListedSku) => void;
  /** The text with a distributor's commission for one piece. */
  earning?: string;
  /** A counter for the pieces in the cart, which replaces the cart button. */
  counter?: ReactNode;
  /** Replaces all other controls of the goods, and may be 64 wide. */
  control?: ReactNode;
}

const PLAIN = only('price', 'self_label', 'marketing_label', 'goods_label', 'shopping_cart');

/** Goods in a list. */
export function GoodsItem({ goods, form, displayField = PLAIN, onPress, onAdd, onShare, ...props }: GoodsItemProps) {
  const { goodsInfoId, goodsInfoName = '', specText, goodsSubtitle } = goods;
  const tells = (column: Parameters<typeof shows>[1]) => shows(displayField, column);
  const activities = useMemo(() => getMarketings(goods.marketingPluginLabels), [goods.marketingPluginLabels]);
  const storeLabel = storeLabelOf(goods, tells('self_label'));
  const saleInfo = saleInfoOf(goods, displayField, props);
  const isCard = form === 'card';
  const isDistributor = Boolean(props.isDistributor);
  const isForSale = tells('shopping_cart') && isForCart(goods) && showCartCount(activities, false, isDistributor);

  /** The controls in the lower right corner, and the room that the texts leave for them. */
  const corner = (): { room: number; controls?: ReactNode } => {
    if (props.control) return { room: 80, controls: props.control };
    if (isDistributor && onShare && showShare(activities))
      return { room: 64, controls: <ShareKey onPress={() => onShare(goods)} /> };
    if (!isForSale || !(onAdd || props.counter)) return { room: 0 };
    const isApart = isSoldApart(goods.marketingPluginLabels);
    if (props.counter && !isApart) return { room: 80, controls: props.counter };
    const add = () => (isApart ? onPress : onAdd)?.(goods);
    return { room: 32, controls: <AddCart disableAdd={false} skuId={goodsInfoId} spuAddCartFunc={add} /> };
  };
  const { room: marginRight, controls } = corner();
  const hasStore = tells('belonging_store') && goods.storeName && goods.storeId;

  return (
    <View style={isCard ? styles.card : styles.row}>
      <Tap
        label={goodsInfoName}
        id={`${AccessibilityLabel.GOODS_LIST.JUMP}-${goodsInfoName}`}
        onPress={() => onPress(goods)}
        style={isCard ? { flex: 1 } : styles.beside}
      >
        <View style={!isCard && { width: '36%' }}>
          <TYImage
            src={goods.goodsInfoImg}
            resizeMode="cover"
            share={isCard ? '48%' : '36%'}
            style={isCard ? styles.large : styles.small}
          />
          <Band
            text={props.isGone ? '失效' : isShort(goods) ? '缺货' : showActivityMaskDesc(activities)}
            isRound={!isCard}
          />
        </View>
        <View style={[styles.texts, isCard && styles.inset]}>
          <Text numberOfLines={2} style={styles.name}>
            {storeLabel && <SelfSalesLabel {...storeLabel} />}
            {goodsInfoName}
          </Text>
          {tells('spec') && specText ? <Note>{specText}</Note> : null}
          {tells('subtitle') && goodsSubtitle ? <Note>{goodsSubtitle}</Note> : null}
          <MarketingLabel
            marketingLabels={goods.marketingLabels}
            couponLabels={goods.couponLabels}
            grouponLabel={goods.grouponLabel}
            goodsLabel={goods.goodsLabelList}
            listView={!isCard}
            pluginType={goods.pluginType}
            showSellLabel={tells('marketing_label')}
            showGoodsLabel={tells('goods_label')}
          />
          {saleInfo.length > 0 && <Note isSmall={isCard}>{saleInfo.join(' | ')}</Note>}
          {props.earning && <Earning text={props.earning} />}
          <View style={[styles.price, !hasStore && { marginRight }]}>
            {tells('price') && <ListedPrice goods={goods} tellsMembership={props.tellsMembership} />}
          </View>
          {hasStore && <View style={styles.store} />}
        </View>
      </Tap>
      {hasStore && (
        <View pointerEvents="box-none" style={[styles.foot, isCard ? styles.inset : styles.inRow]}>
          {!isCard && <View style={{ width: '36%' }} />}
          <StoreKey goods={goods} style={{ marginRight }} />
        </View>
      )}
      <View style={[styles.control, isCard && { right: 8, bottom: 8 }]}>{controls}</View>
    </View>
  );
}

const Note = ({ isSmall, children }: { isSmall?: boolean; children: string }) => (
  <Text numberOfLines={1} style={[styles.note, isSmall && { fontSize: 10 }]}>
    {children}
  </Text>
);

function ListedPrice({ goods, tellsMembership }: Pick<GoodsItemProps, 'goods' | 'tellsMembership'>) {
  const { price, isFrom, label, linePrice, paidMember } = useOffer(goods, 'list');
  return (
    <>
      <Price
        price={price}
        isFrom={isFrom}
        buyPoint={goods.buyPoint}
        linePrice={linePrice}
        renderMarketingDesc={<MarketingPriceTag {...label} />}
        boxStyle={styles.prices}
      />
      {tellsMembership && <PaidMemberPrice paidMemberPrice={paidMember} />}
    </>
  );
}

/** A button that opens the store of the goods. */
const StoreKey = ({
  goods: { storeId = '', storeName },
  style,
}: Pick<GoodsItemProps, 'goods'> & { style: ViewStyle }) => (
  <Tap
    label={`进店 ${storeName}`}
    onPress={() => msg.emit('router: goToNext', { routeName: 'StoreMain', storeId })}
    style={[styles.store, style]}
  >
    <Text numberOfLines={1} style={[styles.note, { flexShrink: 1 }]}>
      {storeName}
    </Text>
    <Text numberOfLines={1} style={{ flexShrink: 0, fontSize: 12 }}>
      进店
    </Text>
    <Icon name="next" size={12} color={look.soft} />
  </Tap>
);

/** A text over the lower edge of the picture. */
function Band({ text, isRound }: { text?: string; isRound: boolean }) {
  if (!text) return null;
  return (
    <View style={[styles.band, isRound && styles.round]}>
      <Text numberOfLines={1} style={styles.bandText}>
        {text}
      </Text>
    </View>
  );
}

const Earning = ({ text }: { text: string }) => (
  <View style={styles.earning}>
    <Text style={{ fontSize: 10, color: platformConst.mainColor }}>{text}</Text>
  </View>
);

export const ShareKey = ({ onPress }: { onPress: () => void }) => (
  <Tap label="分享赚" reach={9} onPress={onPress} style={styles.share}>
    <Text style={{ fontSize: 12, color: platformConst.mainColor }}>分享赚</Text>
  </Tap>
);

/** The measures match those of the skeletons that the goods replace. */
const styles = StyleSheet.create({
  row: { paddingHorizontal: look.edge, paddingVertical: 6, backgroundColor: look.card },
  beside: { flexDirection: 'row', gap: 10 },
  small: { width: '100%', height: 128, borderRadius: 6, backgroundColor: look.ground },
  card: { width: '48%', borderRadius: 6, overflow: 'hidden', backgroundColor: look.card },
  large: { width: '100%', height: 170, backgroundColor: look.muted },
  texts: { flex: 1, gap: 4 },
  inset: { padding: 8 },
  name: { lineHeight: 20 },
  note: { fontSize: 12, lineHeight: 16, color: look.soft },
  price: { flex: 1, minHeight: 24, justifyContent: 'flex-end', overflow: 'hidden' },
  /** One line high: parts that don't fit beside the price wrap to a second line, which is hidden. */
  prices: { flexWrap: 'wrap', height: 24, overflow: 'hidden' },
  /** As high as the control at its right: the counter, or another button. */
  store: { height: 22, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row', gap: 10 },
  inRow: { paddingHorizontal: look.edge, paddingVertical: 6 },
  control: { position: 'absolute', right: look.edge, bottom: 6 },
  share: {
    height: 22,
    paddingHorizontal: 8,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: platformConst.mainColor,
    justifyContent: 'center',
  },
  earning: {
    alignSelf: 'flex-start',
    paddingHorizontal: 4,
    borderRadius: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: platformConst.mainColor,
  },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 20,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  round: { borderBottomLeftRadius: 6, borderBottomRightRadius: 6 },
  bandText: { fontSize: 12, color: '#FFFFFF' },
});
