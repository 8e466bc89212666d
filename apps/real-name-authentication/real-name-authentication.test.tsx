import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as picker from 'expo-image-picker';
import type { LedgerEnrolment } from '~/api/records/bankAccounts';
import { session } from '~/core/session';
import * as permissions from '~/platform/permissions';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import { bankFault, personFault } from './enrolment';
import RealNameAuthentication from './index';

jest.mock('expo-image-picker');
jest.mock('~/platform/permissions');

const UPLOAD = '/ledgeraccount/uploadResource';
const FRONT = '点击上传身份证人像面图片';
const BACK = '点击上传身份证国徽面图片';
const CARD = '点击上传银行卡正面图片';

/** Uploads a photo. The sandbox gets the request that a phone would send. */
async function upload(label: string): Promise<string> {
  const body = { uploadFile: { name: 'a.jpg', type: 'image/jpeg', data: 'AAAA' } };
  const headers = { authorization: `Bearer ${session.token}` };
  const kept = await world.sandbox.answer({ method: 'POST', url: UPLOAD, headers, body });
  const { context } = kept.body as { context: string };
  world.sandbox.fail(UPLOAD, { code: 'K000000', context }, 1);
  const told = world.tips.length;
  await choose(label);
  await waitFor(() => expect(world.tips.slice(told)).toContain('上传成功!'));
  return context;
}
async function choose(label: string) {
  const assets = [{ uri: `file:///${label}.jpg`, width: 1, height: 1 }];
  jest.mocked(picker.launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets } as never);
  fireEvent.press(await screen.findByLabelText(label));
  // The sheet opens once the one before has closed.
  const album = await screen.findByText('我的相册');
  await act(async () => fireEvent.press(album));
}
const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const press = (text: string) => fireEvent.press(screen.getByText(text));
const lastSaved = () =>
  world.sandbox.calls.findLast(({ url }) => url.startsWith('/ledgeraccount/save'))?.body as LedgerEnrolment;
const hears = (text: string) => waitFor(() => expect(world.tips.at(-1)).toBe(text));

beforeEach(async () => {
  jest.mocked(permissions.requestPermission).mockResolvedValue(true);
  await logIn();
});

test('a customer enrols, is refused and sends another picture, and a failed upload is never sent', async () => {
  openScreen(RealNameAuthentication, {}, 'RealNameAuthentication');
  const front = await upload(FRONT);
  await upload(BACK);
  type('请输入姓名', ' 林小满 ');
  type('请输入身份证号', '33010619920521122x');
  type('请输入联系电话', '13812345678');
  press('下一步');
  await screen.findByText('请上传银行卡的正面');
  await upload(CARD);
  type('请输入开户行名称', '招商银行');
  type('请输入银行卡号', '6225880212345678');
  press('提交');
  await hears('请先阅读并同意《分账合作协议》！');
  press('我已阅读并同意');
  press('提交');
  await screen.findByText('审核中');
  expect(lastSaved()).toMatchObject({ idCardFrontPic: front, larName: '林小满', acceptFlag: true });

  world.sandbox.control('judge an enrolment', { reason: '照片不清晰' });
  screen.unmount();
  openScreen(RealNameAuthentication, {}, 'RealNameAuthentication');
  await screen.findByText('审核失败！失败原因：照片不清晰');
  press('修改');
  world.sandbox.fail(UPLOAD, { code: 'K000000' }, 1);
  await choose(FRONT);
  await hears('上传失败');
  const renewed = await upload(BACK);
  press('下一步');
  press('提交');
  await hears('请先阅读并同意《分账合作协议》！');
  press('我已阅读并同意');
  press('提交');
  await screen.findByText('审核中');
  expect(lastSaved()).toMatchObject({ idCardFrontPic: front, idCardBackPic: renewed });
});

test('without an enrolment the form is empty, and without a connection there is another try', async () => {
  world.sandbox.fail('/ledgeraccount', 'no connection', 1);
  openScreen(RealNameAuthentication, {}, 'RealNameAuthentication');
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('请上传身份证的正反面');
  screen.unmount();
  world.sandbox.fail('/ledgeraccount', { code: 'K010056' }, 1);
  openScreen(RealNameAuthentication, {}, 'RealNameAuthentication');
  await screen.findByText('请上传身份证的正反面');
});

const person = {
  idCardFrontPic: '1',
  idCardBackPic: '2',
  larName: '林小满',
  larIdCard: '330106199205211226',
  merContactMobile: '13812345678',
};
test.each<[LedgerEnrolment, string | undefined]>([
  [{}, '请上传身份证人像面图片！'],
  [{ ...person, larName: '林' }, '姓名填写不少于2个字符！'],
  [{ ...person, larIdCard: '330106199213211226' }, '请输入正确的身份证号！'],
  [{ ...person, merContactMobile: '23812345678' }, '请输入正确的联系电话！'],
  [person, undefined],
])('%j: %s', (form, fault) => expect(personFault(form)).toBe(fault));

const bank = { acceptFlag: true, bankCardPic: '3', openningBankName: '招商银行', acctNo: '6225' };
test.each<[LedgerEnrolment, string | undefined]>([
  [{}, '请先阅读并同意《分账合作协议》！'],
  [{ ...bank, bankCardPic: '' }, '请上传银行卡正面图！'],
  [{ ...bank, acctNo: '6225 8802' }, '请输入正确的银行卡号！'],
  [bank, undefined],
])('%j: %s', (form, fault) => expect(bankFault(form)).toBe(fault));
