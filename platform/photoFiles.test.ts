import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData';
import { attachPhoto } from './photoFiles';

jest.mock('expo-file-system', () => ({
  File: function File(address: string) {
    return { bytes: async () => new TextEncoder().encode(`bytes of ${address}`) };
  },
}));

test("a phone's own form sends a photo as a file with its name, its type and its bytes", async () => {
  // Jest's `FormData` is Node's, which accepts any value.
  const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);
  const form: FormData = new PhoneForm();
  await attachPhoto(form, 'uploadFile', { uri: 'file:///a.jpg' }, 'a b.jpg');
  const { body } = await convertFormDataAsync(form, 'END');
  expect(new TextDecoder().decode(body).split('\r\n')).toEqual([
    '--END',
    'content-disposition: form-data; name="uploadFile"; filename="a%20b.jpg"',
    'content-type: image/jpeg',
    '',
    'bytes of file:///a.jpg#copy',
    '--END--',
    '',
  ]);
});
