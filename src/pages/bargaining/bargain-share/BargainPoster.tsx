import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { BargainVO } from '~/api/records/games';
import { config } from '~/core/config';
import { succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { sub } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { safeNameAndMobile } from '~/core/util/text';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { codeSource } from '~/tykit/biz/share/GoodsPoster';
import { PosterSheet } from '~/tykit/biz/share/PosterSheet';
import { Avatar } from '~/tykit/image/Avatar';
import { Image } from '~/tykit/image/Image';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** A poster that invites friends to help: goods, price after the full reduction, and a code for the bargain. */
export function BargainPoster({ bargain, onClose }: { bargain: BargainVO; onClose: () => void }) {
  const { bargainId, customerAccount = '', goodsInfoVO, bargainGoodsVO } = bargain;
  const { marketPrice = 0, bargainPrice = 0 } = bargainGoodsVO ?? {};
  const [code, setCode] = useState('');
  useEffect(() => {
    const plugin = config.blended ? 'dadu-plugin-orbel-d' : 'null';
    void ask('GET /config/getBargainQrCode/:bargainId/:plugin', { bargainId, plugin }).then((answer) => {
      if (succeeded(answer)) setCode(answer.context ?? '');
      else tipFailure(answer);
    });
  }, [bargainId]);
  const former = getLinePrice(bargainPrice, marketPrice, goodsInfoVO?.linePrice);
  const onTheme = { color: theme.getThemeTextColor() };
  return (
    <PosterSheet
      title="分享给好友帮我砍价"
      isForFriends
      isReady={Boolean(code)}
      saveTitle="保存海报"
      shareRecord={async () => ({})}
      onClose={onClose}
    >
      <LinearGradient colors={theme.getLinearColor()} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.band} />
      <View style={styles.sharer}>
        <Avatar size={40} />
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={[{ fontSize: 12 }, onTheme]}>
            by "{safeNameAndMobile(customerAccount)}" 的分享
          </Text>
          <Text style={[{ fontSize: 18, fontWeight: '600' }, onTheme]}>快来帮我砍一刀</Text>
        </View>
      </View>
      <TYImage src={goodsInfoVO?.goodsInfoImg} resizeMode="cover" style={styles.picture} />
      <View style={styles.info}>
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {goodsInfoVO?.goodsInfoName}
          </Text>
          <View style={styles.price}>
            <Text style={[styles.tag, { backgroundColor: theme.getThemeColor() }, onTheme]}>砍价享</Text>
            <Text style={{ fontSize: 16, fontWeight: '700', color: theme.getThemeColor() }}>
              ¥{addZero(sub(marketPrice, bargainPrice))}
            </Text>
            {former > 0 && <Text style={styles.former}>¥{addZero(former)}</Text>}
          </View>
        </View>
        <View style={{ width: 68, alignItems: 'center' }}>
          {code ? <Image source={codeSource(code)} style={styles.code} /> : <View style={styles.code} />}
          <Text style={{ fontSize: 10, color: look.soft }}>长按帮TA砍价</Text>
        </View>
      </View>
    </PosterSheet>
  );
}

/** Everything on the poster's card has this width. */
const column = { width: '90%', maxWidth: 248, alignSelf: 'center' } as const;

const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 168 },
  sharer: { ...column, height: 72, flexDirection: 'row', alignItems: 'center', gap: 8 },
  picture: {
    ...column,
    aspectRatio: 1,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  info: { ...column, flexDirection: 'row', gap: 8, paddingVertical: 12 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  tag: { paddingHorizontal: 4, borderRadius: 2, fontSize: 10, lineHeight: 16 },
  former: { fontSize: 10, color: look.faint, textDecorationLine: 'line-through' },
  code: { width: 64, height: 64 },
});
