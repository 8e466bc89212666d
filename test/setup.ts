// Remove what phones' engines lack, then load the replacements that the app brings.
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
// Tests can't process pictures: the copy only gets another name.
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  manipulateAsync: jest.fn(async (uri: string) => ({ uri: `${uri}#copy`, base64: '' })),
}));
// Tests can't play videos.
jest.mock('expo-video', () => require('../tykit/video/fakePlayer').fakeVideo);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('react-native/Libraries/Modal/Modal', () => require('./layers'));
// Tests have no layout. Without sizes lists would load all their pages, so the window is 400 × 900 and a row 100 high.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const size = (height: number) => () => ({ x: 0, y: 0, width: 400, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: size(900),
    measureFirstChildLayout: size(900),
    measureItemLayout: size(100),
  };
});

// React reads the time at every step. The preset's mock would store all the results.
performance.now = () => Date.now();

// Screens go on loading after a test has found what it looked for, which is no fault.
const { error } = console;
console.error = (...said: unknown[]) => {
  if (!String(said[0]).includes('not wrapped in act(')) error(...said);
};
