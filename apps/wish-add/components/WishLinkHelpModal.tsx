import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';

/** Shows how to copy the link of goods at the shop that sells them. */
export const WishLinkHelpModal = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <BottomPanel visible={visible} title="如何获取商品链接" onClose={onClose} style={styles.panel}>
    <Step number={1} text="进入商品详情，点击右上角分享按钮">
      <View style={styles.top}>
        <Icon name="back" size={20} color={look.soft} />
        <Marked icon="share" />
      </View>
      <View style={styles.goods}>
        <Icon name="package" size={72} color={look.pale} />
      </View>
      <View style={styles.line} />
      <View style={[styles.line, { width: '50%' }]} />
    </Step>
    <Step number={2} text="在分享弹窗中，点击复制链接">
      <View style={styles.goods}>
        <Icon name="package" size={72} color={look.pale} />
      </View>
      <View style={styles.sheet}>
        <Way icon="chat" text="好友" />
        <Way icon="moments" text="朋友圈" />
        <View style={styles.way}>
          <Marked icon="copy" />
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>复制链接</Text>
        </View>
      </View>
    </Step>
  </BottomPanel>
);

function Step({ number, text, children }: { number: number; text: string; children: ReactNode }) {
  return (
    <View style={styles.step}>
      <View style={styles.title}>
        <View style={[styles.number, { backgroundColor: theme.getThemeColor() }]}>
          <Text style={{ fontSize: 12, color: theme.getThemeTextColor() }}>{number}</Text>
        </View>
        <Text style={{ flex: 1 }}>{text}</Text>
      </View>
      <View style={styles.phone}>{children}</View>
    </View>
  );
}

const Marked = ({ icon }: { icon: IconName }) => (
  <View style={[styles.marked, { borderColor: theme.getThemeColor() }]}>
    <Icon name={icon} size={20} color={theme.getThemeColor()} />
  </View>
);

const Way = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.way}>
    <View style={[styles.marked, { borderColor: look.hairline }]}>
      <Icon name={icon} size={20} color={look.soft} />
    </View>
    <Text style={{ fontSize: 12, color: look.soft }}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  panel: { height: '80%', maxHeight: '80%' },
  step: { padding: look.edge, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  title: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  number: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  phone: {
    alignSelf: 'center',
    width: 220,
    height: 400,
    padding: look.edge,
    gap: look.edge,
    borderRadius: 24,
    borderWidth: 4,
    borderColor: look.hairline,
    overflow: 'hidden',
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  goods: {
    height: 200,
    borderRadius: look.radius,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.ground,
  },
  line: { height: 12, borderRadius: 6, backgroundColor: look.muted },
  sheet: {
    marginTop: 'auto',
    marginHorizontal: -look.edge,
    marginBottom: -look.edge,
    paddingVertical: 24,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderTopColor: look.hairline,
  },
  way: { flex: 1, alignItems: 'center', gap: 4 },
  marked: { width: 40, height: 40, borderRadius: 20, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
});
