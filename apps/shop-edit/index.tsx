import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { device } from '~/platform/device';
import { commissionOf } from '~/tykit/biz/goods/commission';
import { isShort } from '~/tykit/biz/goods/facts';
import { ShopKey } from '~/tykit/biz/goods/ShopKey';
import { StatusCover } from '~/tykit/biz/goods/StatusCover';
import { MarketingLabel } from '~/tykit/biz/labels/MarketingLabel';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { useOffer } from '~/tykit/biz/price/offer';
import { Price } from '~/tykit/biz/price/Price';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { SortableGrid } from '~/tykit/list/SortableGrid';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type Featured, FeaturedGoods } from './featured';

/** High enough for two lines of the name, the spec, the labels and the price, even in a larger font. */
const ROW = 104;
const GRID_SIDE = 28;
const { bottom } = device.insets;

/** The grid of the goods: one column, or three pictures in a row. */
function layoutOf(isList: boolean, width: number) {
  if (isList) return { columns: 1, slot: { width, height: ROW + 16 }, padding: { top: 12, bottom } };
  const side = Math.floor((width - 2 * GRID_SIDE) / 3);
  return { columns: 3, slot: { width: side, height: side }, padding: { top: GRID_SIDE, side: GRID_SIDE, bottom } };
}

/** Sorts the goods of a distributor's shop, and removes some of them. */
export default function ShopEdit() {
  const [goods, setGoods] = useState<readonly Featured[]>([]);
  const [isList, setList] = useState(true);
  const layout = layoutOf(isList, useWindowDimensions().width);
  const [shop] = useState(() => new FeaturedGoods(setGoods));
  const { standIn } = useLoaded(shop.load);

  const key = () => (
    <Tap label={isList ? '大图' : '列表'} onPress={() => setList(!isList)} style={styles.key}>
      <Icon name={isList ? 'photo' : 'list'} size={18} />
      <Text style={{ fontSize: 10 }}>{isList ? '大图' : '列表'}</Text>
    </Tap>
  );
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="编辑精选商品" renderRight={key} />
      <HintBar text="长按商品可拖动排序" />
      {standIn ??
        (goods.length ? (
          <SortableGrid
            key={String(isList)}
            {...layout}
            items={goods}
            keyOf={({ goodsInfoId }) => goodsInfoId}
            nameOf={({ goodsInfoName = '' }) => goodsInfoName}
            renderItem={(one) => {
              const item = { goods: one, onDelete: () => shop.remove(one.goodsInfoId) };
              return isList ? <FeaturedRow {...item} /> : <FeaturedPicture {...item} side={layout.slot.width} />;
            }}
            onMove={shop.move}
          />
        ) : (
          <TYEmpty desc="没有搜到任何商品~" />
        ))}
    </View>
  );
}

interface ItemProps {
  goods: Featured;
  onDelete: () => unknown;
}

function FeaturedRow({ goods, onDelete }: ItemProps) {
  const { price } = useOffer(goods, 'list');
  const isOut = isShort(goods);
  const color = isOut ? look.pale : theme.getThemeColor();
  const pale = isOut && { color: look.pale };
  return (
    <View style={styles.row}>
      <Still src={goods.goodsInfoImg} size={ROW} radius={8}>
        <StatusCover status={isOut ? 1 : 0} />
      </Still>
      <View style={{ flex: 1 }}>
        <Text numberOfLines={2} style={[styles.name, pale]}>
          {goods.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          {goods.goodsInfoName}
        </Text>
        {goods.specText ? (
          <Text numberOfLines={1} style={[styles.spec, pale]}>
            {goods.specText}
          </Text>
        ) : null}
        <MarketingLabel goodsLabel={goods.goodsLabelList} />
        <View style={styles.foot}>
          <Price price={price} buyPoint={goods.buyPoint} />
          <View style={[styles.earning, { borderColor: color }]}>
            <Text style={{ fontSize: 10, color }}>赚{addZero(commissionOf(goods))}</Text>
          </View>
          <View style={{ flex: 1 }} />
          <ShopKey isInShop onPress={onDelete} />
        </View>
      </View>
    </View>
  );
}

interface StillProps {
  src?: string;
  size: number;
  radius: number;
  /** Drawn over the picture. */
  children?: ReactNode;
}

/** Ignores touches, since a browser would otherwise drag the picture itself instead of its place. */
const Still = ({ src, size, radius, children }: StillProps) => (
  <View pointerEvents="none">
    <TYImage
      src={src}
      resizeMode="cover"
      style={{ width: size, height: size, borderRadius: radius, backgroundColor: look.ground }}
    />
    {children}
  </View>
);

const FeaturedPicture = ({ goods, onDelete, side }: ItemProps & { side: number }) => (
  <View style={[styles.tile, { width: side - 18, height: side - 18 }]}>
    <Still src={goods.goodsInfoImg} size={side - 28} radius={6} />
    <Tap label={`删除${goods.goodsInfoName ?? ''}`} reach={10} onPress={onDelete} style={styles.remove}>
      <Icon name="clear" size={20} color={theme.getThemeColor()} />
    </Tap>
  </View>
);

const styles = StyleSheet.create({
  key: { width: 48, height: 44, marginRight: 4, alignItems: 'center', justifyContent: 'center', gap: 2 },
  row: { height: ROW, paddingHorizontal: look.edge, flexDirection: 'row', gap: 10, backgroundColor: look.card },
  name: { fontSize: 13, lineHeight: 17 },
  spec: { fontSize: 10, lineHeight: 14, color: look.soft },
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  earning: { paddingHorizontal: 3, borderWidth: StyleSheet.hairlineWidth, borderRadius: 3 },
  tile: { alignItems: 'center', justifyContent: 'center' },
  remove: { position: 'absolute', top: -4, right: -4 },
});
