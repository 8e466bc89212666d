import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { rowStyles } from '~/tykit/form/FormRow';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { askToUnlink, link } from './linking';

/** Links the account with a WeChat user, who can then log in without a password. */
export default function LinkedAccount() {
  const [isLinked, setLinked] = useState(false);
  const load = async () => {
    const answer = await ask('GET /third/login/linked-account-flags');
    if (succeeded(answer)) setLinked(Boolean(answer.context.wxFlag));
    return answer;
  };
  const state = isLinked ? '已绑定' : '未绑定';
  const turn = () => (isLinked ? askToUnlink(() => setLinked(false)) : void link(() => setLinked(true)));
  return (
    <LoadedPage title="关联账号" load={load}>
      {() => (
        <>
          <Rows>
            <Tap label={`微信 ${state}`} onPress={turn} style={[rowStyles.row, styles.row]}>
              <Icon name="chat" size={24} color="#07C160" />
              <Text style={{ marginLeft: look.gap }}>微信</Text>
              <Text style={[rowStyles.value, { color: isLinked ? look.ink : look.soft }]}>{state}</Text>
              <Icon name="next" size={16} color={look.soft} />
            </Tap>
          </Rows>
          <View style={{ padding: look.edge, gap: 4 }}>
            <Text style={styles.note}>提示：</Text>
            <Text style={styles.note}>
              账号关联之后，用户可使用快捷登录进入商城。为了您的账号安全，30天内不可解除绑定账号
            </Text>
          </View>
        </>
      )}
    </LoadedPage>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, gap: 4 },
  note: { fontSize: 12, lineHeight: 18, color: look.soft },
});
