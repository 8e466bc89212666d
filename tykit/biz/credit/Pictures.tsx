import { StyleSheet, View } from 'react-native';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface PicturesProps {
  urls: readonly string[];
  count: number;
  onPress: () => void;
}

const MOST = 4;

/** An order's goods in one line: the first pictures, how many kinds there are, and the way to the order. */
export const Pictures = ({ urls, count, onPress }: PicturesProps) => (
  <Tap label="查看订单" onPress={onPress} style={styles.line}>
    <View style={styles.pictures}>
      {urls.slice(0, MOST).map((url, at) => (
        <TYImage key={at} src={url} resizeMode="contain" style={styles.picture} />
      ))}
    </View>
    <Text style={{ fontSize: 12, color: look.soft }}>共{count}种</Text>
    <Icon name="next" size={12} color={look.soft} />
  </Tap>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pictures: { flex: 1, flexDirection: 'row', gap: look.gap },
  picture: { width: 56, height: 56, borderRadius: 4, backgroundColor: look.muted },
});
