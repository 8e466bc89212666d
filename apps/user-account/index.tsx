import { useState } from 'react';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { orNothing } from '~/core/request/answer';
import { FitText } from '~/tykit/FitText';
import { inFours } from '~/tykit/form/inFours';
import { FewEntries } from '~/tykit/list/FewEntries';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

const MOST = 5;
const LIMIT = `最多可添加${MOST}条银行账户信息`;

/** The company's bank accounts. */
export default function UserAccount() {
  const [isEmpty, setEmpty] = useState(false);
  const load = async () => {
    const answer = orNothing(await ask('GET /customer/accountList'), []);
    setEmpty(answer.context?.length === 0);
    return answer;
  };
  const add = (count: number) => {
    if (count >= MOST) return tip(LIMIT);
    msg.emit('router: goToNext', { routeName: 'UserAccountEdit', add: true, accountId: '-1' });
  };
  return (
    <LoadedPage title={isEmpty ? '银行卡' : '银行账户'} load={load}>
      {(accounts, _reload, renew) => (
        <FewEntries
          entries={accounts}
          idOf={({ customerAccountId }) => customerAccountId}
          nameOf={({ customerBankName = '' }) => customerBankName}
          draw={({ customerBankName, customerAccountName, customerAccountNo }) => (
            <>
              <Text numberOfLines={1}>{customerBankName}</Text>
              <Text numberOfLines={1} style={{ fontSize: 12, color: look.soft }}>
                {customerAccountName}
              </Text>
              <FitText style={{ fontSize: 18, fontWeight: '500' }}>{inFours(customerAccountNo)}</FitText>
            </>
          )}
          onEdit={({ customerAccountId }) =>
            msg.emit('router: goToNext', { routeName: 'UserAccountEdit', add: false, accountId: customerAccountId })
          }
          question="确定删除该银行账户信息吗？"
          remove={({ customerAccountId }) =>
            ask('DELETE /customer/account/:accountId', { accountId: customerAccountId })
          }
          renew={renew}
          limit={LIMIT}
          add={{ text: '新增银行账户', onPress: () => add(accounts.length) }}
          empty={<TYEmpty emptyImg="card" desc="暂无银行账户哦" style={{ minHeight: 0 }} />}
        />
      )}
    </LoadedPage>
  );
}
