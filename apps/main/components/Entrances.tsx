import { StyleSheet, View } from 'react-native';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { pageCard } from '~/tykit/cards';
import { Image } from '~/tykit/image/Image';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { openDraw } from '../openDraw';

interface Entrance {
  title: string;
  picture: number;
  /** Gives the destination, or opens it itself if a request has to come first. */
  to: () => Destination | Promise<void>;
}

/** The entrances to the mall's areas. */
const entrances: Entrance[] = [
  {
    title: '领券中心',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f3ab.webp'),
    to: () => ({ routeName: 'CouponCenter' }),
  },
  {
    title: '限时秒杀',
    picture: require('@lobehub/fluent-emoji-3d/assets/23f0.webp'),
    to: () => ({ routeName: 'FlashSale' }),
  },
  {
    title: '拼团',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f46b.webp'),
    to: () => ({ routeName: 'GrouponCenter' }),
  },
  {
    title: '积分商城',
    picture: require('@lobehub/fluent-emoji-3d/assets/1fa99.webp'),
    to: () => ({ routeName: 'PointsMall' }),
  },
  {
    title: '每日签到',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f4c5.webp'),
    to: () => ({ routeName: 'Sign' }),
  },
  {
    title: '礼品卡',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f4b3.webp'),
    to: () => ({ routeName: 'MyGiftCard' }),
  },
  {
    title: '品牌中心',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f3f7-fe0f.webp'),
    to: () => ({ routeName: 'BrandCenter' }),
  },
  {
    title: '砍价',
    picture: require('@lobehub/fluent-emoji-3d/assets/2702-fe0f.webp'),
    to: () => ({ routeName: 'BargainHome' }),
  },
  {
    title: '抽奖',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f3b0.webp'),
    to: openDraw,
  },
  {
    title: '全部分类',
    picture: require('@lobehub/fluent-emoji-3d/assets/1f4c2.webp'),
    to: () => ({ routeName: session.routerList?.includes('category') ? 'AllListWithTarBar' : 'AllList' }),
  },
];

function enter(place: Destination | Promise<void>): void {
  if ('routeName' in place) msg.emit('router: goToNext', place);
}

export function Entrances() {
  return (
    <View style={styles.card}>
      {entrances.map(({ title, picture, to }) => (
        <Tap key={title} label={title} onPress={() => enter(to())} style={styles.entrance}>
          <Image source={picture} style={styles.picture} />
          <Text style={{ fontSize: 12 }}>{title}</Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, paddingVertical: 6, flexDirection: 'row', flexWrap: 'wrap' },
  entrance: { width: '20%', paddingVertical: 8, alignItems: 'center', gap: 6 },
  picture: { width: 36, height: 36 },
});
