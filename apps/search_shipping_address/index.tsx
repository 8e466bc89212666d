import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { MapPlace, Region } from '~/api/records/regions';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { SearchField } from '~/tykit/form/SearchField';
import { debounce } from '~/tykit/guards';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const textOf = ({ pname = '', cityname = '', adname = '', address = '' }: MapPlace) =>
  pname + cityname + adname + address;
const openMap = () => msg.emit('router: goToNext', { routeName: 'SelectShippingAddress' });

/** Stores a place as the buyer's position, and shows it on the map. */
async function take(place: MapPlace): Promise<void> {
  const located = (await storage.getJson<object>(cache.LOCATE_INFO)) ?? {};
  const [lat, lng] = place.location?.split(',').map(Number) ?? [];
  await storage.setJson(cache.LOCATE_INFO, { ...located, address: textOf(place), lat, lng, name: place.name });
  openMap();
}

/** Searches for places in the chosen city. */
export default function SearchShippingAddress() {
  const [city, setCity] = useState<Partial<Region>>({});
  const readCity = () => {
    void storage.getJson<Region>(cache.CACHE_CURRENT_CITY).then((current) => setCity(current ?? {}));
  };
  useVisit(readCity);

  const [text, setText] = useState('');
  /** The search words after a pause in typing. Clearing the field keeps the last results. */
  const [keywords, setKeywords] = useState('');
  const lookFor = (typed: string) => setKeywords((before) => typed.trim() || before);
  const [search] = useState(() => debounce(lookFor, 360));
  const type = (typed: string) => {
    setText(typed);
    search(typed);
  };
  const load = () => ask('POST /map/poiList', { body: { city: city.addrName, keywords, mapType: '0' } });
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="搜索地址" />
      <View style={styles.bar}>
        <Tap
          label={city.addrName ?? '选择城市'}
          onPress={() => msg.emit('router: goToNext', { routeName: 'SelectCity' })}
          style={styles.city}
        >
          <Text numberOfLines={1}>{city.addrName ?? '选择城市'}</Text>
          <Icon name="down" size={14} />
        </Tap>
        <SearchField
          placeholder="搜索地址"
          autoFocus
          maxLength={100}
          value={text}
          onChangeText={type}
          onSearch={() => lookFor(text)}
        />
        <Tap label="取消" onPress={openMap} style={styles.city}>
          <Text>取消</Text>
        </Tap>
      </View>
      {keywords ? (
        <LoadedPart load={load} question={`${city.addrName} ${keywords}`}>
          {({ pois = [] }) => (pois.length ? <Places places={pois} /> : <TYEmpty desc="暂无搜索结果" />)}
        </LoadedPart>
      ) : (
        <TYEmpty desc="暂无搜索结果" />
      )}
    </View>
  );
}

const Places = ({ places }: { places: readonly MapPlace[] }) => (
  <ScrollView keyboardShouldPersistTaps="handled">
    {places.map((place, at) => (
      <Tap key={`${place.name}${at}`} label={place.name ?? '-'} onPress={() => void take(place)} style={styles.place}>
        <Text style={{ fontWeight: '500' }}>{place.name ?? '-'}</Text>
        <Text style={{ fontSize: 12, color: look.soft }}>{textOf(place)}</Text>
      </Tap>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  bar: { height: 48, flexDirection: 'row', alignItems: 'center' },
  city: { maxWidth: 110, height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 2 },
  place: {
    minHeight: 56,
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    justifyContent: 'center',
    gap: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
});
