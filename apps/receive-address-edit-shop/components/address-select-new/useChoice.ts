import { useState } from 'react';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { Region } from '~/api/records/regions';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { Runs } from '~/core/util/runs';
import { isSameId } from '~/core/util/sameId';
import type { RowGroup } from '~/tykit/list/GroupedList';

type Regions = readonly RowGroup<Region>[];

interface Choice {
  /** The loaded regions of each level, province first. */
  levels: readonly Regions[];
  chosen: readonly Region[];
  /** The level on show. */
  page: number;
  /** Counts the page turns that the panel makes itself, not those by swiping. */
  turns: number;
}

const STREET = 3;

/** The choice of a region, level by level. `onDone` gets the chosen regions after the last level. */
export function useChoice(onDone: (regions: readonly Region[]) => void) {
  const [choice, setChoice] = useState<Choice>({ levels: [], chosen: [], page: 0, turns: 0 });
  const [hotCities, setHotCities] = useState<readonly Region[]>([]);
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState<ApiResponse>();
  const [runs] = useState(() => new Runs());

  /** Loads the regions below `addrParentId`. Undefined after a failure, which doesn't mean that there are none. */
  async function load(addrLevel: number, addrParentId: Id = '0'): Promise<Regions | undefined> {
    const body = { addrParentId: String(addrParentId), addrLevel };
    const answer = await ask('POST /platformaddress/address', { body });
    if (!succeeded(answer)) {
      setFailure(answer);
      tipFailure(answer);
      return undefined;
    }
    return Object.entries(answer.context.platformAddressVOGroup ?? {})
      .filter(([, list]) => Array.isArray(list) && list.length)
      .map(([title, list]) => ({ title, list }));
  }

  async function fulfil(work: () => Promise<(() => void) | undefined>): Promise<void> {
    const isLate = runs.begin();
    setLoading(true);
    const finish = await work();
    if (isLate()) return;
    setLoading(false);
    finish?.();
  }
  const show = (levels: readonly Regions[], chosen: readonly Region[], page: number) =>
    setChoice(({ turns }) => ({ levels, chosen, page, turns: turns + 1 }));

  async function loadHotCities(): Promise<void> {
    const { context } = await ask('GET /platformaddress/popular/list');
    setHotCities(context?.platformAddressVOList ?? []);
  }

  /** Starts with the regions of an address, unless the panel shows them already. */
  const open = (areaIds: readonly Id[]): void => {
    if (!hotCities.length) void loadHotCities();
    const isShown =
      choice.levels.length > 0 && areaIds.every((id, level) => isSameId(choice.chosen[level]?.addrId, id));
    if (isShown) return;
    void fulfil(async () => {
      const loaded = await Promise.all(
        [undefined, ...areaIds].slice(0, STREET + 1).map((id, level) => load(level, id)),
      );
      const chosen: Region[] = [];
      const levels: Regions[] = [];
      for (const [level, regions] of loaded.entries()) {
        if (!regions?.length) break;
        levels.push(regions);
        const region = regions.flatMap(({ list }) => list).find(({ addrId }) => isSameId(addrId, areaIds[level]));
        if (!region) break;
        chosen.push(region);
      }
      return () => show(levels, chosen, Math.max(0, levels.length - 1));
    });
  };

  /** Chooses a region and loads the level below. `above` holds the choices and lists of the levels above. */
  const take = (region: Region, level: number, above: Pick<Choice, 'levels' | 'chosen'>): void => {
    const chosen = [...above.chosen.slice(0, level), region];
    const levels = above.levels.slice(0, level + 1);
    if (level === STREET) {
      show(levels, chosen, level);
      return onDone(chosen);
    }
    void fulfil(async () => {
      const below = await load(level + 1, region.addrId);
      return () => {
        if (below?.length) return show([...levels, below], chosen, level + 1);
        show(levels, chosen, level);
        if (below) onDone(chosen);
      };
    });
  };

  const pick = (region: Region, level: number): void => {
    const isTaken = isSameId(choice.chosen[level]?.addrId, region.addrId);
    // Nothing changes, unless the level below has failed to load.
    if (isTaken && (level === STREET || choice.levels[level + 1])) return;
    take(region, level, choice);
  };
  const pickHotCity = (city: Region): void => {
    if (isSameId(choice.chosen[1]?.addrId, city.addrId)) return;
    void fulfil(async () => {
      const siblings = await load(1, city.addrParentId);
      const provinces = choice.levels[0] ?? [];
      const province = provinces.flatMap(({ list }) => list).find(({ addrId }) => isSameId(addrId, city.addrParentId));
      if (!siblings || !province) return undefined;
      return () => take(city, 1, { levels: [provinces, siblings], chosen: [province] });
    });
  };

  const turnTo = (page: number): void => show(choice.levels, choice.chosen, page);
  /** Takes over the page that the buyer has swiped to. */
  const follow = (page: number): void => setChoice((now) => ({ ...now, page }));
  return { ...choice, hotCities, isLoading, failure, open, pick, pickHotCity, turnTo, follow };
}
