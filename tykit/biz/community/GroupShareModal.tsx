import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CommunityActivityVO, CommunityLeaderVO } from '~/api/records/community';
import { tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { parseJson, safeNameAndMobile } from '~/core/util/text';
import { Avatar } from '~/tykit/image/Avatar';
import { Image } from '~/tykit/image/Image';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Picture } from '~/tykit/Picture';
import { Loading } from '~/tykit/page/Loading';
import { platformConst } from '~/tykit/platformConst';
import { Text } from '~/tykit/Text';
import { codeSource } from '../share/GoodsPoster';
import { PosterSheet } from '../share/PosterSheet';
import { PriceRangeText } from './PriceRangeText';

interface GroupShareModalProps {
  activityInfo: CommunityActivityVO;
  /** The leader who shares the activity. */
  customerInfo: CommunityLeaderVO;
  closeVisible: () => void;
}

/** A poster with a QR code for buying from a community leader. Opening it registers him as the activity's helper. */
export function GroupShareModal({ activityInfo, customerInfo, closeVisible }: GroupShareModalProps) {
  const { activityId, activityName, buyPoint = 0 } = activityInfo;
  // Undefined until the server has answered.
  const [qrCode, setQrCode] = useState<string>();
  const open = useEffectEvent(async (isOpen: () => boolean) => {
    const question = ask('POST /community/miniProgramQrCode', { body: { activityId } });
    void ask('POST /communityAssistRecord/add', { body: { activityId } });
    const answer = await question;
    if (!isOpen()) return;
    if (succeeded(answer)) return setQrCode(answer.context ?? '');
    tip('功能不可用');
    closeVisible();
  });
  useEffect(() => {
    let isOpen = true;
    void open(() => isOpen);
    return () => {
      isOpen = false;
    };
  }, []);

  if (qrCode === undefined)
    return (
      <Layer title="分享" onBack={closeVisible}>
        <Loading />
      </Layer>
    );
  return (
    <PosterSheet saveTitle="保存到相册" shareRecord={async () => ({})} onClose={closeVisible}>
      <View style={styles.head}>
        <Avatar src={customerInfo.headImg} size={40} />
        <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
          {safeNameAndMobile(customerInfo.leaderName)}
        </Text>
      </View>
      <Pictures of={picturesOf(activityInfo)} />
      <View style={styles.info}>
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {activityName}
          </Text>
          <View style={styles.price}>
            {buyPoint > 0 && (
              <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>
                {buyPoint}
                <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>积分+</Text>
              </Text>
            )}
            <PriceRangeText activity={activityInfo} />
          </View>
        </View>
        {qrCode ? (
          <View style={{ alignItems: 'center', gap: 2 }}>
            <Image source={codeSource(qrCode)} style={{ width: 60, height: 60 }} />
            <Text style={{ fontSize: 10, color: look.soft }}>长按立即购买</Text>
          </View>
        ) : null}
      </View>
    </PosterSheet>
  );
}

const MOST = 9;

/** A single product's picture. Otherwise the activity's own pictures come first, then those of its goods. */
export function picturesOf({ images, esGoodsInfoVOList: goods = [] }: CommunityActivityVO): string[] {
  const ofGoods = goods.map(({ goodsInfoImg = '' }) => goodsInfoImg);
  if (goods.length === 1) return ofGoods;
  const pictures = parseJson<{ artworkUrl?: string }[]>(images);
  const ofActivity = Array.isArray(pictures) ? pictures.map((picture) => picture?.artworkUrl ?? '') : [];
  return [...ofActivity, ...ofGoods].slice(0, MOST);
}

/** The side of a picture and the gap between pictures, as shares of the screen's width. */
function measures(count: number) {
  if (count === 1) return { side: 0.64, gap: 0, borderRadius: 6 };
  return count < 5 ? { side: 0.312, gap: 0.016, borderRadius: 4 } : { side: 0.208, gap: 0.008, borderRadius: 4 };
}

function Pictures({ of: pictures }: { of: readonly string[] }) {
  const { side, gap, borderRadius } = measures(pictures.length);
  const { screenWidth } = platformConst;
  const width = screenWidth * side;
  const style = { width, height: width, borderRadius, backgroundColor: look.muted };
  return (
    <View style={[styles.pictures, { width: screenWidth * 0.656, gap: screenWidth * gap }]}>
      {pictures.map((src, at) =>
        src ? (
          <TYImage key={at} src={src} resizeMode="cover" style={style} />
        ) : (
          <Picture key={at} of="goods" size={width} />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pictures: { alignSelf: 'center', flexDirection: 'row', flexWrap: 'wrap' },
  info: { padding: look.edge, flexDirection: 'row', gap: 8 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: 2 },
});
