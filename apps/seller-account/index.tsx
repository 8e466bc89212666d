import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { OfflineAccountVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { isAnswered, succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The platform's bank accounts. The one that a transfer went to is handed to the slip below. */
export default function SellerAccount() {
  const [accountList, setAccountList] = useState<readonly OfflineAccountVO[]>();
  const [isFailed, setFailed] = useState(false);
  const load = useCallback(async () => {
    setFailed(false);
    const answer = await ask('GET /account/offlineValidAccounts');
    if (!succeeded(answer) && !isAnswered(answer)) return setFailed(true);
    if (!succeeded(answer)) tipFailure(answer);
    setAccountList(succeeded(answer) ? answer.context : []);
  }, []);
  useEffect(() => void load(), [load]);
  /** A second tap would lead back past the slip. */
  const isChosen = useRef(false);
  const choose = async ({ accountId, bankName = '', bankNo = '' }: OfflineAccountVO) => {
    if (isChosen.current) return;
    isChosen.current = true;
    const slip = await storage.getJson<object>(cache.FILL_PAYMENT_INFO);
    await storage.setJson(cache.FILL_PAYMENT_INFO, { ...slip, accountId, accountNm: `${bankName}${bankNo}` });
    msg.emit('router: back');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="收款账号选择" />
      {isFailed && <LoadFailed onRetry={() => void load()} />}
      {!accountList && !isFailed && <Loading />}
      {accountList?.length === 0 && <TYEmpty desc={'平台还未配置收款账号~\n提示：您做多可以添加5条银行账户信息'} />}
      <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
        {accountList?.map((account) => (
          <Tap
            key={account.accountId}
            label={[account.bankName, account.bankNo].join('')}
            onPress={() => void choose(account)}
            style={styles.card}
          >
            <Text>{account.bankName}</Text>
            <Text style={styles.soft}>{account.accountName}</Text>
            <Text style={styles.number}>{account.bankNo}</Text>
          </Tap>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 6, borderRadius: look.radius, backgroundColor: look.card },
  soft: { fontSize: 12, color: look.soft },
  number: { fontSize: 20 },
});
