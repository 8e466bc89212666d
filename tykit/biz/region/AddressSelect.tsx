import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isSameId } from '~/core/util/sameId';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Sheet } from '~/tykit/modal/Sheet';
import { Spinner } from '~/tykit/page/Loading';
import { platformConst } from '~/tykit/platformConst';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { getCity, getDistrict, getProvince, getStreet, type Region } from './platformRegions';

interface AddressSelectProps {
  title?: string;
  /** The ids chosen so far: province, city, district and street, as far as they are known. */
  areaIds?: readonly (string | number | null | undefined)[];
  onCancel: () => void;
  /** Called with the chosen regions, starting with the province. */
  onSelect: (regions: Region[]) => void;
}

/** Loads the regions below a province, a city and a district. Streets have none. */
const below = [getCity, getDistrict, getStreet];

interface Choice {
  /** The regions to choose from, for each level reached so far. */
  offered: Region[][];
  picked: Region[];
  level: number;
}

/** Follows the given ids as far as they match, and loads the choices of each level. */
async function follow(areaIds: NonNullable<AddressSelectProps['areaIds']>): Promise<Choice> {
  const offered = [await getProvince()];
  const picked: Region[] = [];
  for (const [level, id] of areaIds.entries()) {
    const region = offered[level]?.find(({ addrId }) => isSameId(addrId, id));
    if (!region) break;
    picked.push(region);
    const next = await below[level]?.(region.addrId);
    if (!next?.length) break;
    offered.push(next);
  }
  return { offered, picked, level: offered.length - 1 };
}

/** A panel for choosing a region level by level. */
export function AddressSelect({ title = '', areaIds = [], onCancel, onSelect }: AddressSelectProps) {
  const [{ offered, picked, level }, setChoice] = useState<Choice>({ offered: [], picked: [], level: 0 });
  const [isLoading, setIsLoading] = useState(true);
  const [retry, setRetry] = useState<() => void>();
  /** The present request. Going back or closing the panel drops its answer. */
  const awaited = useRef<Promise<() => void>>(undefined);

  /** Runs `step`, and then the function that it returns, unless another request has begun. */
  async function load(step: () => Promise<() => void>): Promise<void> {
    setIsLoading(true);
    setRetry(undefined);
    const loading = step().catch(() => () => setRetry(() => () => load(step)));
    awaited.current = loading;
    const finish = await loading;
    if (awaited.current !== loading) return;
    setIsLoading(false);
    finish();
  }

  const begin = useEffectEvent(() =>
    load(async () => {
      const choice = await follow(areaIds);
      return () => setChoice(choice);
    }),
  );
  useEffect(() => {
    void begin();
    return () => {
      awaited.current = undefined;
    };
  }, []);

  const pick = (region: Region) =>
    load(async () => {
      const chosen = [...picked.slice(0, level), region];
      const next = (await below[level]?.(region.addrId)) ?? [];
      const isLast = next.length === 0;
      return () => {
        setChoice({
          offered: [...offered.slice(0, level + 1), ...(isLast ? [] : [next])],
          picked: chosen,
          level: isLast ? level : level + 1,
        });
        if (isLast) onSelect(chosen.map(({ addrId, addrName }) => ({ addrId, addrName })));
      };
    });
  const goTo = (to: number) => {
    awaited.current = undefined;
    setIsLoading(false);
    setRetry(undefined);
    setChoice({ offered, picked, level: to });
  };

  return (
    <Sheet visible title={title} onDismiss={onCancel} style={{ height: 450 }}>
      <View style={styles.header}>
        <Tap label="返回" onPress={level > 0 ? () => goTo(level - 1) : onCancel} style={styles.key}>
          <Icon name="back" />
        </Tap>
        <Text style={styles.title}>{title}</Text>
        <Tap label="关闭" onPress={onCancel} style={styles.key}>
          <Icon name="close" />
        </Tap>
      </View>
      <View role="tablist" style={styles.tabs}>
        {offered.map((_regions, at) => {
          const name = picked[at]?.addrName ?? '请选择';
          return (
            <Tap
              key={at}
              label={name}
              role="tab"
              selected={at === level}
              disabled={isLoading}
              onPress={() => goTo(at)}
              style={{ flexShrink: 1 }}
            >
              <View style={styles.tab}>
                <Text numberOfLines={1} style={{ fontSize: 12 }}>
                  {name}
                </Text>
                {at === level && <View style={styles.mark} />}
              </View>
            </Tap>
          );
        })}
      </View>
      {isLoading ? (
        <View style={styles.state}>
          <Spinner />
        </View>
      ) : retry ? (
        <Tap label="重新加载" onPress={retry} style={styles.state}>
          <Text style={{ color: look.soft }}>地区没有加载成功，点击重试</Text>
        </Tap>
      ) : (
        <ScrollView key={level} style={{ height: 300 }}>
          {offered[level]?.map((region) => {
            const isPicked = region.addrId === picked[level]?.addrId;
            return (
              <Tap
                key={region.addrId}
                label={region.addrName}
                role="radio"
                checked={isPicked}
                reach={2}
                onPress={() => pick(region)}
                style={styles.row}
              >
                <Text style={{ fontSize: 12 }}>{region.addrName}</Text>
                {isPicked && <Icon name="check" size={14} color={platformConst.mainColor} />}
              </Tap>
            );
          })}
        </ScrollView>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  header: { height: 48, flexDirection: 'row', alignItems: 'center' },
  key: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, fontSize: 16, textAlign: 'center' },
  tabs: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
  },
  tab: { height: 40, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 0, width: 24, height: 2, backgroundColor: platformConst.mainColor },
  state: { height: 300, alignItems: 'center', justifyContent: 'center' },
  row: {
    height: 36,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
