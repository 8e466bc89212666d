import { StyleSheet, View } from 'react-native';
import type { DistributionCustomerVO } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { type Drawing, Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ShopToolsProps {
  distributor: DistributionCustomerVO;
  shopOpenFlag?: number;
}

/** Entries to the distributor's shop and to goods to promote. A disabled distributor sees the reason instead. */
export function ShopTools({ distributor: { forbiddenFlag, forbiddenReason }, shopOpenFlag }: ShopToolsProps) {
  const openShop = () =>
    forbiddenFlag
      ? msg.emit('store-forbid:visible', { visible: true, reason: forbiddenReason })
      : msg.emit('router: goToNext', { routeName: 'DistributionShopIndex' });
  return (
    <View style={styles.row}>
      {shopOpenFlag === 1 && (
        <Tool title="管理店铺" tag="管小店" picture="shop" isPale={Boolean(forbiddenFlag)} onPress={openShop} />
      )}
      <Tool
        title="推广商品"
        tag="赚佣金"
        picture="cart"
        onPress={() => msg.emit('router: goToNext', { routeName: 'DistributionGoodsList', top: true })}
      />
      <Tool
        title="素材广场"
        tag="去分享"
        picture="book"
        onPress={() => msg.emit('router: goToNext', { routeName: 'MaterialCircle' })}
      />
    </View>
  );
}

interface ToolProps {
  title: string;
  tag: string;
  picture: Drawing;
  isPale?: boolean;
  onPress: () => void;
}

const Tool = ({ title, tag, picture, isPale, onPress }: ToolProps) => (
  <Tap label={title} onPress={onPress} style={styles.tool}>
    <Text style={{ fontWeight: '600' }}>{title}</Text>
    <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{tag}</Text>
    <Picture of={picture} size={32} style={[styles.picture, isPale && { opacity: 0.3 }]} />
  </Tap>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: look.gap },
  tool: { flex: 1, height: 76, padding: 10, gap: 4, borderRadius: look.radius, backgroundColor: look.card },
  picture: { position: 'absolute', right: 8, bottom: 8 },
});
