import { StyleSheet, View } from 'react-native';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface PicturesProps {
  urls: readonly string[];
  /** The number of goods as text: "共2件". */
  count: string;
}

const MOST = 4;

/** The first pictures of an order's goods and their number, on one line. */
export const Pictures = ({ urls, count }: PicturesProps) => (
  <View style={styles.line}>
    <View style={styles.pictures}>
      {urls.slice(0, MOST).map((url, at) => (
        <TYImage key={at} src={url} resizeMode="contain" style={styles.picture} />
      ))}
    </View>
    <Text style={{ fontSize: 12, color: look.soft }}>{count}</Text>
    <Icon name="next" size={12} color={look.soft} />
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pictures: { flex: 1, flexDirection: 'row', gap: look.gap },
  picture: { width: 56, height: 56, borderRadius: 4, backgroundColor: look.muted },
});
