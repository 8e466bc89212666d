import type { RouteName } from '~/core/events/router';
import type { RouteParams } from '~/core/routes';
import type { RouteTable } from '~/shell/navigation/table';

/** Names of routes with required parameters. */
type Needy<Table> = {
  [Name in keyof Table & RouteName]: object extends RouteParams[Name] ? never : Name;
}[keyof Table & RouteName];

/** Functions that prepare what a screen needs and return its parameters. */
type Ways<Table> = { [Name in Needy<Table>]: () => RouteParams[Name] } & {
  [Name in keyof Table & RouteName]?: () => RouteParams[Name];
};

/** Changes that leave the meaning of an answer as it is, so the screen must show the same texts. */
const HARMLESS = new Set([
  'numbers as text',
  'numbers for texts',
  'digits for yes and no',
  'its steps and levels turned round',
]);
const CLOCK = /\d:\d\d/;

/**
 * Opens each screen of an area with damaged answers, and expects that it doesn't crash. Also checks that a refusal
 * after a return leads the buyer nowhere, that hanging requests end in a message without invented figures, and that the
 * screen doesn't wait long for `extra` requests. For one screen only:
 * npx jest test/harsh -t GoodsList
 */
export function standAll<Table extends RouteTable>(
  table: Table,
  ...[ways]: object extends Ways<Table> ? [ways?: Ways<Table>] : [ways: Ways<Table>]
): void {
  // The gallery shows loading and failing states on purpose.
  const names = (Object.keys(table) as RouteName[]).filter((name) => name !== 'Gallery');
  const opened = new Set<unknown>();
  test.each(names)(
    '%s',
    async (name) => {
      // Required here, so that areas without screens don't load it.
      const { faultsUnheard, harmsTo, isExtra, look, waitsForExtras } = require('./look') as typeof import('./look');
      const way = (ways as Partial<Record<RouteName, () => object>> | undefined)?.[name];
      const screen = (await table[name]?.())?.default;
      const { asked, faults: failures, texts: whole } = await look(name, way);
      if (!opened.has(screen)) failures.push(...(await faultsUnheard(name, way)));
      if (!opened.has(screen) && [...asked.keys()].some(isExtra) && (await waitsForExtras(name, way)))
        failures.push('waits too long for optional requests');
      // A screen under a second route, as a tab and as a page of its own, reads its answers in the same way.
      for (const [request, contexts] of opened.has(screen) ? [] : asked) {
        for (const [what, harm] of harmsTo(contexts)) {
          const { faults, texts } = await look(name, way, request, harm);
          // These changes are harmless, so no text may be missing. Clocks show another time.
          const lost = HARMLESS.has(what) ? [...whole].filter((text) => !texts.has(text) && !CLOCK.test(text)) : [];
          if (lost.length) faults.push(`no longer says ${lost.slice(0, 3).join(', ')}`);
          failures.push(...faults.map((fault) => `${request} with ${what}: ${fault}`));
        }
      }
      opened.add(screen);
      expect(failures).toEqual([]);
    },
    // Time limit for slow machines. The clock in these tests is simulated.
    300_000,
  );
}
