import { ScrollView, StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { Relax } from '~/core/state/store';
import { isSameId } from '~/core/util/sameId';
import { ContactStore } from '~/tykit/biz/stores/ContactStore';
import { StoreMemberLevelCard, StoreMemberLevelTable } from '~/tykit/biz/stores/levels';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { StoreFileStore } from '../store';

/** The customer's level at the store. In the mall's own stores this is his level in the mall. */
export const StoreRightsTab = Relax<StoreFileStore>()(
  ['level', 'levelList', 'customerName', 'userInfo', { store: 'storeArchives' }],
  ({ relaxProps: { store, level, levelList, customerName, userInfo } }) => {
    const isOwn = store.companyType === CompanyType.SELF_OPERATED;
    const customerLevel = isOwn
      ? levelList.find(({ customerLevelId }) => isSameId(customerLevelId, userInfo.customerLevelId))
      : level;
    return (
      <ScrollView>
        <StoreMemberLevelCard level={customerLevel} customerName={customerName} />
        {isOwn && userInfo.customerLevelRightsVOS?.length ? (
          <View style={styles.rights}>
            {userInfo.customerLevelRightsVOS.map(({ rightsId, rightsName, rightsLogo }) => (
              <View key={rightsId} style={styles.right}>
                <TYImage src={rightsLogo} style={{ width: 36, height: 36 }} />
                <Text numberOfLines={1} style={{ fontSize: 12 }}>
                  {rightsName}
                </Text>
              </View>
            ))}
          </View>
        ) : null}
        <StoreMemberLevelTable levelList={levelList} />
        {!isOwn && <ContactStore phone={store.contactMobile} />}
      </ScrollView>
    );
  },
);

const styles = StyleSheet.create({
  rights: { padding: look.edge, flexDirection: 'row', backgroundColor: look.card },
  right: { width: '25%', alignItems: 'center', gap: 6 },
});
