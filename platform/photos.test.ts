import { manipulateAsync } from 'expo-image-manipulator';
import { launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { AppState, type AppStateStatus, Platform } from 'react-native';
import { drawAnew, type Photo, pickPhoto, takePhoto } from './photos';

jest.mock('expo-image-picker');

const pick = async (fileName: string, size = 100) => {
  const assets = [{ uri: 'file:///taken-at-home', fileName, width: size, height: 2 * size }];
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets });
  return drawAnew((await pickPhoto()) as Photo, fileName);
};

test('a camera whose answer Android has lost counts as closed some time after the app is back', async () => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'android');
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest.mocked(launchCameraAsync).mockReturnValue(new Promise(() => {}));
  const taken = takePhoto();
  const turn = (state: AppStateStatus) => listen.mock.calls[0]?.[1](state);
  turn('active');
  turn('background');
  await jest.advanceTimersByTimeAsync(600_000);
  turn('active');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await taken).toBe('none');
  jest.restoreAllMocks();
});

test('a photo leaves the device as a copy, which does not tell where it was taken', async () => {
  expect(await pick('IMG_1.HEIC')).toMatchObject({ uri: 'file:///taken-at-home#copy', name: 'IMG_1.jpg' });
  await pick('shot.png', 3_000);
  expect(jest.mocked(manipulateAsync).mock.calls.map(([, changes, how]) => [changes, how?.format])).toEqual([
    [[], 'jpeg'],
    [[{ resize: { height: 3_000 } }], 'png'],
  ]);
  jest.mocked(manipulateAsync).mockRejectedValueOnce(new Error('no picture'));
  await expect(pick('a.jpg')).rejects.toThrow('no picture');
});
