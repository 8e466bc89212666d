import { useCallback, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { StoreMembership } from '~/api/records/stores';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import { myPvUvStatis } from '~/tykit/biz/statistics/pageViews';
import { ContactStore } from '~/tykit/biz/stores/ContactStore';
import { StoreLevelCard, StoreLevelTable } from '~/tykit/biz/stores/levels';
import { saysSomething, tellNoStore } from '~/tykit/biz/stores/store';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';

/** What a store gives to its members, and what the customer is to it. */
export default function StoreMember({ route: { params } }: ScreenProps<'StoreMember'>) {
  const { storeId = '' } = params;
  const [membership, setMembership] = useState<Partial<StoreMembership>>();
  const [hasFailed, setFailed] = useState(false);
  const [customerName, setCustomerName] = useState<string>();

  const load = useCallback(async () => {
    setFailed(false);
    setMembership(undefined);
    const path = isLoginOrNotOpen() ? 'POST /store/storeVip' : 'POST /store/storeVipFront';
    const answer = await ask(path, { body: { storeId } });
    if (!succeeded(answer)) {
      if (saysSomething(answer)) setMembership({});
      else setFailed(true);
      return tellNoStore(answer);
    }
    myPvUvStatis('StoreMember', [{ shopId: answer.context.store?.companyInfoId }]);
    setMembership(answer.context);
  }, [storeId]);
  useEffect(() => {
    void storedLogin().then((login) => setCustomerName(login?.customerDetail?.customerName));
    void load();
  }, [load]);

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="店铺会员" />
      {!membership && !hasFailed && <Loading />}
      {hasFailed && <LoadFailed onRetry={load} />}
      {membership && (
        <ScrollView>
          <StoreLevelCard level={membership.level} customerName={customerName} />
          <StoreLevelTable levelList={membership.levelList} />
          <ContactStore phone={membership.store?.contactMobile} />
        </ScrollView>
      )}
    </View>
  );
}
