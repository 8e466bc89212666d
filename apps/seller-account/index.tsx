import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { OfflineAccountVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The platform's bank accounts. The chosen one is written into the transfer slip. */
export default function SellerAccount() {
  /** A second tap would go back past the slip. */
  const isChosen = useRef(false);
  const choose = async ({ accountId, bankName = '', bankNo = '' }: OfflineAccountVO) => {
    if (isChosen.current) return;
    isChosen.current = true;
    const slip = await storage.getJson<object>(cache.FILL_PAYMENT_INFO);
    await storage.setJson(cache.FILL_PAYMENT_INFO, { ...slip, accountId, accountNm: `${bankName}${bankNo}` });
    msg.emit('router: back');
  };
  return (
    <LoadedPage title="收款账号选择" load={() => ask('GET /account/offlineValidAccounts')}>
      {(accounts) => (
        <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
          {accounts.length === 0 && <TYEmpty desc={'平台还未配置收款账号~\n提示：您做多可以添加5条银行账户信息'} />}
          {accounts.map((account) => (
            <Tap
              key={account.accountId}
              label={[account.bankName, account.bankNo].join(' ')}
              onPress={() => void choose(account)}
              style={styles.card}
            >
              <Text>{account.bankName}</Text>
              <Text style={styles.soft}>{account.accountName}</Text>
              <Text style={styles.number}>{account.bankNo}</Text>
            </Tap>
          ))}
        </ScrollView>
      )}
    </LoadedPage>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 6, borderRadius: look.radius, backgroundColor: look.card },
  soft: { fontSize: 12, color: look.soft },
  number: { fontSize: 20 },
});
