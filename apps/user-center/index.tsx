import { Component } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';
import { look } from '~/tykit/look';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import { OtherOrders } from './components/OtherOrders';
import { PaidMemberEntrance } from './components/PaidMemberEntrance';
import { UserCenterAdverts } from './components/UserCenterAdverts';
import { UserCenterCounters, Wallet } from './components/UserCenterCounters';
import { UserCenterHeader } from './components/UserCenterHeader';
import { UserCenterOrders } from './components/UserCenterOrders';
import { UserCenterServices } from './components/UserCenterServices';
import { UserCenterStore } from './store';

/** The customer's own page, with links to everything that belongs to his account. */
class UserCenter extends Component<ScreenProps<'UserCenter' | 'UserCenterWithoutBottom'>> {
  store!: UserCenterStore;
  #offs: (() => void)[] = [];

  override componentDidMount() {
    const { init } = this.store;
    this.#offs = [msg.on('user:center:refresh', () => void init())];
    return init();
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
  }

  override render() {
    const { refreshing, isLoading } = this.store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <RenewOnReturn run={this.store.init} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          refreshControl={<RefreshControl refreshing={refreshing} onRefresh={this.store.refresh} tintColor="#fff" />}
        >
          <UserCenterHeader hasBack={this.props.route.name === 'UserCenterWithoutBottom'} />
          <View style={styles.blocks}>
            <UserCenterCounters />
            <Wallet />
            <UserCenterOrders />
            {!isLoading && (
              <>
                <PaidMemberEntrance />
                <UserCenterServices />
                <OtherOrders />
                <UserCenterAdverts />
                <Text style={styles.foot}>{config.COPYRIGHT}</Text>
              </>
            )}
          </View>
        </ScrollView>
        <Popups />
      </View>
    );
  }
}

const Popups = () => <PopupModal {...usePopups('userCenter')} />;

const styles = StyleSheet.create({
  // Overlaps the lower edge of the header.
  blocks: { marginTop: -40, marginHorizontal: look.edge, paddingBottom: 16, gap: look.gap },
  foot: { marginTop: 4, fontSize: 12, color: look.soft, textAlign: 'center' },
});

export default CacheDecorator()(StoreProvider(UserCenterStore)(UserCenter));
