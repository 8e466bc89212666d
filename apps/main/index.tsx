import { Component, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { idle } from '~/platform/idle';
import { joinable } from '~/tykit/guards';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { OnceInFront } from '~/tykit/page/OnceInFront';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { Banner } from './components/Banner';
import { CustomerService, CustomerServiceButton } from './components/CustomerService';
import { Entrances } from './components/Entrances';
import { GoodsForYou } from './components/GoodsForYou';
import { MainSearchBar } from './components/MainSearchBar';
import { OrderTips } from './components/OrderTips';
import { MainStore } from './store';

/** The home page. It also does three jobs of the app's start: consent, upgrade check, service contacts. */
class Main extends Component<object, { rounds: number }> {
  store!: MainStore;
  /** Counts restarts of the page. */
  override state = { rounds: 0 };
  #offs: (() => void)[] = [];

  override async componentDidMount() {
    const { showPrivacyPolicyModal, upgradeSetting, fetchBaseConfig } = this.store;
    this.#offs = [
      msg.on('upgradeSetting:show', () => void upgradeSetting().catch(() => undefined)),
      msg.on('tabClick', this.#begin),
      msg.on('showRegisterModel', this.#begin),
    ];
    const asksForConsent = showPrivacyPolicyModal();
    // Let the page draw first.
    await idle();
    const upgradeCheck = asksForConsent.then((asks) => asks || upgradeSetting());
    // The page works without these answers, so failures are ignored.
    await Promise.allSettled([upgradeCheck, fetchBaseConfig()]);
  }
  #begin = () => {
    this.setState(({ rounds }) => ({ rounds: rounds + 1 }));
    void this.#renew();
  };
  /**
   * Renews the messages and the unpaid orders. A login triggers this in several ways, but the requests are sent once.
   */
  #renew = joinable(async () => {
    await idle();
    void Promise.allSettled([this.store.messageInit(), this.store.initOrderTips()]);
  });

  override componentWillUnmount() {
    for (const off of this.#offs) off();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <RenewOnReturn run={this.#renew} />
        <OnceInFront>
          <AtFirst run={this.#renew} />
          <MainSearchBar />
          <GoodsForYou renderTop={Top} floor={this.store.state().get('orderTipsShow') ? 156 : 82} />
          <CustomerServiceButton resetVisible={this.state.rounds} />
          <OrderTips />
          {this.store.state().get('showCustomerPanel') && <CustomerService />}
        </OnceInFront>
      </View>
    );
  }
}

/** Loads when the page is first seen. If the app opens on another screen, the buyer may place an order there first. */
function AtFirst({ run }: { run: () => unknown }) {
  useEffect(() => void run(), [run]);
  return null;
}

const Top = () => (
  <>
    <LinearGradient
      colors={[theme.getThemeColor(), theme.getThemeColor(), theme.getLinearColor()[0], look.ground]}
      locations={[0, 0.6, 0.75, 1]}
      style={styles.glow}
    />
    <Banner />
    <Entrances />
  </>
);

export default CacheDecorator()(StoreProvider(MainStore)(Main));

const styles = StyleSheet.create({
  /** Starts above the page, so that it also shows when the page is pulled down. */
  glow: { position: 'absolute', top: -360, left: 0, right: 0, height: 600 },
});
