import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { Lightbox } from '~/tykit/image/Lightbox';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Loading } from '~/tykit/page/Loading';
import { StoreInfoTab } from './components/StoreInfoTab';
import { StoreQualificationTab } from './components/StoreQualificationTab';
import { StoreRightsTab } from './components/StoreRightsTab';
import { StoreFileStore } from './store';

const TABS = [
  ['members', '我的权益', StoreRightsTab],
  ['archives', '店铺信息', StoreInfoTab],
  ['qualifications', '企业自传资质', StoreQualificationTab],
] as const;

/** What the mall has on record of a store. */
class StoreFile extends Component<ScreenProps<'StoreFile'>> {
  store!: StoreFileStore;

  #load = () => this.store.init(this.props.route.params.storeId ?? '');

  override componentDidMount() {
    return this.#load();
  }

  override render() {
    const { activeKey, growthValueIsOpen, viewed, isLoadingFlag, hasFailed } = this.store.state().toObject();
    const tabs = TABS.filter(([key]) => growthValueIsOpen || key !== 'members');
    const active = tabs.findIndex(([key]) => key === activeKey);
    const Tab = tabs[active]?.[2] ?? StoreInfoTab;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="店铺档案" />
        {hasFailed ? (
          <LoadFailed onRetry={this.#load} />
        ) : (
          <>
            <LineTabs
              tabs={tabs.map(([, title]) => title)}
              active={active}
              onChange={(at) => this.store.switchTab(tabs[at]?.[0] ?? 'archives')}
            />
            <View style={{ flex: 1, paddingTop: 10 }}>
              <Tab />
            </View>
          </>
        )}
        {isLoadingFlag && <Loading />}
        {viewed && <Lightbox src={viewed} onClose={this.store.closeView} />}
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(StoreFileStore)(StoreFile));
