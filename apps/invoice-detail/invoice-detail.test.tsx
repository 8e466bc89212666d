import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { ask } from '~/api/ask';
import type { InvoiceFile } from '~/api/records/invoices';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import { extensionOf, linksTo } from './files';
import InvoiceDetail from './index';

beforeEach(async () => {
  await logIn();
  const tradeIds = world.sandbox.control('finish orders') as string[];
  await ask('POST /trade/orderApplyInvoice', { body: { tradeIds, invoiceAmount: 0, invoiceTitle: '个人' } });
});

test('the files of an issued invoice open through separate links', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { leave, comeBack } = openScreen(InvoiceDetail, { id: 1 }, 'InvoiceDetail');
  await screen.findByText('开票中');
  expect(screen.queryByText('发票附件')).toBeNull();
  leave();
  world.sandbox.control('issue an invoice');
  await comeBack();
  fireEvent.press(await screen.findByLabelText('下载附件2.pdf'));
  await waitFor(() => expect(open).toHaveBeenCalledWith(expect.stringContaining('/pictures/')));
  world.sandbox.fail('/fileAuthorPath', { code: 'K1' });
  fireEvent.press(screen.getByLabelText('下载附件1.ofd'));
  await waitFor(() => expect(world.tips).toEqual(['获取下载链接失败']));
  expect(open).toHaveBeenCalledTimes(1);
});

test('a failed invoice shows its reason', async () => {
  world.sandbox.control('issue an invoice', { failReason: '税号有误' });
  openScreen(InvoiceDetail, { id: 1 }, 'InvoiceDetail');
  await screen.findByText('税号有误');
  expect(screen.queryByText('取消原因')).toBeNull();
});

test.each<[InvoiceFile, string[]]>([
  [
    { ofdPath: 'a.ofd', pdfPath: 'b.pdf', xmlPath: 'c.xml', xmlUrl: 'd.xml', ofdUrl: 'e.ofd' },
    ['a.ofd', 'b.pdf', 'd.xml'],
  ],
  [{ pdfUrl: 'b.pdf', ofdPath: 'a.ofd' }, ['b.pdf']],
  [{}, []],
])('%j is downloaded by %j', (file, links) => expect(linksTo([file])).toEqual(links));

test('the extension of a file is found before a signature', () =>
  expect(extensionOf('https://files.example.com/a.pdf?sign=x.y')).toBe('.pdf'));
