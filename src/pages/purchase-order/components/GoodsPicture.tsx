import { StyleSheet, View } from 'react-native';
import { StatusCover, statusTexts } from '~/tykit/biz/goods/StatusCover';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';

interface GoodsPictureProps {
  src?: string;
  goodsStatus?: number;
  size?: number;
}

/** The picture of goods. If they can't be bought, it shows the reason. */
export function GoodsPicture({ src, goodsStatus, size = 80 }: GoodsPictureProps) {
  const status = Number(goodsStatus ?? 0);
  return (
    <View>
      <TYImage src={src} style={[styles.picture, { width: size, height: size }]} />
      <StatusCover status={status} text={statusTexts[status]} />
    </View>
  );
}

const styles = StyleSheet.create({ picture: { borderRadius: 6, backgroundColor: look.ground } });
