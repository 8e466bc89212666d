import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { asInviteCode } from '~/tykit/biz/account/Field';
import { LongButton } from '~/tykit/buttons/LongButton';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text, TextInput } from '~/tykit/Text';
import { InviteCodeStore } from './store';

const Title = () => <Header title="注册" />;

const InviteCodeForm = Relax<InviteCodeStore>()(
  ['inviteCode', 'openFlag', 'isFailed', 'setInviteCode', 'submit', 'getRegisterLimitType'],
  ({ relaxProps: { inviteCode, openFlag, isFailed, setInviteCode, submit, getRegisterLimitType } }) => {
    if (isFailed)
      return (
        <>
          <Title />
          <LoadFailed onRetry={getRegisterLimitType} />
        </>
      );
    // Until the mall has said that it takes codes there is nothing to show.
    if (!openFlag) return null;
    return (
      <>
        <Title />
        <Text accessibilityRole="header" style={styles.heading}>
          请输入邀请码
        </Text>
        <TextInput
          accessibilityLabel="邀请码"
          placeholder="请输入您获取的邀请码"
          maxLength={8}
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          value={inviteCode}
          onChangeText={(text) => setInviteCode(asInviteCode(text))}
          style={styles.input}
        />
        <LongButton text="提交" onClick={submit} />
      </>
    );
  },
);

/** The last step of a registration: who has invited the new customer. */
class InviteCode extends Component {
  store!: InviteCodeStore;

  override componentDidMount() {
    return this.store.getRegisterLimitType();
  }
  override componentWillUnmount() {
    this.store.leave();
  }
  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <InviteCodeForm />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  heading: { marginTop: 48, fontSize: 20, fontWeight: '600', textAlign: 'center' },
  input: {
    height: 56,
    marginVertical: 24,
    marginHorizontal: 40,
    fontSize: 20,
    textAlign: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
  },
});

export default CacheDecorator()(StoreProvider(InviteCodeStore)(InviteCode));
