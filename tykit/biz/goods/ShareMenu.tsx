import { StyleSheet, View } from 'react-native';
import type { ListedSku } from '../../../api/records/discovery';
import { addZero } from '../../../core/util/format';
import { device } from '../../../platform/device';
import { LabelCheckbox } from '../../check/LabelCheckbox';
import { Icon } from '../../Icon';
import { look } from '../../look';
import { Sheet } from '../../modal/Sheet';
import { platformConst } from '../../platformConst';
import { Tap } from '../../Tap';
import { Text } from '../../Text';
import { getMarketing, MarketingTypeEnum } from '../price/marketing';

interface ShareMenuProps {
  /** What is shared. */
  goods?: ListedSku;
  /** Absent where nobody has a shop of their own. */
  addsToShop?: boolean;
  onAddToShop: (adds: boolean) => void;
  onShare: () => void;
  onClose: () => void;
}

/** Tells a distributor what sharing the goods brings. */
export function ShareMenu({ goods, addsToShop, onAddToShop, onShare, onClose }: ShareMenuProps) {
  const commission = addZero(getMarketing(goods?.marketingPluginLabels, MarketingTypeEnum.Distribution)?.pluginPrice);
  return (
    <Sheet visible onDismiss={onClose} style={{ paddingBottom: device.insets.bottom }}>
      <View style={styles.head}>
        <Text style={styles.title}>{`赚 ${commission}`}</Text>
        <Text style={styles.note}>{`好友通过你分享的链接购买此商品，你就能赚${commission}的利润~`}</Text>
      </View>
      <Tap label="图文分享" onPress={onShare} style={styles.way}>
        <Icon name="photo" size={32} color={platformConst.mainColor} />
        <Text style={{ fontSize: 12 }}>图文分享</Text>
      </Tap>
      {addsToShop !== undefined && (
        <View style={styles.shop}>
          <LabelCheckbox
            label="分享此商品后添加至我的店铺"
            checked={addsToShop}
            isCancelSelfChecked
            onClick={onAddToShop}
          />
        </View>
      )}
      <Tap label="取消分享" onPress={onClose} style={styles.cancel}>
        <Text>取消分享</Text>
      </Tap>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { padding: 16, alignItems: 'center', gap: 8 },
  title: { fontSize: 20, fontWeight: '600', color: platformConst.mainColor },
  note: { fontSize: 12, color: look.soft, textAlign: 'center' },
  way: { alignSelf: 'center', padding: 12, alignItems: 'center', gap: 6 },
  shop: { flexDirection: 'row', justifyContent: 'center' },
  cancel: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
