import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import * as picker from 'expo-image-picker';
import { Alert } from 'react-native';
import { msg } from '~/core/msg';
import * as permissions from '~/platform/permissions';
import { pass, world } from '~/test/world';
import { withPermission } from '../device/permission.android';
import { needs, withPhotoAccess } from './photoAccess.android';
import { Upload } from './Upload';

jest.mock('expo-image-picker');
jest.mock('~/platform/permissions');

const UPLOAD = '/common/uploadResource';
const MEGABYTE = 1_048_576;

beforeEach(() => {
  jest.mocked(permissions.requestPermission).mockResolvedValue(true);
  world.sandbox.fail(UPLOAD, { code: 'K000000', context: ['/uploads/1.jpg'] });
});

/** Lets the user choose this photo from the album. */
async function choose(photo: object | null, props = {}) {
  const assets = photo && [{ uri: 'file:///cache/a.jpg', width: 1, height: 1, ...photo }];
  jest.mocked(picker.launchImageLibraryAsync).mockResolvedValue({ canceled: !photo, assets } as never);
  const onChange = jest.fn();
  render(<Upload onChange={onChange} {...props} />);
  fireEvent.press(screen.getByLabelText('上传图片'));
  fireEvent.press(screen.getByText('我的相册'));
  await waitFor(() => expect(world.tips.length + onChange.mock.calls.length).toBeGreaterThan(0));
  return onChange;
}

test.each([
  ['nothing', null, '您已取消上传图片'],
  ['a format that the server does not know', { fileName: 'a.webp' }, '图片格式不正确'],
  ['a file without an extension', { uri: 'file:///cache/jpg' }, '图片格式不正确'],
  ['5 MB', { fileSize: 5 * MEGABYTE }, '图片尺寸过大，请重新上传，不能超过5M'],
])('%s is not uploaded', async (_name, photo, tip) => {
  const onChange = await choose(photo);
  expect([world.tips, onChange.mock.calls, world.sandbox.calls]).toEqual([[tip], [], []]);
});

test('a photo just below the limit is sent with its extension in small letters', async () => {
  const sent = jest.spyOn(FormData.prototype, 'append');
  const onChange = await choose({ fileName: 'IMG.1.JPG', fileSize: 5 * MEGABYTE - 1 });
  await waitFor(() => expect(onChange).toHaveBeenCalledWith('/uploads/1.jpg', expect.anything()));
  expect(sent).toHaveBeenCalledWith('uploadFile', expect.objectContaining({ name: 'IMG.1.jpg' }));
  expect(world.tips).toEqual(['正在上传，请稍候...', '上传成功!']);
});

test.each([
  ['the server refuses it', { code: 'K1' }, {}, ['正在上传，请稍候...', '上传失败']],
  ['there is no connection', 'no connection', {}, ['正在上传，请稍候...', '网络错误']],
  ["the owner's own step fails", undefined, { beforeUpload: () => Promise.reject(new Error()) }, []],
] as const)('the owner is told when %s', async (_name, fault, props, told) => {
  if (fault) world.sandbox.fail(UPLOAD, fault);
  const onChange = await choose({}, props);
  await waitFor(() => expect(onChange).toHaveBeenCalledWith(''));
  expect(world.tips).toEqual(told);
});

test.each([
  ['camera', '暂时无法获取到相机授权'],
  ['photos', '暂时无法获取到存储授权'],
])('on Android a refused permission for the %s offers the settings', async (refused, text) => {
  jest.mocked(permissions.requestPermission).mockImplementation(async (asked) => asked !== refused);
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const go = jest.fn();
  const explained = msg.on('permission-modal:visible', ({ callback }) => callback?.());
  await withPermission('photos', needs, go);
  await waitFor(() => expect(alert).toHaveBeenCalled());
  explained();
  const [title, told, buttons] = alert.mock.lastCall ?? [];
  expect([title, told, buttons?.map((button) => button.text), go.mock.calls]).toEqual([
    '提示',
    text,
    ['取消', '打开设置'],
    [],
  ]);
});

test.each([
  ['photos', true, 1],
  ['camera', true, 0],
  ['photos', false, 0],
] as const)(
  'who refuses the camera: a photo from "%s", asked by source %s, is taken %i times',
  async (source, isBySource, times) => {
    jest.mocked(permissions.requestPermission).mockImplementation(async (asked) => asked !== 'camera');
    jest.spyOn(Alert, 'alert').mockReturnValue();
    const go = jest.fn();
    const explained = msg.on('permission-modal:visible', ({ callback }) => callback?.());
    await withPhotoAccess(source, go, isBySource);
    await pass(0);
    explained();
    expect(go).toHaveBeenCalledTimes(times);
  },
);
