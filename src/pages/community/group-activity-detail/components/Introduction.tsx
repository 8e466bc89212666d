import { StyleSheet, View } from 'react-native';
import { parseJson } from '~/core/util/text';
import { RichText } from '~/tykit/biz/goods/detail/GoodsText';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { TYVideo } from '~/tykit/video/TYVideo';
import { detailMain } from '../constant';

interface Artwork {
  artworkUrl?: string;
}

/** The activity in pictures, a video and text. */
export function Introduction() {
  const { images, videoUrl, details } = detailMain.use((state) => state.activityDetail) ?? {};
  const artworks = parseJson<Artwork[]>(images);
  const pictures = Array.isArray(artworks) ? artworks.flatMap((artwork) => artwork?.artworkUrl || []) : [];
  const film = parseJson<Artwork>(videoUrl)?.artworkUrl;
  if (!pictures.length && !film && !details) return null;
  return (
    <View style={styles.block}>
      {pictures.map((address, at) => (
        <TYImage key={at} src={address} resizeMode="cover" style={styles.square} />
      ))}
      {film ? (
        <View style={styles.square}>
          <TYVideo visible source={film} disableCloseVideo />
        </View>
      ) : null}
      {details ? (
        <View style={styles.words}>
          <RichText html={details} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: look.gap, backgroundColor: look.card },
  square: { width: '100%', aspectRatio: 1 },
  words: { paddingVertical: 16, paddingHorizontal: look.edge },
});
