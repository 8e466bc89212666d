import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { FROM_ABROAD } from '~/api/records/goods';
import type { FlashSaleInfoResponse } from '~/api/records/promotions';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { CrossBorderIcon } from '~/tykit/biz/labels/CrossBorderIcon';
import { Price } from '~/tykit/biz/price/Price';
import { KitButton } from '~/tykit/buttons/KitButton';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { waitInLine } from './queue';

/** A queue: the buyer waits until he can buy goods of a flash sale. */
export default function FlashSaleGoodsPanicBuying({ route }: ScreenProps<'FlashSaleGoodsPanicBuying'>) {
  const { flashSaleGoodsId = '', flashSaleGoodsNum } = route.params;
  const [info, setInfo] = useState<FlashSaleInfoResponse>({});
  /** False for visitors, who aren't in the queue until they log in. */
  const [isInLine, setInLine] = useState(true);
  useEffect(() => {
    let isOpen = true;
    void ask('POST /flashsale/getFlashSaleInfo', { body: { flashSaleGoodsId } }).then((answer) => {
      if (isOpen && succeeded(answer)) setInfo(answer.context);
    });
    void waitInLine({ flashSaleGoodsId, flashSaleGoodsNum }, () => isOpen, setInLine);
    return () => {
      isOpen = false;
    };
  }, [flashSaleGoodsId, flashSaleGoodsNum]);

  const { goods, goodsInfo, specText, price } = info;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="抢购中" />
      <View style={styles.card}>
        <TYImage src={goods?.goodsImg} resizeMode="cover" style={styles.picture} />
        <View style={{ flex: 1, gap: 6 }}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {goodsInfo?.pluginType === FROM_ABROAD && <CrossBorderIcon />}
            {goodsInfo?.goodsInfoName || goods?.goodsName}
          </Text>
          <Text numberOfLines={1} style={{ fontSize: 12, color: look.soft }}>
            {specText}
          </Text>
          <View style={{ marginTop: 'auto', gap: 4 }}>
            {price !== undefined && <Price price={price} />}
            {isInLine && <Text style={{ color: theme.getThemeColor() }}>积极抢购中...</Text>}
          </View>
        </View>
      </View>
      <View style={styles.wait}>
        {isInLine ? (
          <>
            <Rushing />
            <Text style={{ color: look.soft }}>正在排队，请不要离开</Text>
          </>
        ) : (
          <KitButton size="large" onPress={() => checkNavigate(() => setInLine(true))}>
            登录后继续排队
          </KitButton>
        )}
      </View>
    </View>
  );
}

/** An animation that runs while the buyer waits. */
function Rushing() {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const step = (toValue: number) =>
      Animated.timing(progress, { toValue, duration: 600, easing: Easing.inOut(Easing.quad), useNativeDriver: true });
    const rushing = Animated.loop(Animated.sequence([step(1), step(0)]));
    rushing.start();
    return () => rushing.stop();
  }, [progress]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [6, -6] });
  return (
    <View style={styles.frame}>
      <Animated.View style={{ transform: [{ translateY }] }}>
        <Picture of="rocket" size={36} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: look.edge,
    padding: look.edge,
    flexDirection: 'row',
    gap: 10,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  picture: { width: 128, height: 128, borderRadius: 6, backgroundColor: look.ground },
  frame: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
  },
  wait: { marginTop: 40, alignItems: 'center', gap: 16 },
});
