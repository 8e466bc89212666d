import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { device } from '~/platform/device';
import { BrandBand } from '~/tykit/biz/points/BrandBand';
import { wayToNext } from '~/tykit/biz/points/levels';
import { type Levels, loadLevels } from '~/tykit/biz/points/loadLevels';
import { HtmlView } from '~/tykit/html/HtmlView';
import { TYImage } from '~/tykit/image/TYImage';
import { SideRow } from '~/tykit/list/SideRow';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The benefits of each member level. */
export default function ClassEquity({ route }: ScreenProps<'ClassEquity'>) {
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="等级权益" changeColor />
      <LoadedPart load={loadLevels}>{(levels) => <Rights levels={levels} levelId={route.params.id} />}</LoadedPart>
    </View>
  );
}

function Rights({ levels: { levels, ...progress }, levelId }: { levels: Levels; levelId?: Id }) {
  /** The position of the level that the customer has tapped. */
  const [picked, setPicked] = useState<number>();
  const first = levels.findIndex(({ customerLevelId }) => isSameId(customerLevelId, levelId));
  // Without a known level the highest is shown.
  const at = picked ?? (first < 0 ? levels.length - 1 : first);
  const rights = levels[at]?.customerLevelRightsVOS ?? [];
  return (
    <ScrollView>
      <BrandBand style={styles.band}>
        <SideRow isCentred chosen={at} contentContainerStyle={styles.levels}>
          {levels.map(({ customerLevelId, customerLevelName = '', rankBadgeImg }, place) => (
            <Tap
              key={customerLevelId}
              label={customerLevelName}
              selected={place === at}
              onPress={() => setPicked(place)}
              style={[styles.level, place === at && styles.chosen]}
            >
              <TYImage src={rankBadgeImg} style={{ width: 40, height: 40 }} />
              <Text style={{ fontSize: 12, color: theme.getThemeTextColor() }}>{customerLevelName}</Text>
            </Tap>
          ))}
        </SideRow>
        <Text style={[styles.standing, { color: theme.getThemeTextColor() }]}>
          当前成长值 {progress.growth}，{wayToNext(progress)}
        </Text>
      </BrandBand>
      {rights.length === 0 ? (
        <TYEmpty desc="当前等级暂无权益~" marginTop={300} />
      ) : (
        <View style={styles.card}>
          {rights.map(({ rightsId, rightsLogo, rightsName, rightsDescription = '' }) => (
            <View key={rightsId} style={styles.right}>
              <View style={styles.line}>
                <TYImage src={rightsLogo} style={{ width: 18, height: 18 }} />
                <Text style={styles.name}>{rightsName}</Text>
              </View>
              <HtmlView html={rightsDescription} />
            </View>
          ))}
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  band: { paddingHorizontal: 0, paddingBottom: 20, gap: 12 },
  levels: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: look.edge, gap: 4 },
  level: { width: 80, paddingVertical: 8, alignItems: 'center', gap: 6, borderRadius: look.radius, opacity: 0.6 },
  chosen: { opacity: 1, backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  standing: { fontSize: 12, textAlign: 'center' },
  card: {
    margin: look.edge,
    marginBottom: device.insets.bottom + look.edge,
    paddingHorizontal: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  right: {
    paddingVertical: look.edge,
    gap: 6,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { fontWeight: '500', color: '#E0905A' },
});
