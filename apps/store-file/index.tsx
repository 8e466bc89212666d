import { Component } from 'react';
import { View } from 'react-native';
import type { Id } from '~/api/records/common';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { PageView } from '~/tykit/biz/statistics/PageView';
import { tellNoStore } from '~/tykit/biz/stores/store';
import { Lightbox } from '~/tykit/image/Lightbox';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Loading } from '~/tykit/page/Loading';
import { useLoaded } from '~/tykit/page/useLoaded';
import { StoreInfoTab } from './components/StoreInfoTab';
import { StoreQualificationTab } from './components/StoreQualificationTab';
import { StoreRightsTab } from './components/StoreRightsTab';
import { StoreFileStore } from './store';

const TABS = [
  ['members', '我的权益', StoreRightsTab],
  ['archives', '店铺信息', StoreInfoTab],
  ['qualifications', '企业自传资质', StoreQualificationTab],
] as const;

const Tabs = Relax<StoreFileStore, { storeId: Id }>()(
  ['activeKey', 'growthValueIsOpen', 'storeArchives', 'init', 'switchTab'],
  ({ storeId, relaxProps: { activeKey, growthValueIsOpen, storeArchives, init, switchTab } }) => {
    const { standIn } = useLoaded(() => init(storeId), { refused: tellNoStore });
    if (standIn) return standIn;
    const tabs = TABS.filter(([key]) => growthValueIsOpen || key !== 'members');
    const active = tabs.findIndex(([key]) => key === activeKey);
    const Tab = tabs[active]?.[2] ?? StoreInfoTab;
    return (
      <>
        <PageView page="StoreFile" shopId={storeArchives.companyInfoId} />
        <LineTabs
          tabs={tabs.map(([, title]) => title)}
          active={active}
          onChange={(at) => switchTab(tabs[at]?.[0] ?? 'archives')}
        />
        <View style={{ flex: 1, paddingTop: 10 }}>
          <Tab />
        </View>
      </>
    );
  },
);

/** The mall's record of a store. */
class StoreFile extends Component<ScreenProps<'StoreFile'>> {
  store!: StoreFileStore;

  override render() {
    const { viewed, isLoadingFlag } = this.store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="店铺档案" />
        <Tabs storeId={this.props.route.params.storeId ?? ''} />
        {isLoadingFlag && <Loading />}
        {viewed && <Lightbox src={viewed} onClose={this.store.closeView} />}
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(StoreFileStore)(StoreFile));
