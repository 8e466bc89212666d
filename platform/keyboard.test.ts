import { onKeyboard } from './keyboard.web';

test('in a phone’s browser the keyboard counts as open when much of the page is covered, unless the user has zoomed in', () => {
  const listeners = new Set<() => void>();
  const seen = {
    height: 800,
    scale: 1,
    addEventListener: (_event: string, run: () => void) => listeners.add(run),
    removeEventListener: (_event: string, run: () => void) => listeners.delete(run),
  };
  const page = { documentElement: { clientHeight: 800 }, activeElement: null };
  Object.assign(globalThis, { document: page });
  Object.assign(window, { visualViewport: seen });
  jest.spyOn(globalThis, 'requestAnimationFrame').mockReturnValue(0);
  const told: number[] = [];
  const off = onKeyboard((covered) => told.push(covered));
  const see = (height: number, scale = 1) => {
    Object.assign(seen, { height, scale });
    for (const run of listeners) run();
  };
  see(740);
  see(480);
  see(480);
  see(800);
  see(400, 2);
  off();
  expect([told, listeners.size]).toEqual([[320, 0], 0]);
});
