import { useState } from 'react';
import { ask } from '~/api/ask';
import type { RepayableTrade } from '~/api/records/credit';
import { succeeded } from '~/core/request/answer';
import { withExtras } from '~/core/util/inTime';
import { ALL_OWED, type Prepared, prepared, stillOwed } from '~/tykit/biz/credit/prepared';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { RepayFormView } from './RepayFormView';
import { RepayingView } from './RepayingView';

/** The orders that are still owed. Some of the chosen ones may have been repaid or returned since. */
async function askOwed(): Promise<readonly RepayableTrade[] | undefined> {
  const { orderIds } = await prepared.read();
  if (!orderIds.length) return undefined;
  const answer = await ask('POST /credit/repay/order-list', { body: { pageNum: 0, pageSize: ALL_OWED } });
  return succeeded(answer) ? (answer.context.content ?? []) : undefined;
}

/** Repays credit: a form for a new repayment, or the state of the one under way. */
export default function OnelineRepayment() {
  /** The mall also takes transfers. */
  const [offlinePay, setOfflinePay] = useState(true);
  const [form, setForm] = useState<Prepared>({ orderIds: [], repayAmount: 0, repayNotes: '', repayType: 0 });
  const load = async () => {
    // Show the stored choice at once, before the mall answers.
    const stored = await prepared.read();
    setForm(offlinePay ? stored : { ...stored, repayType: 0 });
    const [[answer, owed], setting] = await withExtras(
      Promise.all([ask('GET /credit/repay/account'), askOwed()]),
      ask('GET /sysconfig/paysetting/get-offline-pay-setting'),
    );
    const takesTransfers = !setting?.context || setting.context.status === 1;
    setOfflinePay(takesTransfers);
    // Read the form again: the customer may have changed it while the mall was answering.
    const current = await prepared.read();
    const rest = owed && stillOwed(owed, current.orderIds);
    if (rest) await prepared.keepOrders(rest);
    setForm({ ...current, ...rest, ...(!takesTransfers && { repayType: 0 }) });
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
