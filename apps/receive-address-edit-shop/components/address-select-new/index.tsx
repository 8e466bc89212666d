import { useEffect, useEffectEvent } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { Region } from '~/api/records/regions';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { GroupedList } from '~/tykit/list/GroupedList';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Sheet } from '~/tykit/modal/Sheet';
import { Spinner } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Pager } from '~/uilib/components/pager';
import { HotCities, hotCitiesHeight } from './HotCities';
import { useChoice } from './useChoice';

interface AddressSelectNewProps {
  visible: boolean;
  /** The present regions of the address, province first. */
  areaIds: readonly Id[];
  onCloseClick: (visible: false) => void;
  onOkClick: (regions: readonly Region[]) => void;
}

const HEADER_HEIGHT = 48;
const TABS_HEIGHT = 40;
const ROW_HEIGHT = 40;

/** A panel that chooses the region of an address level by level. It keeps the choice when it is closed. */
export function AddressSelectNew({ visible, areaIds, onCloseClick, onOkClick }: AddressSelectNewProps) {
  const { levels, chosen, page, turns, hotCities, isLoading, failure, ...choice } = useChoice(onOkClick);
  const open = useEffectEvent(() => choice.open(areaIds));
  useEffect(() => {
    if (visible) open();
  }, [visible]);

  const { width, height } = Dimensions.get('window');
  const panelHeight = height - 180;
  const pageHeight = panelHeight - HEADER_HEIGHT - (chosen.length ? TABS_HEIGHT : 0);
  const color = theme.getThemeColor();
  const close = () => onCloseClick(false);
  return (
    <Sheet visible={visible} title="请选择所在地区" onDismiss={close} style={{ height: panelHeight }}>
      <View style={styles.header}>
        <Text style={styles.title}>请选择所在地区</Text>
        <Tap label="关闭" onPress={close} style={styles.close}>
          <Icon name="close" />
        </Tap>
      </View>
      {chosen.length > 0 && (
        <View role="tablist" style={styles.tabs}>
          {levels.map((_regions, level) => {
            const name = chosen[level]?.addrName ?? '请选择';
            const isOn = level === page;
            return (
              <Tap key={level} label={name} role="tab" selected={isOn} onPress={() => choice.turnTo(level)}>
                <View style={[styles.tab, { maxWidth: (width - 60) / 4 }]}>
                  <Text numberOfLines={1} style={isOn && { fontWeight: '600' }}>
                    {name}
                  </Text>
                  {isOn && <View style={[styles.mark, { backgroundColor: color }]} />}
                </View>
              </Tap>
            );
          })}
        </View>
      )}
      {levels.length > 0 && (
        <Pager
          apart
          key={turns}
          items={levels}
          width={width}
          start={page}
          onTurn={choice.follow}
          renderPage={(groups, level) => (
            <View style={{ height: pageHeight }}>
              <GroupedList
                groups={groups}
                rowHeight={ROW_HEIGHT}
                titleHeight={32}
                startAt={startOf(groups, chosen[level])}
                header={
                  level === 0 && hotCities.length > 0
                    ? {
                        height: hotCitiesHeight(hotCities.length),
                        element: <HotCities cities={hotCities} chosen={chosen[1]} onPick={choice.pickHotCity} />,
                      }
                    : undefined
                }
                renderRow={(region) => (
                  <RegionRow
                    key={region.addrId}
                    region={region}
                    isOn={chosen.some(({ addrId }) => addrId === region.addrId)}
                    onPress={() => choice.pick(region, level)}
                  />
                )}
              />
            </View>
          )}
        />
      )}
      {!levels.length && !isLoading && <LoadFailed answer={failure} onRetry={open} />}
      {isLoading && (
        <View style={styles.loading}>
          <Spinner />
        </View>
      )}
    </Sheet>
  );
}

const startOf = (groups: readonly { list: readonly Region[] }[], region?: Region) =>
  region
    ? Math.max(
        0,
        groups.findIndex(({ list }) => list.some(({ addrId }) => addrId === region.addrId)),
      )
    : 0;

function RegionRow({ region, isOn, onPress }: { region: Region; isOn: boolean; onPress: () => void }) {
  const color = theme.getThemeColor();
  return (
    <Tap label={region.addrName} role="radio" checked={isOn} onPress={onPress} style={styles.row}>
      {isOn && <Icon name="check" size={14} color={color} />}
      <Text numberOfLines={1} style={isOn && { color }}>
        {region.addrName}
      </Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  header: { height: HEADER_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, fontWeight: '500' },
  close: { position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  tabs: {
    height: TABS_HEIGHT,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  tab: { height: 40, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 0, width: 20, height: 2, borderRadius: 1 },
  row: { height: ROW_HEIGHT, paddingLeft: look.edge, flexDirection: 'row', alignItems: 'center', gap: 6 },
  loading: {
    ...StyleSheet.absoluteFill,
    top: HEADER_HEIGHT + TABS_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
});
