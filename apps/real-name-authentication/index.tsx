import { useState } from 'react';
import { ask } from '~/api/ask';
import type { LedgerAccountVO } from '~/api/records/bankAccounts';
import { orNothing } from '~/core/request/answer';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Enrolled } from './components/Enrolled';
import { EnrolmentForm } from './components/EnrolmentForm';

/** A refusal means that there is no enrolment yet, unless one is on show already. */
const load = async (shown: { ledgerAccountVO?: LedgerAccountVO } = {}) =>
  orNothing(await ask('GET /ledgeraccount'), shown);

/** Enrols a customer for his share of split payments, and shows the result of the audit. */
export default function RealNameAuthentication() {
  return (
    <LoadedPage title="实名认证" load={load}>
      {({ ledgerAccountVO = {} }, reload) => <Enrolment account={ledgerAccountVO} onSaved={reload} />}
    </LoadedPage>
  );
}

function Enrolment({ account, onSaved }: { account: LedgerAccountVO; onSaved: () => void }) {
  const [isEditing, setEditing] = useState(false);
  const isNew = Object.keys(account).length === 0;
  const finish = () => {
    setEditing(false);
    onSaved();
  };
  if (isNew || isEditing) return <EnrolmentForm account={account} onSaved={finish} />;
  return <Enrolled account={account} onEdit={() => setEditing(true)} />;
}
