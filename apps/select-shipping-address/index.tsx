import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Region } from '~/api/records/regions';
import { msg, tip } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { refreshPosition } from '~/tykit/biz/address/refreshPosition';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';

/** The buyer's position. If it comes from the device, the address is in `addressInfo`, otherwise in `address`. */
interface Located {
  name?: string;
  address?: string;
  addressInfo?: string;
}

const CITY = '北京市';

/** The buyer's position on a map, located by the device or found by a search. */
export default function SelectShippingAddress() {
  const [located, setLocated] = useState<Located>({});
  const [city, setCity] = useState(CITY);
  const read = useCallback(async () => {
    setLocated((await storage.getJson<Located>(cache.LOCATE_INFO)) ?? {});
    setCity((await storage.getJson<Region>(cache.CACHE_CURRENT_CITY))?.addrName ?? CITY);
  }, []);
  useEffect(() => {
    void read();
    return msg.on('citySelectRouter: back', () => void read());
  }, [read]);
  useReturn(read);
  const locate = async () => {
    if (!(await refreshPosition())) tip('无法获取您的位置，请选择城市或搜索地址');
    await read();
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="选择地址" />
      <View style={styles.place}>
        <Icon name="location" size={32} color={theme.getThemeColor()} />
        <Text style={{ fontSize: 16, fontWeight: '600' }}>{located.name ?? city}</Text>
        <Text style={styles.note}>{located.address ?? located.addressInfo ?? '还没有定位'}</Text>
        <KitButton type="light" size="large" onPress={() => locate()}>
          重新定位
        </KitButton>
      </View>
      <Rows>
        <FormSelect
          label="城市"
          selected={{ value: city }}
          onPress={() => msg.emit('router: goToNext', { routeName: 'SelectCity', fromRoute: 'SelectAddressMap' })}
        />
        <FormSelect
          label="搜索地址"
          placeholder="小区、写字楼、学校等"
          onPress={() => msg.emit('router: goToNext', { routeName: 'SearchShippingAddress' })}
        />
      </Rows>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { ...pageCard, padding: 24, alignItems: 'center', gap: 8 },
  note: { fontSize: 12, color: look.soft, textAlign: 'center' },
});
