import { StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { theme } from '~/core/theme';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { detailMain } from '../constant';

/** The store that runs the activity. */
export function StoreHead() {
  const { storeLogo, storeName, esGoodsInfoVOList = [] } = detailMain.use((state) => state.activityDetail) ?? {};
  const color = theme.getThemeTextColor();
  return (
    <View style={styles.band}>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={StyleSheet.absoluteFill} />
      <StoreLogo src={storeLogo} size={40} radius={4} />
      <View style={{ flex: 1, alignItems: 'flex-start', gap: 4 }}>
        <Text numberOfLines={1} style={{ fontWeight: '500', color }}>
          {storeName}
        </Text>
        {esGoodsInfoVOList[0]?.companyType === CompanyType.SELF_OPERATED && (
          <Text style={[styles.pill, { color, borderColor: color }]}>自营</Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { height: 100, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  pill: { paddingHorizontal: 6, borderWidth: 1, borderRadius: 8, fontSize: 10, lineHeight: 14 },
});
