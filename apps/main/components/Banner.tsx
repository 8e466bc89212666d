import { StyleSheet, View } from 'react-native';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { Image } from '~/tykit/image/Image';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Carousel } from '~/tykit/slider/Carousel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface Page {
  title: string;
  note: string;
  picture: number;
  colors: [string, string];
  to: Destination;
}

const pages: Page[] = [
  {
    title: '先领券，再下单',
    note: '领券中心 · 福点直接抵',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f381.webp'),
    colors: ['#FFE9D6', '#FFD2A8'],
    to: { routeName: 'CouponCenter' },
  },
  {
    title: '每日限时抢购',
    note: '整点开抢 · 抢完即止',
    picture: require('@lobehub/fluent-emoji-3d/assets/23f3.webp'),
    colors: ['#FFE3E0', '#FFC2B8'],
    to: { routeName: 'RushToBuy' },
  },
  {
    title: '积分当钱花',
    note: '积分商城 · 热门好物兑换',
    picture: require('@lobehub/fluent-emoji-3d/assets/1fa99.webp'),
    colors: ['#FFF3CF', '#FFE08A'],
    to: { routeName: 'PointsMall' },
  },
];

/** The mall's permanent offers, in pages that change automatically. */
export function Banner() {
  return (
    <View style={styles.frame}>
      <Carousel items={pages} stay={5_000} renderItem={(page) => <Offer {...page} />} />
    </View>
  );
}

function Offer({ title, note, picture, colors, to }: Page) {
  return (
    <Tap label={title} onPress={() => msg.emit('router: goToNext', to)} style={styles.page}>
      <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={StyleSheet.absoluteFill} />
      <View style={{ flex: 1, gap: 8, alignItems: 'flex-start' }}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.note}>{note}</Text>
        <View style={[styles.button, { backgroundColor: theme.getThemeColor() }]}>
          <Text style={{ fontSize: 12, color: theme.getThemeTextColor() }}>去看看</Text>
        </View>
      </View>
      <Image source={picture} draggable={false} style={styles.picture} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  frame: { marginHorizontal: look.edge, borderRadius: look.radius, overflow: 'hidden' },
  page: { height: 136, padding: 12, flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 20, fontWeight: '700', color: '#7A2A12' },
  note: { color: '#A0512F' },
  button: { height: 24, paddingHorizontal: 12, borderRadius: 12, justifyContent: 'center' },
  picture: { width: 108, height: 108 },
});
