import { Component, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Relax, StoreProvider } from '~/core/state/store';
import { asInviteCode } from '~/tykit/biz/account/Field';
import { LongButton } from '~/tykit/buttons/LongButton';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Loading } from '~/tykit/page/Loading';
import { Text, TextInput } from '~/tykit/Text';
import { InviteCodeStore } from './store';

const InviteCodeForm = Relax<InviteCodeStore>()(
  ['inviteCode', 'openFlag', 'setInviteCode', 'submit'],
  ({ relaxProps: { inviteCode, openFlag, setInviteCode, submit } }) => {
    // If the mall takes no codes, the registration is sent without asking for one.
    if (!openFlag) return <SentAtOnce submit={submit} />;
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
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
      </View>
    );
  },
);

function SentAtOnce({ submit }: { submit: () => Promise<void> }) {
  useEffect(() => void submit(), [submit]);
  return <Loading />;
}

/** The last step of a registration: the invite code of the friend who has invited the new customer. */
class InviteCode extends Component {
  store!: InviteCodeStore;

  override componentWillUnmount() {
    this.store.leave();
  }
  override render() {
    return (
      <LoadedPage title="注册" load={this.store.getRegisterLimitType}>
        {() => <InviteCodeForm />}
      </LoadedPage>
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

export default StoreProvider(InviteCodeStore)(InviteCode);
