import { StyleSheet, View } from 'react-native';
import { Price } from '~/tykit/biz/price/Price';
import { Check } from '~/tykit/check/Check';
import { AccessibilityLabel } from '~/tykit/constants';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onGoGoodsDetailClick } from '../actions/open';
import type { Gift } from '../rules/gifts';
import { GONE } from '../rules/lines';
import { GoodsPicture } from './GoodsPicture';

const { GOODS_CHECKBOX, JUMP } = AccessibilityLabel.SHOP_CART;

/** A gift that belongs to a promotion's goods. */
export function GiftSkuItem({ gift }: { gift: Gift }) {
  const { goodsInfoId, goodsInfoName = '', specText, goodsStatus, productNum } = gift;
  return (
    <View style={styles.row}>
      <Check gifts label={`赠品 ${goodsInfoName}`} accessibilityLabel={`${GOODS_CHECKBOX}-${goodsInfoName}`} />
      <Tap
        label={`赠品 ${goodsInfoName}`}
        id={`${JUMP}-${goodsInfoName}`}
        disabled={goodsStatus === GONE}
        onPress={() => onGoGoodsDetailClick(goodsInfoId)}
        style={styles.goods}
      >
        <GoodsPicture src={gift.goodsInfoImg} goodsStatus={goodsStatus} />
        <View style={styles.words}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            <View style={styles.tag}>
              <LinearGradient {...blue} style={StyleSheet.absoluteFill} />
              <Text style={styles.tagText}>赠品</Text>
            </View>{' '}
            {goodsInfoName}
          </Text>
          {specText ? (
            <Text numberOfLines={1} style={styles.soft}>
              {specText}
            </Text>
          ) : null}
          <View style={styles.bottom}>
            <Price price={0} />
            <Text style={styles.soft}>×{productNum}</Text>
          </View>
        </View>
      </Tap>
    </View>
  );
}

const blue = gradient('#5CB8FF', '#3D7EFF');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  goods: { flex: 1, flexDirection: 'row', gap: 8 },
  words: { flex: 1, gap: 4 },
  tag: { width: 28, height: 14, borderRadius: 2, overflow: 'hidden' },
  tagText: { fontSize: 10, lineHeight: 14, color: '#FFFFFF', textAlign: 'center' },
  soft: { fontSize: 12, color: look.soft },
  bottom: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', marginTop: 'auto' },
});
