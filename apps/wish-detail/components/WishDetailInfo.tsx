import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WishDetailResponse, WishListVO } from '~/api/records/help';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { SkuPrice } from '~/tykit/biz/price/SkuPrice';
import { platforms, stateOf, WishStatus } from '~/tykit/biz/wishes/states';
import { copyText } from '~/tykit/device/copyText';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface WishDetailInfoProps {
  wish: WishListVO;
  /** The goods of the mall that fulfil the wish. */
  goods: WishDetailResponse['goodsInfoVO'];
  openPicture: (address: string) => void;
}

export function WishDetailInfo({ wish, goods, openPicture }: WishDetailInfoProps) {
  const { status, expectPrice, wishGoodsUrl = '', imageList = [], wishGoodsDetail } = wish;
  return (
    <>
      <View style={styles.card}>
        <View style={styles.line}>
          <Text style={styles.title}>心愿单状态</Text>
          <Text style={{ color: theme.getThemeColor() }}>{stateOf(wish).text}</Text>
        </View>
        <WishInfoRow label="登记时间" value={wish.createTime && formatBy(wish.createTime, 'yyyy-MM-dd hh:mm')} />
        {status === WishStatus.VOIDED && <WishInfoRow label="作废原因" value={wish.cancelReason} />}
        {status === WishStatus.REJECTED && <WishInfoRow label="驳回原因" value={wish.rejectReason} />}
      </View>
      {status === WishStatus.ACHIEVED && goods && <Goods {...goods} />}
      <View style={styles.card}>
        <Text style={styles.title}>心愿单信息</Text>
        <WishInfoRow label="商品名称" value={wish.wishGoodsName} />
        <WishInfoRow label="预期价格" value={expectPrice === undefined ? '' : `¥${addZero(expectPrice)}`} />
        <WishInfoRow label="商品品牌" value={wish.wishGoodsBrand} />
        <WishInfoRow label="所在平台" value={platforms[wish.platformType === 0 ? 0 : 1]} />
        <WishInfoRow label="商品链接">
          <View style={styles.line}>
            <Text style={[styles.soft, { flex: 1, minWidth: 0 }]}>{wishGoodsUrl}</Text>
            <Tap label="复制" reach={10} onPress={() => void copyText(wishGoodsUrl)}>
              <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>复制</Text>
            </Tap>
          </View>
        </WishInfoRow>
        {imageList.length > 0 && (
          <WishInfoRow label="商品图片">
            <View style={styles.pictures}>
              {imageList.map((src, at) => (
                <Tap key={src + at} label={`图片${at + 1}`} onPress={() => openPicture(src)}>
                  <TYImage src={src} resizeMode="cover" style={styles.picture} />
                </Tap>
              ))}
            </View>
          </WishInfoRow>
        )}
        {wishGoodsDetail ? (
          <WishInfoRow label="商品描述">
            <Text style={styles.soft}>{wishGoodsDetail}</Text>
          </WishInfoRow>
        ) : null}
      </View>
    </>
  );
}

function Goods(sku: NonNullable<WishDetailInfoProps['goods']>) {
  const { goodsInfoId, goodsInfoImg, goodsInfoName, specText } = sku;
  return (
    <Tap
      label={`商品详情 ${goodsInfoName ?? ''}`}
      onPress={() => msg.emit('router: push', { routeName: 'GoodsDetail', skuId: goodsInfoId })}
      style={styles.card}
    >
      <Text style={styles.title}>商品上架信息</Text>
      <View style={styles.goods}>
        <TYImage src={goodsInfoImg} style={styles.sku} />
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={2}>{goodsInfoName}</Text>
          <Text numberOfLines={2} style={styles.soft}>
            {specText}
          </Text>
        </View>
      </View>
      <View style={styles.line}>
        <View style={{ flex: 1 }}>
          <SkuPrice sku={sku} size={18} />
        </View>
        <Text style={styles.soft}>商品详情</Text>
        <Icon name="next" size={12} color={look.soft} />
      </View>
    </Tap>
  );
}

/** A label with its value beside it, or with other content below it. */
function WishInfoRow({ label, value, children }: { label: string; value?: string; children?: ReactNode }) {
  if (children)
    return (
      <View style={{ gap: look.gap }}>
        <Text>{label}</Text>
        {children}
      </View>
    );
  return (
    <View style={styles.row}>
      <Text style={{ minWidth: 72 }}>{label}</Text>
      <Text style={[styles.soft, styles.value]}>{value || '-'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, gap: look.gap, borderRadius: look.radius, backgroundColor: look.card },
  title: { flex: 1, fontSize: 16, fontWeight: '500' },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  row: { minHeight: 24, flexDirection: 'row', alignItems: 'flex-start' },
  value: { flex: 1, textAlign: 'right' },
  soft: { color: look.soft },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  picture: { width: 56, height: 56, borderRadius: 6 },
  goods: { flexDirection: 'row', gap: look.edge },
  sku: { width: 80, height: 80, borderRadius: 6 },
});
