import type { RouteName } from '~/core/events/router';
import type { RouteParams } from '~/core/routes';
import type { RouteTable } from '~/shell/navigation/table';

/** Routes that can't be opened without parameters. */
type Needy<Table> = {
  [Name in keyof Table & RouteName]: object extends RouteParams[Name] ? never : Name;
}[keyof Table & RouteName];

/** The parameters with which a buyer comes to a screen; before them happens what has to happen first. */
type Ways<Table> = { [Name in Needy<Table>]: () => RouteParams[Name] } & {
  [Name in keyof Table & RouteName]?: () => RouteParams[Name];
};

/** The same answer, written in another way. */
const HARMLESS = new Set([
  'numbers as text',
  'numbers for ids',
  'digits for yes and no',
  'its steps and levels turned round',
]);
const CLOCK = /\d:\d\d/;

/**
 * Each screen of the area stands, whatever one of the answers that it asks for lacks, and leads nobody away who comes back
 * to it and is refused. On a line that hangs it gives up, and tells no figure that nobody has told it; for what only adds to
 * it it waits a moment. For one screen alone:
 * npx jest test/harsh -t GoodsList
 */
export function standAll<Table extends RouteTable>(
  table: Table,
  ...[ways]: object extends Ways<Table> ? [ways?: Ways<Table>] : [ways: Ways<Table>]
): void {
  // The gallery shows waiting and failing on purpose.
  const names = (Object.keys(table) as RouteName[]).filter((name) => name !== 'Gallery');
  const opened = new Set<unknown>();
  test.each(names)(
    '%s',
    async (name) => {
      // Loaded only by areas with screens.
      const { faultsUnheard, harmsTo, isExtra, look, waitsForExtras } = require('./look') as typeof import('./look');
      const way = (ways as Partial<Record<RouteName, () => object>> | undefined)?.[name];
      const screen = (await table[name]?.())?.default;
      const { asked, faults: failures, texts: whole } = await look(name, way);
      if (!opened.has(screen)) failures.push(...(await faultsUnheard(name, way)));
      if (!opened.has(screen) && [...asked.keys()].some(isExtra) && (await waitsForExtras(name, way)))
        failures.push('waits too long for what only adds to it');
      // A screen with a second name, as a tab and as a card, takes its answers in the same way.
      for (const [request, contexts] of opened.has(screen) ? [] : asked) {
        for (const [what, harm] of harmsTo(contexts)) {
          const { faults, texts } = await look(name, way, request, harm);
          // Nothing is wrong with such an answer. A clock shows another time.
          const lost = HARMLESS.has(what) ? [...whole].filter((text) => !texts.has(text) && !CLOCK.test(text)) : [];
          if (lost.length) faults.push(`no longer says ${lost.slice(0, 3).join(', ')}`);
          failures.push(...faults.map((fault) => `${request} with ${what}: ${fault}`));
        }
      }
      opened.add(screen);
      expect(failures).toEqual([]);
    },
    // A busy machine is slow: nothing here waits for a real clock.
    300_000,
  );
}
