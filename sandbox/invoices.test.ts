import type { InvoiceApplyRecord, PendingInvoiceOrder } from '../api/records/invoices';
import { createSandbox } from './index';

test('an invoice covers the money paid, and is reversed when goods are returned', async () => {
  const sandbox = createSandbox();
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const ask = async <T>(method: string, url: string, body?: object) =>
    ((await sandbox.answer({ method, url, headers, body })).body as { context: T }).context;
  const pending = async () =>
    (await ask<{ content: PendingInvoiceOrder[] }>('POST', '/trade/pageApplyInvoice', {})).content;
  const records = async () =>
    (
      await ask<{ orderApplyInvoiceRecordVOPage: { content: InvoiceApplyRecord[] } }>(
        'POST',
        '/orderapplyinvoicerecord/page',
        {},
      )
    ).orderApplyInvoiceRecordVOPage.content;
  const [tid = ''] = sandbox.control('finish orders', { times: '1' }) as string[];
  const [{ totalPrice } = {}] = await pending();

  const application = { tradeIds: [tid], invoiceTitle: '个人', invoiceAmount: 999_999 };
  for (const _ of ['taken', 'refused']) await ask('POST', '/trade/orderApplyInvoice', application);
  expect([await pending(), await records()]).toMatchObject([[], [{ invoiceAmount: totalPrice, invoiceState: 0 }]]);
  sandbox.control('issue an invoice');

  sandbox.mall.pass(60_000);
  const rid = sandbox.control('file a return', { tid });
  expect([await pending(), await records()]).toMatchObject([[], [{ invoiceState: 6, fileList: [] }]]);
  await ask('POST', `/return/cancel/${rid}?reason=1`);
  expect(await pending()).toMatchObject([{ tradeId: tid, totalPrice }]);
});
