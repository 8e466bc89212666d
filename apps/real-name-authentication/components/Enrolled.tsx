import { ScrollView, StyleSheet, View } from 'react-native';
import type { LedgerAccountVO } from '~/api/records/bankAccounts';
import { theme } from '~/core/theme';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormInput } from '~/tykit/form/FormInput';
import { Star } from '~/tykit/form/FormRow';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { HintBar } from '~/tykit/page/HintBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { openAgreement, type Paper, picturesIn, UNDER_AUDIT } from '../enrolment';
import { Heading } from './Heading';
import { PaperPicture, Papers } from './PaperPicture';

const REFUSED = 3;

/** The submitted enrolment and the state of its audit. It can be changed only after a refusal. */
export function Enrolled({ account, onEdit }: { account: LedgerAccountVO; onEdit: () => void }) {
  const { accountState, accountRejectReason: reason } = account;
  const pictures = picturesIn(account);
  const papers = (...names: Paper[]) => (
    <Papers>
      {names.map((name) => (
        <View key={name} style={{ flex: 1, maxWidth: 220 }}>
          <PaperPicture name={name} src={pictures[name]} />
        </View>
      ))}
    </Papers>
  );
  return (
    <>
      {accountState === REFUSED && <HintBar text={`审核失败！${reason ? `失败原因：${reason}` : ''}`} />}
      <ScrollView style={{ flex: 1 }}>
        <Heading text="实名信息" />
        {papers('idCardFrontPic', 'idCardBackPic')}
        <Rows>
          <Fact label="姓名" value={account.larName} />
          <Fact label="身份证号" value={account.larIdCard} />
          <Fact label="联系电话" value={account.merContactMobile} />
        </Rows>
        <Heading text="银行卡信息" />
        {papers('bankCardPic')}
        <Rows>
          <Fact label="开户行名称" value={account.openningBankName} />
          <Fact label="银行卡号" value={account.acctNo} />
        </Rows>
        <Rows>
          <View style={styles.agreement}>
            <Text>
              <Star />
              分账关系绑定
            </Text>
            <Tap label="《分账合作协议》" role="link" reach={12} onPress={openAgreement}>
              <Text style={{ color: theme.getThemeColor() }}>《分账合作协议》</Text>
            </Tap>
          </View>
        </Rows>
      </ScrollView>
      {(accountState === UNDER_AUDIT || accountState === REFUSED) && (
        <BottomBar>
          {accountState === REFUSED ? (
            <KitButton size="long" type="primaryLine" onPress={onEdit}>
              修改
            </KitButton>
          ) : (
            <Text style={styles.state}>审核中</Text>
          )}
        </BottomBar>
      )}
    </>
  );
}

const Fact = ({ label, value }: { label: string; value?: string }) => (
  <FormInput
    disabled
    required
    requiredPosition="left"
    label={label}
    leftStyle={{ minWidth: 88 }}
    defaultValue={value || '-'}
    rightTextStyle={{ color: look.ink }}
  />
);

const styles = StyleSheet.create({
  state: { lineHeight: 40, textAlign: 'center', color: look.soft },
  agreement: {
    minHeight: 46,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
