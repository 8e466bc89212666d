import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import { PageView } from '~/tykit/biz/statistics/PageView';
import { ContactStore } from '~/tykit/biz/stores/ContactStore';
import { StoreMemberLevelCard, StoreMemberLevelTable } from '~/tykit/biz/stores/levels';
import { tellNoStore } from '~/tykit/biz/stores/store';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The benefits for members of a store, and the customer's own level there. */
export default function StoreMember({ route: { params } }: ScreenProps<'StoreMember'>) {
  const load = async () => {
    const path = isLoginOrNotOpen() ? 'POST /store/storeVip' : 'POST /store/storeVipFront';
    const answer = await ask(path, { body: { storeId: params.storeId ?? '' } });
    const customer = (await storedLogin())?.customerDetail;
    return { ...answer, context: { ...answer.context, customerName: customer?.customerName } };
  };
  return (
    <LoadedPage title="店铺会员" load={load} refused={tellNoStore}>
      {({ level, levelList, store, customerName }) => (
        <ScrollView>
          <PageView page="StoreMember" shopId={store?.companyInfoId} />
          <StoreMemberLevelCard level={level} customerName={customerName} />
          <StoreMemberLevelTable levelList={levelList} />
          <ContactStore phone={store?.contactMobile} />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
