import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { MiniPurchase } from '~/tykit/biz/cart/MiniPurchase';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { EditBar } from './components/EditBar';
import { FavouriteList } from './components/FavouriteList';
import { ShareFavourite } from './components/ShareFavourite';
import { UserStoreStore } from './store';

/** The goods that the customer has marked as favourites. */
class UserStore extends Component<ScreenProps<'UserStore'>> {
  store!: UserStoreStore;

  override componentDidMount() {
    return this.store.init();
  }

  #renderEdit = () => {
    const { isEdit } = this.props.route.params;
    const text = isEdit ? '完成' : '编辑';
    return (
      <Tap label={text} onPress={() => msg.emit('router: setParams', { isEdit: !isEdit })} style={styles.edit}>
        <Text>{text}</Text>
      </Tap>
    );
  };

  override render() {
    const isEdit = Boolean(this.props.route.params.isEdit);
    const total = this.store.state().get('totalElements');
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        {this.store.state().get('loadingStatus') && <Loading />}
        <Header title={total ? `我的收藏(${total})` : '我的收藏'} renderRight={total ? this.#renderEdit : undefined} />
        <FavouriteList isEdit={isEdit} />
        {isEdit ? <EditBar /> : <MiniPurchase />}
        <ShareFavourite />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  edit: { height: 40, paddingHorizontal: 16, justifyContent: 'center' },
});

export default CacheDecorator()(StoreProvider(UserStoreStore)(UserStore));
