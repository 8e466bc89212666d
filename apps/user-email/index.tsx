import { ask } from '~/api/ask';
import type { CustomerEmailVO } from '~/api/records/bankAccounts';
import { FewEntries } from '~/tykit/list/FewEntries';
import { useOpened } from '~/tykit/modal/useOpened';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { EmailDialog } from './EmailDialog';

const MOST = 5;
const blank: CustomerEmailVO = { customerEmailId: '', customerId: '', emailAddress: '' };

/** The e-mail addresses of the finance department, which is told of pending payments by the enterprise UnionPay. */
export default function UserEmail() {
  const [edited, edit] = useOpened<CustomerEmailVO>();
  return (
    <LoadedPage title="财务邮箱" load={() => ask('GET /customer/emailList')}>
      {(emails, _reload, renew) => (
        <>
          <FewEntries
            entries={emails}
            idOf={({ customerEmailId }) => customerEmailId}
            nameOf={({ emailAddress = '' }) => emailAddress}
            draw={({ emailAddress }) => <Text numberOfLines={1}>{emailAddress}</Text>}
            onEdit={edit}
            question="确定删除该财务邮箱信息吗？"
            remove={({ customerEmailId }) => ask('DELETE /customer/email/:customerEmailId', { customerEmailId })}
            renew={renew}
            limit={`最多可添加${MOST}条财务邮箱`}
            add={emails.length < MOST ? { text: '新增财务邮箱', onPress: () => edit(blank) } : undefined}
            empty={<TYEmpty desc="暂无财务邮箱哦" style={{ minHeight: 0 }} />}
          />
          {edited && (
            <EmailDialog
              key={edited.of.customerEmailId}
              email={edited.of}
              onClose={edited.close}
              onSaved={() => {
                edited.close();
                void renew();
              }}
            />
          )}
        </>
      )}
    </LoadedPage>
  );
}
