import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { SearchField } from '~/tykit/form/SearchField';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useBackKey } from '~/tykit/page/useBackKey';
import { WishRow } from './components/WishRow';

const tabs: readonly { text: string; status?: number }[] = [
  { text: '全部' },
  { text: '已提交', status: 0 },
  { text: '实现中', status: 1 },
  { text: '已达成', status: 2 },
  { text: '未达成', status: 5 },
];

/** The buyer's wishes for goods that the mall lacks, with their results. */
export default function WishList({ route }: ScreenProps<'WishList'>) {
  const { tabKey, orderPay } = route.params;
  const status = tabs.find((tab) => tab.status !== undefined && tab.status === Number(tabKey))?.status;
  const [words, setWords] = useState('');
  const list = useListLoads();
  useBackKey(Boolean(orderPay), openUserCentre);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的心愿单" onLeftMenuPress={orderPay ? openUserCentre : undefined} />
      <View style={styles.search}>
        <SearchField
          placeholder="输入商品名称搜索"
          value={words}
          onChangeText={setWords}
          onSearch={() => undefined}
          autoFocus={session.keyBoardShow}
        />
      </View>
      <LineTabs
        tabs={tabs.map(({ text }) => text)}
        active={tabs.findIndex((tab) => tab.status === status)}
        onChange={(at) => msg.emit('router: setParams', { tabKey: tabs[at]?.status?.toString() })}
      />
      <TyListView
        url="/wishlist/page"
        dataPropsName="context.wishListVOPage.content"
        params={{ status, wishGoodsName: words.trim() }}
        toRefresh={list.toRefresh}
        renderRow={(wish) => <WishRow wish={wish} onDeleted={list.renew} />}
        renderEmpty={() => <TYEmpty emptyImg="star" desc="查不到心愿单，赶紧去创建吧～" marginTop={320} />}
      />
      <SubmitBar text="创建心愿单" onClick={() => msg.emit('router: goToNext', { routeName: 'WishAdd' })} />
    </View>
  );
}

const styles = StyleSheet.create({
  search: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', backgroundColor: look.card },
});
