import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PickupSettingVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { PickupPointItem } from '~/tykit/biz/pickup/PickupPointItem';
import { keepPoint } from '~/tykit/biz/pickup/points';
import { onceFunc } from '~/tykit/guards';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { PickupStoreHeader } from './PickupStoreHeader';
import { usePoints } from './usePoints';

/** A store's pick-up points as a list. A tap chooses one and returns to the checkout. */
export default function SelfDeliveryList({ route }: ScreenProps<'SelfDeliveryList'>) {
  const { points, standIn, isCurrent } = usePoints(route.params);
  const [hasMap, setHasMap] = useState(false);
  const [preview, setPreview] = useState<string[]>([]);
  useEffect(() => {
    void ask('GET /pickup/map/config-show').then((answer) =>
      setHasMap(succeeded(answer) && Boolean(answer.context.mapStatus)),
    );
  }, []);
  // Only once: a second tap would go back past the checkout.
  const [choose] = useState(() =>
    onceFunc(async (point: PickupSettingVO) => {
      if (await keepPoint(point)) msg.emit('router: back');
    }),
  );
  const openMap = () => msg.emit('router: replace', { routeName: 'SelfDeliveryMap', ...route.params });
  const list = () => {
    if (standIn) return standIn;
    if (!points.length) return <TYEmpty desc="暂无可用的自提点" marginTop={260} />;
    return (
      <ScrollView contentContainerStyle={styles.list}>
        {points.map((point, at) => (
          <PickupPointItem
            key={point.id}
            delivery={point}
            current={isCurrent(point, at)}
            onPress={() => choose(point)}
            onPreview={setPreview}
          />
        ))}
      </ScrollView>
    );
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="选择自提点" />
      <PickupStoreHeader storeName={points[0]?.storeName} />
      <View style={styles.head}>
        <Text style={{ flex: 1 }}>当前服务自提点</Text>
        {hasMap && (
          <Tap label="使用地图查看" reach={12} onPress={openMap} style={styles.map}>
            <Icon name="location" size={14} color={look.soft} />
            <Text style={{ fontSize: 12, color: look.soft }}>使用地图查看</Text>
          </Tap>
        )}
      </View>
      {list()}
      {preview.length > 0 && <ImagesViewer images={preview} onCancel={() => setPreview([])} />}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: look.edge, paddingTop: look.edge, flexDirection: 'row', alignItems: 'center' },
  map: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  list: { padding: look.edge, gap: look.gap },
});
