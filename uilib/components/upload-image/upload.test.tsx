import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { requestPermission } from '~/platform/permissions';
import { world } from '~/test/world';
import { UploadImage } from '.';
import { uploadImageUtils } from './uploadImageUtils';

jest.mock('~/platform/permissions', () => ({ requestPermission: jest.fn(async () => true) }));
jest.mock('~/platform/photos', () => ({
  ...jest.requireActual('~/platform/photos'),
  pickPhoto: async () => ({ uri: 'file:///IMG_1.JPEG', size: 100 }),
}));

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);
beforeEach(() => alert.mockClear());

test.each([
  ['image/jpeg', 1, '仅支持.jpg,.png文件'],
  ['image/PNG', 5_242_880, '图片大小不能超过5M'],
  ['image/png', 5_242_879, undefined],
])('a file of type %s and %d bytes', (mimeType, size, refusal) => {
  expect(uploadImageUtils.checkFile(mimeType, size, 5, ['.jpg', '.png'])).toBe(!refusal);
  expect(alert.mock.calls[0]?.[1]).toBe(refusal);
});

test('a refused permission offers the settings, and starts no upload', async () => {
  jest.mocked(requestPermission).mockResolvedValueOnce(false);
  const onGranted = jest.fn();
  await uploadImageUtils.checkRight('photos', onGranted);
  expect(alert.mock.calls[0]?.slice(0, 2)).toEqual(['提示', '暂时无法获取到相册授权']);
  expect(onGranted).not.toHaveBeenCalled();
});

test('a failed upload is reported, and another picture can be sent', async () => {
  const onChange = jest.fn();
  render(<UploadImage images={['/old.png']} onChange={onChange} />);
  const add = async () => {
    fireEvent.press(screen.getByLabelText('上传图片'));
    // The dialog opens once the one before has closed.
    fireEvent.press(await screen.findByText('从相册选择'));
  };
  global.fetch = async () => Promise.reject(new TypeError('Network request failed'));
  await add();
  await waitFor(() => expect(world.tips).toEqual(['上传失败']));
  global.fetch = async () => new Response('{"code":"K000000","context":["/new.jpg"]}');
  await add();
  await waitFor(() => expect(onChange.mock.calls).toEqual([[['/old.png', '/new.jpg']]]));
});
