import { AccessibilityInfo, type View } from 'react-native';
import { hideBehind } from './behind.android';

interface Drawn {
  name: string;
  tagName: string;
  parentElement?: Drawn;
  previousElementSibling?: Drawn;
  getBoundingClientRect: () => object;
  setNativeProps: (props: { importantForAccessibility: string }) => void;
}

/** The elements hidden from TalkBack. */
const silent = new Set<string>();

/** An element from the top down to `bottom`, with its children. */
function drawn(name: string, bottom: number, ...children: Drawn[]): Drawn {
  const element: Drawn = {
    name,
    tagName: name === 'screen' ? 'RN:RNSScreen' : 'RN:View',
    getBoundingClientRect: () => ({ left: 0, top: 0, right: 390, bottom }),
    setNativeProps: ({ importantForAccessibility: how }) =>
      void (how === 'auto' ? silent.delete(name) : silent.add(name)),
  };
  children.forEach((child, at) =>
    Object.assign(child, { parentElement: element, previousElementSibling: children[at - 1] }),
  );
  return element;
}

test('on Android a screen reader skips what a layer covers, and reads what it leaves free', async () => {
  const [region, filter] = [drawn('region', 844), drawn('filter', 500)];
  const form = drawn('form', 844, drawn('fields', 500), filter);
  drawn('all', 844, drawn('another screen', 844), drawn('screen', 844, drawn('long list', 900), form, region));
  const listens = jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled');
  const open = async (layer: Drawn) => {
    const close = hideBehind(layer as unknown as View);
    await null;
    return close;
  };

  listens.mockResolvedValue(false);
  (await open(region))();
  expect([...silent]).toEqual([]);

  listens.mockResolvedValue(true);
  const closeRegion = await open(region);
  expect([...silent]).toEqual(['form']);
  const closeFilter = await open(filter);
  closeRegion();
  expect([...silent]).toEqual(['fields']);
  closeFilter();
  expect([...silent]).toEqual([]);
});
