import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { rowStyles } from '~/tykit/form/FormRow';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { LinkedAccountStore } from './store';

const WeChatRow = Relax<LinkedAccountStore>()(
  ['wxFlag', 'wxBind', 'wxUnBind'],
  ({ relaxProps: { wxFlag, wxBind, wxUnBind } }) => {
    const state = wxFlag === undefined ? '' : wxFlag ? '已绑定' : '未绑定';
    return (
      <Tap
        label={`微信 ${state}`.trim()}
        onPress={wxFlag ? wxUnBind : () => void wxBind()}
        style={[rowStyles.row, styles.row]}
      >
        <Icon name="chat" size={24} color="#07C160" />
        <Text style={{ marginLeft: look.gap }}>微信</Text>
        <Text style={[rowStyles.value, { color: wxFlag ? look.ink : look.soft }]}>{state}</Text>
        <Icon name="next" size={16} color={look.soft} />
      </Tap>
    );
  },
);

/** Links the account to a WeChat user, who can then log in without a password. */
class LinkedAccount extends Component {
  store!: LinkedAccountStore;

  override componentDidMount() {
    return this.store.init();
  }
  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="关联账号" />
        <Rows>
          <WeChatRow />
        </Rows>
        <View style={{ padding: look.edge, gap: 4 }}>
          <Text style={styles.note}>提示：</Text>
          <Text style={styles.note}>
            账号关联之后，用户可使用快捷登录进入商城。为了您的账号安全，30天内不可解除绑定账号
          </Text>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 56, gap: 4 },
  note: { fontSize: 12, lineHeight: 18, color: look.soft },
});

export default CacheDecorator()(StoreProvider(LinkedAccountStore)(LinkedAccount));
