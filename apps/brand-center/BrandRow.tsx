import { StyleSheet, View } from 'react-native';
import type { GoodsBrandVO } from '~/api/records/discovery';
import { openGoodsList } from '~/tykit/biz/goods/open';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

export const ROW_HEIGHT = 48;

export function BrandRow({ brandId, brandName = '', nickName, logo }: GoodsBrandVO) {
  const name = nickName ? `${brandName} (${nickName})` : brandName;
  return (
    <Tap label={name} onPress={() => openGoodsList({ brandIds: [brandId] })} style={styles.row}>
      <View style={styles.logo}>
        {logo ? (
          <TYImage src={logo} resizeMode="contain" style={{ width: 66, height: 28 }} />
        ) : (
          <Text numberOfLines={1} style={{ fontSize: 12 }}>
            {brandName}
          </Text>
        )}
      </View>
      <Text numberOfLines={1} style={{ flex: 1 }}>
        {name}
      </Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, paddingLeft: look.edge, flexDirection: 'row', alignItems: 'center', gap: 10 },
  logo: {
    width: 70,
    height: 32,
    paddingHorizontal: 2,
    borderRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
