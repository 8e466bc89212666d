import { StyleSheet, View } from 'react-native';
import type { Region } from '~/api/records/regions';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface HotCitiesProps {
  cities: readonly Region[];
  /** The chosen city. */
  chosen?: Region;
  onPick: (city: Region) => void;
}

const TITLE_HEIGHT = 36;
const ROW_HEIGHT = 36;
const PER_ROW = 4;

export const hotCitiesHeight = (count: number): number => TITLE_HEIGHT + Math.ceil(count / PER_ROW) * ROW_HEIGHT;

/** The most popular cities, above the list of provinces. */
export const HotCities = ({ cities, chosen, onPick }: HotCitiesProps) => (
  <View style={{ height: hotCitiesHeight(cities.length), paddingLeft: look.edge }}>
    <Text style={styles.title}>热门城市</Text>
    <View style={styles.cities}>
      {cities.map((city) => (
        <Tap key={city.addrId} label={city.addrName} onPress={() => onPick(city)} style={styles.city}>
          <Text numberOfLines={1} style={city.addrId === chosen?.addrId && { color: theme.getThemeColor() }}>
            {city.addrName}
          </Text>
        </Tap>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, fontWeight: '600' },
  cities: { flexDirection: 'row', flexWrap: 'wrap' },
  city: { width: `${100 / PER_ROW}%`, height: ROW_HEIGHT, justifyContent: 'center' },
});
