import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { BrandBand, BrandPill } from '~/tykit/biz/points/BrandBand';
import { HotExchangeStrip } from '~/tykit/biz/points/HotExchangeStrip';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { changeLayer } from '../actions';
import { pointsMallMain } from '../constant';

const toPoints = () => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'PointsList' }));

/** The customer's points, and the goods that are exchanged most. */
export function PointsMallHead() {
  const { pointsAvailable, hotExchange } = pointsMallMain.use();
  const color = theme.getThemeTextColor();
  return (
    <>
      <BrandBand style={styles.band}>
        <Tap label="我的积分" reach={4} onPress={toPoints}>
          <Text style={[styles.points, { color }]}>{pointsAvailable ?? '--'}</Text>
          <Text style={{ fontSize: 12, color }}>可用积分 ▸</Text>
        </Tap>
        <BrandPill label="积分规则" onPress={changeLayer} />
      </BrandBand>
      <View style={{ marginTop: -STRIP_ABOVE, minHeight: STRIP_ABOVE + 12, paddingBottom: look.gap }}>
        <HotExchangeStrip goods={hotExchange} />
      </View>
    </>
  );
}

const STRIP_ABOVE = 36;

const styles = StyleSheet.create({
  band: {
    height: 112,
    paddingBottom: STRIP_ABOVE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  points: { fontSize: 28, fontWeight: '700' },
});
