import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { known, submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { add } from '~/core/util/decimal';
import { figure } from '~/core/util/format';
import { Runs } from '~/core/util/runs';
import { PayPasswordDialog } from '~/tykit/biz/money/PayPasswordDialog';
import { isPayPwdValid } from '~/tykit/biz/money/payPassword';
import { wxLogin } from '~/tykit/biz/share/wxAuth';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Submit } from '~/tykit/buttons/Submit';
import { Const } from '~/tykit/constants';
import { Fault } from '~/tykit/form/Fault';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useVisit } from '~/tykit/page/onReturn';
import { Text, TextInput } from '~/tykit/Text';
import { amountFault, mostToDraw } from './amount';

const NAMELESS = '微信用户';
const FROM_THE_APP = 2;

/** Asks for the amount to withdraw. Sending it takes the pay password and WeChat's consent. */
export default function BalanceCashForm() {
  /** Absent until the mall has told the balance. */
  const [balance, setBalance] = useState<number>();
  const [drawnToday, setDrawnToday] = useState(0);
  const [account, setAccount] = useState<{ nickname?: string; headimgurl?: string }>({});
  const [amount, setAmount] = useState('');
  const [remark, setRemark] = useState('');
  const [isAsking, setAsking] = useState(false);
  const [isSending, setSending] = useState(false);
  /** Ends earlier attempts: WeChat may answer them late, or never. */
  const [attempts] = useState(() => new Runs());

  const readMoney = async () => {
    const [funds, drawn] = await Promise.all([
      ask('GET /customer/funds/statistics'),
      ask('GET /draw/cash/countDrawCashSumByCustId'),
    ]);
    const now = {
      balance: succeeded(funds) ? Number(funds.context.withdrawAmountTotal ?? 0) : undefined,
      drawn: succeeded(drawn) ? Number(drawn.context ?? 0) : undefined,
    };
    if (now.balance !== undefined) setBalance(now.balance);
    if (now.drawn !== undefined) setDrawnToday(now.drawn);
    return now;
  };
  const load = () => {
    void readMoney();
    void ask('GET /third/login/linked-account-flags').then((answer) => succeeded(answer) && setAccount(answer.context));
  };
  // Withdrawals and refunds may have changed the balance meanwhile.
  useVisit(load);

  const most = balance === undefined ? undefined : mostToDraw(balance, drawnToday);
  const fault = amount ? amountFault(amount, most) : undefined;

  /** Checks against the present limits: they may have changed since the form was opened. */
  const isWithinLimits = async (): Promise<boolean> => {
    const now = await readMoney();
    if (now.balance !== undefined && Number(amount) > now.balance) {
      tip('余额不足，请修改提现金额！');
      return false;
    }
    if (now.drawn !== undefined && add(now.drawn, amount) > Const.MAX_DRAW_CASH) {
      tip('提现金额超出当天最大提现金额');
      return false;
    }
    return true;
  };
  const next = async () => {
    if ((await isWithinLimits()) && (await isPayPwdValid('提现'))) setAsking(true);
  };
  const cancel = () => {
    // If WeChat still answers, nothing is sent.
    attempts.end();
    setAsking(false);
  };
  /** The dialog stays open until the mall has accepted the application, so that a refused one can be sent again. */
  const apply = async (payPassword: string) => {
    const isLate = attempts.begin();
    const { code = '' } = await wxLogin();
    if (isLate()) return;
    const body = {
      drawCashAccountName: account.nickname || NAMELESS,
      drawCashSum: amount,
      drawCashRemark: remark,
      code,
      drawCashSource: FROM_THE_APP,
      payPassword,
    };
    const sum = Number(amount);
    setSending(true);
    await submitOnce({
      what: ['withdrawal', sum],
      send: () => ask('POST /draw/cash/addCustomerDrawCash', { body }),
      lookUp: () => ask('POST /draw/cash/page', { body: { pageNum: 0, pageSize: 10 } }),
      find: ({ content }, isNew) => {
        const withdrawal = known(content).find(
          ({ drawCashSum, applyTime }) => Number(known(drawCashSum)) === sum && isNew(applyTime),
        );
        return withdrawal && { customerDrawCashVO: withdrawal };
      },
      place: '提现记录',
      route: { routeName: 'BalanceCashRecord' },
      done: ({ customerDrawCashVO }) => {
        const { drawCashId = '', drawCashNo = '', drawCashSum = 0 } = customerDrawCashVO ?? {};
        setAsking(false);
        // If the buyer has left the form meanwhile, the success page doesn't open.
        tip('提现申请已提交');
        msg.emit('router: goToNext', { routeName: 'BalanceCashSuccess', drawCashId, drawCashNo, drawCashSum });
      },
    });
    setSending(false);
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="提现申请单" />
      <FormScroll>
        <View style={styles.head}>
          {account.headimgurl ? (
            <TYImage src={account.headimgurl} style={styles.face} />
          ) : (
            <View style={styles.face}>
              <Icon name="user" size={36} color={look.soft} />
            </View>
          )}
          <Text>{account.nickname || NAMELESS}</Text>
        </View>
        <Rows>
          <View style={styles.row}>
            <Text style={styles.label}>提现金额</Text>
            <TextInput
              accessibilityLabel="提现金额"
              keyboardType="decimal-pad"
              maxLength={8}
              placeholder={`本次最多可提现￥${figure(most)}`}
              value={amount}
              onChangeText={(text) => setAmount(text.trim())}
              style={styles.input}
            />
            <View style={{ marginLeft: 'auto' }}>
              <KitButton size="middle" type="light" onPress={() => most !== undefined && setAmount(String(most))}>
                全部提现
              </KitButton>
            </View>
          </View>
          {fault && <Fault text={fault} style={styles.fault} />}
          <FormInput
            label="备注"
            placeholder="(非必填)最多输入50字"
            maxLength={50}
            defaultValue={remark}
            onChange={setRemark}
          />
        </Rows>
        <Submit
          isLinear
          text="提交"
          disabled={!amount || Boolean(fault)}
          onClick={next}
          boxStyle={{ width: 'auto', height: 44, margin: 24, borderRadius: 22 }}
        />
      </FormScroll>
      {isSending && <Loading />}
      <PayPasswordDialog
        visible={isAsking}
        confirmText="提交"
        isBusy={isSending}
        onCancel={cancel}
        onConfirmed={(digest) => void apply(digest)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 24, alignItems: 'center', gap: 8 },
  face: {
    width: 64,
    height: 64,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.muted,
  },
  row: {
    minHeight: 52,
    paddingHorizontal: look.edge,
    paddingVertical: 4,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: look.edge,
  },
  // The width of the label in the row below.
  label: { minWidth: 72 },
  // Wide enough for the placeholder. On narrow screens the button moves to the next line.
  input: { flexGrow: 1, flexBasis: 170, height: 44, padding: 0 },
  fault: { paddingHorizontal: look.edge, paddingVertical: 6 },
});
