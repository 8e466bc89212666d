import { Component, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StoreCustomerFollowVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { openUserCentre, userCentre } from '~/tykit/biz/account/userCentre';
import { StoreRow } from '~/tykit/biz/stores/StoreRow';
import { Check } from '~/tykit/check/Check';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { SelectionBar, SelectionButton } from '~/tykit/page/SelectionBar';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { StoreAttentionStore } from './store';

interface Extra {
  /** The ticked stores; absent outside of the edit mode. */
  checked?: readonly StoreCustomerFollowVO['storeId'][];
  toggle: StoreAttentionStore['toggleStore'];
}

const renderRow = (store: StoreCustomerFollowVO, { checked, toggle }: Extra) => {
  const { storeId, storeName } = store;
  const press = checked && (() => toggle(storeId));
  return (
    <View style={styles.row}>
      {checked && (
        <Check label={`选择${storeName}`} checked={checked.includes(storeId)} onCheck={press} style={styles.check} />
      )}
      <View style={{ flex: 1 }}>
        <StoreRow store={store} onPress={press} />
      </View>
    </View>
  );
};
const renderEmpty = () => <TYEmpty desc="您还没有关注店铺哦" />;

const FollowedStoreList = Relax<StoreAttentionStore>()(
  ['isEdit', 'checkedStoreIds', 'toggleStore', 'handleDataReached', 'isSkeletonShow', 'initToRefresh'],
  ({ relaxProps: { isEdit, checkedStoreIds, toggleStore, handleDataReached, isSkeletonShow, initToRefresh } }) => {
    const extraData = useMemo<Extra>(
      () => ({ checked: isEdit ? checkedStoreIds : undefined, toggle: toggleStore }),
      [isEdit, checkedStoreIds, toggleStore],
    );
    return (
      <TyListView
        isOrder
        url="/store/storeFollows"
        keyProps="storeId"
        extraData={extraData}
        renderRow={renderRow}
        renderEmpty={renderEmpty}
        onDataReached={handleDataReached}
        loadingStatus={isSkeletonShow}
        toRefresh={initToRefresh}
      />
    );
  },
);

const EditBar = Relax<StoreAttentionStore>()(
  ['attentionNum', 'checkedStoreIds', 'toggleAll', 'deleteAttention'],
  ({ relaxProps: { attentionNum, checkedStoreIds, toggleAll, deleteAttention } }) => (
    <SelectionBar checked={attentionNum === checkedStoreIds.length} onCheck={toggleAll}>
      <SelectionButton
        text="取消关注"
        isOn={checkedStoreIds.length > 0}
        onPress={deleteAttention}
        onPressOff={deleteAttention}
      />
    </SelectionBar>
  ),
);

/** The stores that the customer follows. */
class StoreAttention extends Component<ScreenProps<'StoreAttention'>> {
  store!: StoreAttentionStore;

  #back = () => {
    if (this.props.route.params.whereFrom === userCentre()) openUserCentre();
    else msg.emit('router: back');
  };
  #renderEdit = () => {
    const text = this.store.state().get('isEdit') ? '完成' : '编辑';
    return (
      <Tap label={text} onPress={this.store.changeEditStatus} style={styles.edit}>
        <Text>{text}</Text>
      </Tap>
    );
  };

  override render() {
    const { loadingStatus, attentionNum, isEdit } = this.store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        {loadingStatus && <Loading />}
        <Header
          title="关注店铺"
          onLeftMenuPress={this.#back}
          renderRight={attentionNum ? this.#renderEdit : undefined}
        />
        <FollowedStoreList />
        {isEdit && <EditBar />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: look.card },
  check: { marginLeft: look.edge },
  edit: { height: 40, paddingHorizontal: 16, justifyContent: 'center' },
});

export default CacheDecorator()(StoreProvider(StoreAttentionStore)(StoreAttention));
