import { useState } from 'react';
import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { ALL_OWED, type Prepared, prepared, stillOwed } from '~/tykit/biz/credit/prepared';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { RepayFormView } from './RepayFormView';
import { RepayingView } from './RepayingView';

/** Orders that were chosen may have been repaid or given back since. */
async function readPrepared(): Promise<Prepared> {
  const kept = await prepared.read();
  if (!kept.orderIds.length) return kept;
  const owed = await ask('POST /credit/repay/order-list', { body: { pageNum: 0, pageSize: ALL_OWED } });
  return succeeded(owed) ? { ...kept, ...stillOwed(owed.context.content ?? [], kept.orderIds) } : kept;
}

/** Where credit is repaid: the form of a new repayment, or how far the one under way is. */
export default function OnelineRepayment() {
  /** The mall takes transfers too. */
  const [offlinePay, setOfflinePay] = useState(true);
  const [form, setForm] = useState<Prepared>({ orderIds: [], repayAmount: 0, repayNotes: '', repayType: 0 });
  const load = async () => {
    const [answer, setting, kept] = await Promise.all([
      ask('GET /credit/repay/account'),
      ask('GET /sysconfig/paysetting/get-offline-pay-setting'),
      readPrepared(),
    ]);
    const takesTransfers = !succeeded(setting) || setting.context.status === 1;
    setOfflinePay(takesTransfers);
    setForm(takesTransfers ? kept : { ...kept, repayType: 0 });
    return answer;
  };
  return (
    <LoadedPage title="还款" load={load}>
      {(account, _, renew) =>
        account.waitRepay ? (
          <RepayingView account={account} reload={renew} />
        ) : (
          <RepayFormView account={account} form={form} offlinePay={offlinePay} onChange={setForm} reload={renew} />
        )
      }
    </LoadedPage>
  );
}
