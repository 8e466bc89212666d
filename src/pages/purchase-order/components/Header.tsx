import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { addressText } from '~/tykit/biz/address/text';
import { FindArea } from '~/tykit/biz/region/FindArea';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { changeFilterModal } from '../actions/layers';
import { onEditClick } from '../actions/selection';
import { cartMain } from '../constant';

/** The cart's header. As a tab the cart has no back button. */
export function CartHeader({ hasBack }: { hasBack: boolean }) {
  const count = cartMain.use((state) => state.goodsInfoList.length);
  return (
    <View style={styles.box}>
      <Header
        title={count ? `购物车(${count})` : '购物车'}
        renderLeft={hasBack ? undefined : () => null}
        renderRight={count ? () => <Keys /> : undefined}
      />
      <Address />
    </View>
  );
}

function Keys() {
  const isEdit = cartMain.use((state) => state.isEdit);
  const isFiltered = cartMain.use((state) => state.filterVisible || state.filterStatus !== null);
  const text = isEdit ? '完成' : '管理';
  return (
    <View style={styles.keys}>
      <Tap label="筛选商品" selected={isFiltered} onPress={changeFilterModal} style={styles.key}>
        <Icon name="filter" size={18} color={isFiltered ? theme.getThemeColor() : look.ink} />
      </Tap>
      <Tap label={text} onPress={onEditClick} style={styles.key}>
        <Text>{text}</Text>
      </Tap>
    </View>
  );
}

/** The address for which the cart shows prices and stock. */
function Address() {
  const address = cartMain.use((state) => state.currentAddressInfo);
  if (!address) return null;
  const place = addressText(address, FindArea.addressInfoOld(address.provinceId, address.cityId, address.areaId));
  const choose = () => msg.emit('router: goToNext', { routeName: 'UserReceiveAddress' });
  return (
    <Tap label={`配送至${place}`} onPress={choose} style={styles.address}>
      <Icon name="location" size={14} color={look.soft} />
      <Text numberOfLines={1} style={styles.place}>
        {place}
      </Text>
      <Icon name="next" size={14} color={look.soft} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: look.card },
  keys: { flexDirection: 'row', paddingRight: 4 },
  key: { height: 44, paddingHorizontal: 8, justifyContent: 'center' },
  address: { height: 32, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 4 },
  place: { flexShrink: 1, fontSize: 12, color: look.soft },
});
