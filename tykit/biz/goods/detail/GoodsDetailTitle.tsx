import { StyleSheet, View } from 'react-native';
import { type DetailedSku, type GoodsVO, ThirdPlatformType } from '~/api/records/goods';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { copyText } from '~/tykit/device/copyText';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { useTitle } from '~/tykit/page/useTitle';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The article number of the outside source, or else of the seller. */
export function codeOf({ thirdPlatformSkuId, thirdPlatformType, goodsInfoNo = '' }: DetailedSku) {
  if (!thirdPlatformSkuId) return { caption: '商家商品编号：', code: goodsInfoNo };
  return {
    caption: `${thirdPlatformType === ThirdPlatformType.HUAWEI ? '华为' : '京东'}商品编号：`,
    code: thirdPlatformSkuId,
  };
}

/** The name of the goods, and their article number, which a tap copies. */
export function GoodsDetailTitle({ sku, goods }: { sku: DetailedSku; goods?: GoodsVO }) {
  const { caption, code } = codeOf(sku);
  const name = sku.goodsInfoName || goods?.goodsName;
  useTitle(name);
  return (
    <View style={{ gap: 6 }}>
      <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {sku.isSamClub && <SelfSalesLabel text="京东山姆" type="red" />}
        {sku.isSelf && <SelfSalesLabel text="京东自营" type="red" />}
        {name}
      </Text>
      {goods?.goodsSubtitle ? (
        <Text numberOfLines={3} style={styles.subtitle}>
          {goods.goodsSubtitle}
        </Text>
      ) : null}
      {code ? (
        <Tap label="复制商品编号" reach={8} onPress={() => void copyText(code)} style={styles.code}>
          <Text style={{ fontSize: 12, color: look.soft }}>{`${caption}${code}`}</Text>
          <Icon name="copy" size={14} color={look.soft} />
        </Tap>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 16, lineHeight: 23, fontWeight: '700' },
  subtitle: { lineHeight: 20, color: look.soft },
  code: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 4 },
});
