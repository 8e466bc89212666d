import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerAccountVO } from '~/api/records/bankAccounts';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { drafts } from '~/tykit/form/drafts';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { validator } from '~/tykit/form/validator';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { useWayOn } from '~/tykit/page/onReturn';

const NEW = '-1';

/** Adds or edits a bank account. */
export default function UserAccountEdit({ route }: ScreenProps<'UserAccountEdit'>) {
  const { add, accountId = NEW } = route.params;
  if (add || accountId === NEW)
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="新增银行账户" />
        <AccountForm saved={{ customerAccountId: '' }} />
      </View>
    );
  const load = () => ask('GET /customer/account/:customerAccountId', { customerAccountId: accountId });
  return (
    <LoadedPage title="编辑银行账户" load={load}>
      {(saved) => <AccountForm saved={{ ...saved, customerAccountId: accountId }} />}
    </LoadedPage>
  );
}

const fields = [
  { field: 'customerBankName', label: '开户行', placeholder: '请输入您开户行的名称', most: 50 },
  { field: 'customerAccountName', label: '账户名称', placeholder: '请输入您的账户名称', most: 50 },
  { field: 'customerAccountNo', label: '账号', placeholder: '请输入您的账号', most: 30 },
] as const;

function AccountForm({ saved }: { saved: CustomerAccountVO }) {
  const { customerAccountId: id } = saved;
  const draft = `bank account ${id}`;
  const [typed, change] = useDraft(draft, saved);
  const close = useWayOn(() => msg.emit('router: back'));
  const save = async () => {
    // Account numbers are often pasted with blanks between groups of digits.
    const account = { ...typed, customerAccountNo: typed.customerAccountNo?.replace(/\s/g, '') };
    if (
      !fields.every(({ field, label, most }) => validator(account[field], label, { required: true, maxLength: most }))
    )
      return;
    await submitOnce({
      what: ['bank account', id, account.customerAccountNo ?? ''],
      send: () => ask(id ? 'PUT /customer/account' : 'POST /customer/account', { body: account }),
      isHarmless: Boolean(id),
      lookUp: () => ask('GET /customer/accountList'),
      find: (list) => list.some((one) => one.customerAccountNo === account.customerAccountNo),
      place: '银行账户',
      route: { routeName: 'UserAccount' },
      done: () => {
        drafts.drop(draft);
        tip(id ? '编辑成功' : '新增成功');
        close();
      },
    });
  };
  return (
    <>
      <FormScroll>
        <Rows>
          {fields.map(({ field, label, placeholder, most }) => (
            <FormInput
              key={field}
              label={label}
              placeholder={placeholder}
              keyboardType={field === 'customerAccountNo' ? 'number-pad' : undefined}
              maxLength={most}
              defaultValue={typed[field]}
              onChange={(text) => change({ [field]: text })}
            />
          ))}
        </Rows>
      </FormScroll>
      <SubmitBar text="保存" onClick={save} />
    </>
  );
}
