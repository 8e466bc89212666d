// Tests run with what phones have of the language, and with what the app brings for them.
for (const name of ['toReversed', 'toSorted', 'toSpliced']) Reflect.deleteProperty(Array.prototype, name);
require('../platform/builtIns');

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('expo-secure-store', () => {
  const held = new Map<string, string>();
  return {
    held,
    getItemAsync: async (key: string) => held.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => void held.set(key, value),
    deleteItemAsync: async (key: string) => void held.delete(key),
  };
});
// Nothing can be drawn: a copy of a picture is only called so.
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  manipulateAsync: jest.fn(async (uri: string) => ({ uri: `${uri}#copy`, base64: '' })),
}));
// There is nothing to play films with.
jest.mock('expo-video', () => require('../tykit/video/fakePlayer').fakeVideo);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('react-native/Libraries/Modal/Modal', () => require('./layers'));
// Nothing is laid out in a test: lists have a window of 400 by 900, with rows of 100. Without a size they would ask for all
// of their pages.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const size = (height: number) => () => ({ x: 0, y: 0, width: 400, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: size(900),
    measureFirstChildLayout: size(900),
    measureItemLayout: size(100),
  };
});

// React asks for the time at every step; the preset's mock would keep each answer.
performance.now = () => Date.now();

// Screens go on loading after a test has seen what it looked for; that is no fault of theirs.
const { error } = console;
console.error = (...said: unknown[]) => {
  if (!String(said[0]).includes('not wrapped in act(')) error(...said);
};
