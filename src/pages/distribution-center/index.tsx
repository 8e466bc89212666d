import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ResoldSku } from '~/api/records/distribution';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { RealNameStatus } from '~/tykit/biz/account/RealNameStatus';
import { tellRealName } from '~/tykit/biz/account/realName';
import { useRealName } from '~/tykit/biz/account/useRealName';
import { DistributionGoodsItem } from '~/tykit/biz/goods/DistributionGoodsItem';
import { openGoods } from '~/tykit/biz/goods/open';
import { ShareGoods } from '~/tykit/biz/goods/ShareGoods';
import { Entrance } from '~/tykit/biz/reselling/Entrance';
import { HotGoodsList } from '~/tykit/biz/reselling/HotGoodsList';
import { BELOW_BACK, OVERLAP, ResellerHead } from '~/tykit/biz/reselling/ResellerHead';
import { lacks, useCentre } from '~/tykit/biz/reselling/useCentre';
import { StoreForbid } from '~/tykit/biz/stores/StoreForbid';
import { MoreFailed } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { EmptyPage } from '~/tykit/page/EmptyPage';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';
import { loadCentre } from './load';
import { MyUsersCard } from './MyUsersCard';
import { SalesPerformanceCard } from './SalesPerformanceCard';
import { ShopTools } from './ShopTools';

const SHOWN = [
  'customerBalance',
  'yesterdayPerformance',
  'monthPerformance',
  'inviteCustomer',
  'hotGoodsList',
] as const;

/** A distributor's sales and earnings, and entries to his tools. */
export default function DistributionCenter() {
  const { realName, renewRealName } = useRealName();
  const { centre, standIn, renew, refreshControl } = useCentre(() => {
    void renewRealName();
    return loadCentre();
  });
  const [shared, setShared] = useState<ResoldSku>();

  const { distributeSetting, distributor = {}, displayField = [] } = centre;
  if (standIn || !distributeSetting?.openFlag)
    return (
      <View style={styles.page}>
        <Header title="分销中心" />
        {standIn ?? <EmptyPage />}
      </View>
    );
  return (
    <View style={styles.page}>
      <ScrollView showsVerticalScrollIndicator={false} refreshControl={refreshControl}>
        <ResellerHead
          customer={centre.customerInfo}
          inviter={centre.inviter}
          right={realName && <RealNameStatus text={realName.text} />}
        />
        <View style={styles.cards}>
          <SalesPerformanceCard {...centre} />
          {distributeSetting.inviteOpenFlag === 1 && (
            <Entrance
              label="邀请好友"
              picture={distributeSetting.inviteEnterImg}
              onPress={() => dealNotLogin('InvitHome')}
            />
          )}
          <MyUsersCard counts={centre.inviteCustomer} />
          <ShopTools distributor={distributor} shopOpenFlag={distributeSetting.shopOpenFlag} />
          {lacks(centre, ...SHOWN) && <MoreFailed onRetry={() => void renew()} />}
          <HotGoodsList
            goods={centre.hotGoodsList}
            renderGoods={(goods) => (
              <DistributionGoodsItem
                goods={goods}
                displayField={displayField}
                onPress={openGoods}
                onShare={setShared}
              />
            )}
          />
        </View>
        {/* While the distributor has to enrol, every tap tells him so. Only the back button works. */}
        {realName?.notice && (
          <Tap label={realName.notice.text} onPress={() => tellRealName(realName)} style={styles.mask} />
        )}
      </ScrollView>
      <StoreForbid />
      {shared && (
        <ShareGoods
          addsToShop
          goods={shared}
          hasShop={distributeSetting.shopOpenFlag === 1}
          onClose={() => setShared(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  mask: { position: 'absolute', top: BELOW_BACK, bottom: 0, left: 0, right: 0 },
  page: { flex: 1, backgroundColor: look.ground },
  cards: { marginTop: -OVERLAP, marginHorizontal: look.edge, paddingBottom: look.edge, gap: look.gap },
});
