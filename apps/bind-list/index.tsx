import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { LedgerRelMobileVO } from '~/api/records/bankAccounts';
import { known, submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { SearchField } from '~/tykit/form/SearchField';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { BindListItem } from './BindListItem';
import { progressOf } from './binding';
import { useThrottled } from './useThrottled';

/** The positions are the server's numbers for these states. */
const tabs = ['全部店铺', '审核中', '审核失败', '绑定中', '已绑定', '绑定失败'];
const BETWEEN_SEARCHES = 1_000;

/** Stores to which a distributor can be bound, so that he gets his share of their payments. */
export default function BindList() {
  const [status, setStatus] = useState(0);
  const [typed, setTyped] = useState('');
  const storeName = useThrottled(typed, BETWEEN_SEARCHES);
  const list = useListLoads();

  const apply = ({ supplierId, storeName = '' }: LedgerRelMobileVO) =>
    submitOnce({
      what: ['store binding', supplierId],
      send: () => ask('POST /ledgeraccount/bind/apply', { body: { supplierId } }),
      lookUp: () => ask('POST /ledgeraccount/bind/page', { body: { status: 0, storeName } }),
      find: ({ ledgerRelMobileVOS: page }) =>
        known(page?.content).some((store) => store.supplierId === supplierId && Boolean(progressOf(store))),
      place: '分账绑定',
      done: () => {
        tip('申请成功');
        void list.reload();
      },
    });
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="分账绑定" />
      <View style={styles.search}>
        <SearchField
          placeholder="输入店铺名称搜索"
          autoFocus={session.keyBoardShow}
          value={typed}
          onChangeText={setTyped}
          onSearch={noop}
        />
      </View>
      <LineTabs scrolls tabs={tabs} active={status} onChange={setStatus} />
      <TyListView
        url="/ledgeraccount/bind/page"
        dataPropsName="context.ledgerRelMobileVOS.content"
        params={{ status, storeName }}
        keyProps="supplierId"
        toRefresh={list.toRefresh}
        renderRow={(store) => <BindListItem store={store} onApply={() => apply(store)} />}
        renderEmpty={() => <TYEmpty desc="您暂时还没有已进件的商家哦" />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  search: { padding: look.edge, flexDirection: 'row', backgroundColor: look.card },
});
