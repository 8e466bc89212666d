import { StyleSheet, View } from 'react-native';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';
import { type Banner, Banners } from '../adverts/Banners';

const HEIGHT = 96;

/** The banner over the goods of a flash sale or snap-up: the channel's adverts, or a general text. */
export function RushBanner({ banners }: { banners: readonly Banner[] }) {
  return (
    <View style={styles.place}>
      {banners.length ? (
        <Banners banners={banners} height={HEIGHT} />
      ) : (
        <LinearGradient {...gradient('#FFF1DC', '#FFD6AE')} style={styles.own}>
          <View style={{ flex: 1, gap: 6 }}>
            <Text style={styles.title}>限时开抢 错过等下场</Text>
            <Text style={styles.note}>每单限购，先到先得</Text>
          </View>
          <Picture of="alarm" size={64} />
        </LinearGradient>
      )}
    </View>
  );
}

const BROWN = '#7A2E0E';

const styles = StyleSheet.create({
  place: { marginHorizontal: look.edge, borderRadius: look.radius, overflow: 'hidden' },
  own: { height: HEIGHT, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 17, fontWeight: '700', color: BROWN },
  note: { fontSize: 12, color: BROWN },
});
