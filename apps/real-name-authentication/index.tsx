import { useState } from 'react';
import { ask } from '~/api/ask';
import type { LedgerAccountVO } from '~/api/records/bankAccounts';
import { orNothing } from '~/core/request/answer';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Enrolled } from './components/Enrolled';
import { EnrolmentForm } from './components/EnrolmentForm';

const load = async () => orNothing(await ask('GET /ledgeraccount'), {});

/** Where a customer enrols for his share of split payments, and sees what the audit says. */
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
