import { StyleSheet, View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { CountDownText } from '~/tykit/countdown/CountDownText';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Carousel } from '~/tykit/slider/Carousel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { MainStore, OrderTip } from '../store';

/** Reminds the buyer of unpaid orders, in cards that change automatically. */
export const OrderTips = Relax<MainStore>()(
  ['orderTips', 'orderTipsShow', 'removeOrderTipsItem', 'closeCountdown'],
  ({ relaxProps: { orderTips, orderTipsShow, removeOrderTipsItem, closeCountdown } }) => {
    if (!orderTipsShow || !orderTips.length) return null;
    return (
      <View style={styles.layer}>
        <Carousel
          items={orderTips}
          renderItem={(tip) => <Card tip={tip} onOver={() => removeOrderTipsItem(tip.id)} />}
        />
        <Tap label="关闭待付款提醒" onPress={closeCountdown} style={styles.close}>
          <View style={styles.mark}>
            <Icon name="close" size={12} color={look.soft} />
          </View>
        </Tap>
      </View>
    );
  },
);

function Card({ tip, onOver }: { tip: OrderTip; onOver: () => void }) {
  const { id, pic, orderTimeOut, marketingDiscountPrice } = tip;
  const color = theme.getThemeColor();
  return (
    <View style={{ paddingHorizontal: 16 }}>
      <Tap
        label="你有一笔订单待支付"
        onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: id })}
        style={styles.card}
      >
        <LinearGradient
          colors={['#FFFFFF', theme.getCurrentBackgroundAlpha()]}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={StyleSheet.absoluteFill}
        />
        {pic ? <Image source={imageAddress(pic)} style={styles.goods} /> : <Picture of="goods" size={34} />}
        <View style={{ gap: 2 }}>
          <Text>你有一笔订单待支付</Text>
          <View style={{ flexDirection: 'row' }}>
            {marketingDiscountPrice !== null && (
              <Text style={{ fontSize: 12 }}>
                享受促销立减
                <Text style={{ fontSize: 12, fontWeight: '700', color }}>{addZero(marketingDiscountPrice)}</Text>元
                {orderTimeOut && ' '}
              </Text>
            )}
            {orderTimeOut && (
              <CountDownText
                numberOfLines={1}
                showTimeDays
                timerName="OrderList"
                until={orderTimeOut}
                overHandler={onOver}
                timeStyle={{ fontSize: 12, color }}
              />
            )}
          </View>
        </View>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, bottom: 12 },
  card: {
    marginTop: 16,
    height: 56,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderRadius: 28,
    borderWidth: 1,
    borderColor: look.hairline,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.12)',
    overflow: 'hidden',
  },
  goods: { width: 34, height: 34, borderRadius: 4 },
  close: {
    position: 'absolute',
    top: 0,
    right: 4,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 1,
    borderColor: look.hairline,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
  },
});
