import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { RepayAccount } from '~/api/records/credit';
import { type ApiResponse, refusalOf, succeeded } from '~/core/request/answer';
import { ALL_OWED, type Prepared, prepared, stillOwed } from '~/tykit/biz/credit/prepared';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useReturn } from '~/tykit/page/onReturn';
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
  const [account, setAccount] = useState<Partial<RepayAccount>>();
  const [failure, setFailure] = useState<ApiResponse>();
  /** The mall takes transfers too. */
  const [offlinePay, setOfflinePay] = useState(true);
  const [form, setForm] = useState<Prepared>({ orderIds: [], repayAmount: 0, repayNotes: '', repayType: 0 });

  const load = async () => {
    setFailure(undefined);
    const [answer, setting, kept] = await Promise.all([
      ask('GET /credit/repay/account'),
      ask('GET /sysconfig/paysetting/get-offline-pay-setting'),
      readPrepared(),
    ]);
    const takesTransfers = !succeeded(setting) || setting.context.status === 1;
    setOfflinePay(takesTransfers);
    setForm(takesTransfers ? kept : { ...kept, repayType: 0 });
    if (succeeded(answer)) setAccount(answer.context);
    else setFailure(answer);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => void load(), []);
  useReturn(load);

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="还款" />
      {!account && (failure ? <LoadFailed onRetry={() => void load()} reason={refusalOf(failure)} /> : <Loading />)}
      {account &&
        (account.waitRepay ? (
          <RepayingView account={account} reload={load} />
        ) : (
          <RepayFormView account={account} form={form} offlinePay={offlinePay} onChange={setForm} reload={load} />
        ))}
    </View>
  );
}
