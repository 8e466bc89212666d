import { StyleSheet, View } from 'react-native';
import { addZero } from '~/core/util/format';
import { LabelCheckbox } from '~/tykit/check/LabelCheckbox';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Sheet } from '~/tykit/modal/Sheet';
import { platformConst } from '~/tykit/platformConst';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** A way to share, with its icon. */
export interface ShareWay {
  name: string;
  icon: IconName;
  run: () => void;
}

/** Makes the title and the note that tell a distributor's commission. */
export type EarningWords = (amount: string) => [title: string, note: string];

const inMall: EarningWords = (amount) => [`赚 ${amount}`, `好友通过你分享的链接购买此商品，你就能赚${amount}的利润~`];

interface ShareMenuProps {
  /** A distributor's commission for each sale, in yuan; absent if sharing earns nothing. */
  earning?: number;
  words?: EarningWords;
  ways: readonly ShareWay[];
  /** Whether the goods are also added to the user's own shop; absent if he has none. */
  addsToShop?: boolean;
  onAddToShop: (adds: boolean) => void;
  onClose: () => void;
}

/** The menu with the ways to share goods, and the commission. */
export function ShareMenu({ earning, words = inMall, ways, addsToShop, onAddToShop, onClose }: ShareMenuProps) {
  const isEarned = earning !== undefined;
  const [earned, note] = words(addZero(earning ?? 0));
  const title = isEarned ? earned : '分享给好友';
  return (
    <Sheet visible title={title} onDismiss={onClose}>
      <View style={styles.head}>
        <Text style={[styles.title, isEarned && { color: platformConst.mainColor }]}>{title}</Text>
        {isEarned && <Text style={styles.note}>{note}</Text>}
      </View>
      <View style={styles.ways}>
        {ways.map(({ name, icon, run }) => (
          <Tap key={name} label={name} onPress={run} style={styles.way}>
            <Icon name={icon} size={32} color={platformConst.mainColor} />
            <Text style={{ fontSize: 12 }}>{name}</Text>
          </Tap>
        ))}
      </View>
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
  title: { fontSize: 20, fontWeight: '600' },
  note: { fontSize: 12, color: look.soft, textAlign: 'center' },
  ways: { flexDirection: 'row', justifyContent: 'center' },
  way: { width: '25%', paddingVertical: 12, alignItems: 'center', gap: 6 },
  shop: { flexDirection: 'row', justifyContent: 'center' },
  cancel: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
