import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { parseJson } from '~/core/util/text';
import { keepMapPick } from '~/tykit/biz/address/mapPick';
import { PageFrame } from '~/tykit/biz/pages/PageFrame';
import { answerPage } from '~/tykit/biz/pages/pageMessages';
import { PickupPointItem } from '~/tykit/biz/pickup/PickupPointItem';
import { keepPoint } from '~/tykit/biz/pickup/points';
import { joinRegion } from '~/tykit/biz/region/joinRegion';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { mapAddress } from './mapAddress';
import { PickupStoreHeader } from './PickupStoreHeader';
import { usePoints } from './usePoints';

/** A place that was picked on the map. Missing values come as empty arrays. */
interface Place {
  pname?: string;
  cityname?: string;
  adname?: string;
  address?: string;
  name?: string;
  /** The six-digit code of the district. */
  adcode?: string;
  pcode?: string;
  towncode?: string | [];
  location?: { lat?: number; lng?: number };
}

/** Stores a place for the address editor. */
function keepPlace({ adcode = '', ...place }: Place, addressId?: string): Promise<void> {
  return keepMapPick({
    addressId,
    deliveryAddress: joinRegion([place.pname, place.cityname, place.adname, place.address, place.name]),
    areaId: adcode,
    cityId: `${adcode.slice(0, 4)}00`,
    provinceId: place.pcode,
    streetId: String(place.towncode ?? ''),
    latitude: place.location?.lat,
    longitude: place.location?.lng,
  });
}

/** A store's pick-up points on a map. "确认自提点" hands the marked one to the checkout. */
export default function SelfDeliveryMap({ route }: ScreenProps<'SelfDeliveryMap'>) {
  const { points, standIn, isCurrent } = usePoints(route.params);
  const [picked, setPicked] = useState<number>();
  const [preview, setPreview] = useState<string[]>([]);
  const chosen = points.find((point, at) => (picked === undefined ? isCurrent(point, at) : point.id === picked));
  /** The address editor has opened the map: it needs a place, not a pick-up point. */
  const isForAddress = route.params.storeId === undefined;
  const hear = async (text: string) => {
    const message = parseJson<{ type?: string; content?: Place }>(text);
    if (message?.type !== 'map-search') return answerPage(text);
    await keepPlace(message.content ?? {}, route.params.addressId);
    msg.emit('userAddressEditShopRouter: back');
    if (isForAddress) msg.emit('router: back');
  };
  const confirm = async () => {
    if (chosen && (await keepPoint(chosen))) msg.emit('router: back');
  };
  const list = () => {
    if (standIn) return standIn;
    if (!points.length) return <TYEmpty desc="暂无可用的自提点" marginTop={260} />;
    return (
      <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
        <Text>当前服务自提点</Text>
        {points.map((point) => (
          <PickupPointItem
            key={point.id}
            delivery={point}
            current={point === chosen}
            onPress={() => setPicked(point.id)}
            onPreview={setPreview}
          />
        ))}
      </ScrollView>
    );
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={isForAddress ? '选择位置' : '选择自提点'} />
      {!isForAddress && <PickupStoreHeader storeName={points[0]?.storeName} />}
      {(isForAddress || points.length > 0) && (
        <View style={isForAddress ? { flex: 1 } : { height: 320 }}>
          <PageFrame showsLoading source={mapAddress(isForAddress ? [] : points, chosen?.id)} onMessage={hear} />
        </View>
      )}
      {!isForAddress && list()}
      {!isForAddress && points.length > 0 && <SubmitBar text="确认自提点" disabled={!chosen} onClick={confirm} />}
      {preview.length > 0 && <ImagesViewer images={preview} onCancel={() => setPreview([])} />}
    </View>
  );
}
