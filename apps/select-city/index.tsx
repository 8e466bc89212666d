import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Region } from '~/api/records/regions';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { GroupedList } from '~/tykit/list/GroupedList';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { choose, readCities } from './cities';

type Cities = Awaited<ReturnType<typeof readCities>>;

const load = () => ask('POST /platformaddress/city/list/group');

/** Chooses the city in which places are searched for. */
export default function SelectCity({ route: { params } }: ScreenProps<'SelectCity'>) {
  const [cities, setCities] = useState<Cities>({ current: {}, visited: [] });
  useEffect(() => void readCities().then(setCities), []);

  const take = (city: Region) => void choose(city, params?.fromRoute);
  const height = LINE + (cities.visited.length ? LINE + Math.ceil(cities.visited.length / PER_ROW) * BUTTON : 0);
  return (
    <LoadedPage title="选择城市" load={load}>
      {({ platformAddressVOGroup = {} }) => (
        <View style={{ flex: 1, backgroundColor: look.card }}>
          <GroupedList
            groups={Object.entries(platformAddressVOGroup).map(([title, list]) => ({ title, list }))}
            rowHeight={36}
            titleHeight={26}
            header={{ height, element: <Known {...cities} height={height} onChoose={take} /> }}
            renderRow={(city) => (
              <Tap key={city.addrId} label={city.addrName} onPress={() => take(city)} style={styles.row}>
                <Text>{city.addrName}</Text>
              </Tap>
            )}
          />
        </View>
      )}
    </LoadedPage>
  );
}

const LINE = 40;
const BUTTON = 44;
const PER_ROW = 3;

/** The present city, and the buyer's earlier choices. */
function Known({ current, visited, height, onChoose }: Cities & { height: number; onChoose: (city: Region) => void }) {
  const color = theme.getThemeColor();
  return (
    <View style={{ height, paddingHorizontal: look.edge }}>
      <View style={styles.line}>
        <Icon name="location" size={16} color={color} />
        <Text style={{ color: look.soft }}>当前定位城市</Text>
        <Text>{current.addrName ?? '-'}</Text>
      </View>
      {visited.length > 0 && (
        <>
          <View style={styles.line}>
            <Text style={{ color: look.soft }}>历史访问城市</Text>
          </View>
          <View style={styles.cities}>
            {visited.map((city) => {
              const isCurrent = city.addrName === current.addrName;
              return (
                <View key={city.addrId} style={styles.cell}>
                  <Tap
                    label={city.addrName}
                    onPress={() => onChoose(city)}
                    style={[styles.city, isCurrent && { borderColor: color }]}
                  >
                    <Text numberOfLines={1} style={isCurrent && { color }}>
                      {city.addrName}
                    </Text>
                  </Tap>
                </View>
              );
            })}
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 36, paddingLeft: look.edge, justifyContent: 'center' },
  line: { height: LINE, flexDirection: 'row', alignItems: 'center', gap: 6 },
  cities: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / PER_ROW}%`, height: BUTTON, paddingRight: look.gap },
  city: {
    height: 36,
    paddingHorizontal: 8,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: look.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
