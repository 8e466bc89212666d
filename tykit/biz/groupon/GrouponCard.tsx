import { StyleSheet, View } from 'react-native';
import type { GrouponCenterVO } from '~/api/records/promotions';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { PointPrice } from '../price/PointPrice';
import { openGroupGoods } from './GrouponListItem';

/** Goods for group buying on a narrow card. Several cards stand side by side. */
export function GrouponCard({ goods, width }: { goods: GrouponCenterVO; width: number }) {
  const { goodsInfoId, goodsImg, goodsName = '', grouponPrice, grouponNum = 0, alreadyGrouponNum = 0 } = goods;
  return (
    <Tap label={goodsName} onPress={() => openGroupGoods(goodsInfoId)} style={[styles.card, { width }]}>
      <TYImage
        src={goodsImg}
        resizeMode="cover"
        style={{ width, height: width, borderRadius: 6, backgroundColor: look.ground }}
      />
      <Text numberOfLines={2} style={styles.name}>
        {goodsName}
      </Text>
      <PointPrice price={grouponPrice} />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <Text style={styles.note}>{grouponNum}人团</Text>
        <Text style={styles.note}>已拼{alreadyGrouponNum}</Text>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  /** Room for two lines. A minimum, because larger type needs more. */
  name: { minHeight: 36, fontSize: 12, lineHeight: 18 },
  note: { fontSize: 10, color: look.soft },
});
