import { StyleSheet, View } from 'react-native';
import type { WishListVO } from '~/api/records/help';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { stateOf, WishStatus } from '~/tykit/biz/wishes/states';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { addGoods, askToDelete } from '../operations';

export function WishRow({ wish, onDeleted }: { wish: WishListVO; onDeleted: () => unknown }) {
  const { id: wishIdNo, imageList: [picture] = [], wishGoodsName = '', createTime } = wish;
  const openDetail = () => msg.emit('router: goToNext', { routeName: 'WishDetail', wishIdNo });
  const { text, color } = stateOf(wish);
  return (
    <View style={styles.card}>
      <Tap label={`心愿单 ${wishGoodsName}`} onPress={openDetail} style={{ gap: look.gap }}>
        <Text style={styles.soft}>{`心愿单ID：${wish.wishIdNo ?? ''}`}</Text>
        <View style={styles.goods}>
          {picture ? (
            <TYImage src={picture} resizeMode="cover" style={styles.picture} />
          ) : (
            <View style={[styles.picture, styles.none]}>
              <Picture of="goods" size={44} />
            </View>
          )}
          <View style={{ flex: 1, gap: look.gap }}>
            <Text numberOfLines={2} style={{ paddingRight: 48 }}>
              {wishGoodsName}
            </Text>
            <Text
              style={styles.soft}
            >{`登记时间：${createTime ? formatBy(createTime, 'yyyy-MM-dd hh:mm') : '-'}`}</Text>
          </View>
        </View>
      </Tap>
      <View style={styles.foot}>
        <Note wish={wish} />
        <Keys wish={wish} openDetail={openDetail} onDeleted={onDeleted} />
      </View>
      <View pointerEvents="none" style={[styles.stamp, { borderColor: color }]}>
        <Text style={{ fontSize: 12, fontWeight: '600', color }}>{text}</Text>
      </View>
    </View>
  );
}

/** The result of the wish, or the reason for a refusal. */
function Note({ wish: { status, cancelReason, rejectReason } }: { wish: WishListVO }) {
  const isAchieved = status === WishStatus.ACHIEVED;
  const reason = status === WishStatus.VOIDED ? cancelReason : status === WishStatus.REJECTED && rejectReason;
  return (
    <Text numberOfLines={2} style={[styles.soft, { flex: 1 }]}>
      {(isAchieved || status === WishStatus.VOIDED || status === WishStatus.REJECTED) && (
        <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>
          {isAchieved ? '心愿已达成： ' : '未达成原因： '}
        </Text>
      )}
      {isAchieved ? '已上架' : reason}
    </Text>
  );
}

interface KeysProps {
  wish: WishListVO;
  openDetail: () => void;
  onDeleted: () => unknown;
}

function Keys({ wish: { id, status, goodsInfoId: skuId }, openDetail, onDeleted }: KeysProps) {
  const edit = () => msg.emit('router: goToNext', { routeName: 'WishAdd', wishIdNo: id });
  if (status === WishStatus.ACHIEVED && skuId)
    return (
      <>
        <KitButton
          size="middle"
          type="primaryLine"
          onPress={() => msg.emit('router: push', { routeName: 'GoodsDetail', skuId })}
        >
          商品详情
        </KitButton>
        <KitButton size="middle" icon="cart" onPress={() => addGoods(id, skuId)}>
          加购
        </KitButton>
      </>
    );
  const isNew = status === WishStatus.SUBMITTED;
  return (
    <>
      {isNew && (
        <KitButton size="middle" type="greyLine" onPress={() => askToDelete(id, onDeleted)}>
          删除
        </KitButton>
      )}
      {(isNew || status === WishStatus.REJECTED) && (
        <KitButton size="middle" type="primaryLine" onPress={edit}>
          编辑
        </KitButton>
      )}
      {(isNew || status === WishStatus.WORKED_ON) && (
        <KitButton size="middle" onPress={openDetail}>
          详情
        </KitButton>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: look.gap, overflow: 'hidden' },
  goods: { flexDirection: 'row', gap: look.edge },
  picture: { width: 80, height: 80, borderRadius: 6 },
  none: { alignItems: 'center', justifyContent: 'center', backgroundColor: look.muted },
  soft: { fontSize: 12, color: look.soft },
  foot: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  stamp: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: 64,
    height: 64,
    borderRadius: 32,
    borderWidth: 2,
    opacity: 0.7,
    alignItems: 'center',
    justifyContent: 'center',
    transform: [{ rotate: '20deg' }],
  },
});
