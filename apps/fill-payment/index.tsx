import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { PayState } from '~/api/records/trade';
import { serverNow } from '~/api/serverClock';
import { known, submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { formatBy, toDate } from '~/core/util/date';
import { awaitsMoney } from '~/tykit/biz/orders/states';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormInput } from '~/tykit/form/FormInput';
import { Star } from '~/tykit/form/FormRow';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { useKeptForm } from '~/tykit/form/useKeptForm';
import { validator } from '~/tykit/form/validator';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { Upload } from '~/tykit/upload/Upload';

/** The draft of the buyer's report of a transfer. */
interface Slip {
  tid: string;
  accountId: string;
  /** The account's bank and number, for display. */
  accountNm: string;
  /** The day of the payment. */
  createTime: string;
  remark: string;
  /** The picture of the transfer voucher. */
  encloses: string;
}

/** Reports a transfer for an order. If the order awaits no money, its payment is shown instead. */
export default function FillPayment({ route }: ScreenProps<'FillPayment'>) {
  const { tid = '' } = route.params;
  const load = async () => {
    const answer = await ask('GET /trade/show/:tid', { tid });
    if (succeeded(answer) && !awaitsMoney(answer.context))
      msg.emit('router: replace', { routeName: 'PayRecord', tId: tid });
    return answer;
  };
  return (
    <LoadedPage title="填写付款单" load={load}>
      {({ tradeState }) => <FillPaymentPart tid={tid} before={tradeState?.payState ?? 'NOT_PAID'} />}
    </LoadedPage>
  );
}

/** `before` is the order's payment state before the slip is sent. */
function FillPaymentPart({ tid, before }: { tid: string; before: PayState }) {
  const { form, change, forget } = useKeptForm<Slip>(cache.FILL_PAYMENT_INFO, 'tid', () => ({
    tid,
    accountId: '',
    accountNm: '',
    createTime: formatBy(serverNow(), 'yyyy-MM-dd'),
    remark: '',
    encloses: '',
  }));

  const chooseAccount = async () => {
    await change({});
    msg.emit('router: goToNext', { routeName: 'SellerAccount' });
  };
  const chooseDay = () => {
    const confirm = (date: Date) => void change({ createTime: formatBy(date, 'yyyy-MM-dd') });
    msg.emit('datePicker:show', { date: toDate(form.createTime), maxDate: toDate(serverNow()), confirm });
  };
  const save = async () => {
    const isComplete =
      validator(form.accountId, '收款账号', { required: true }) &&
      validator(form.createTime, '付款时间', { required: true }) &&
      validator(form.encloses, '付款单附件', { required: true, pic: true });
    if (!isComplete) return;
    const day = toDate(form.createTime);
    const body = { ...form, time: day.toISOString(), formatTime: `${form.createTime} 00:00:00` };
    await submitOnce({
      what: ['transfer slip', tid],
      send: () => ask('POST /trade/pay/offline', { body }),
      lookUp: () => ask('GET /trade/:tid', { tid }),
      // The slip changes the order's payment state.
      find: ({ tradeState }) => known(tradeState?.payState) !== before,
      place: '付款记录',
      route: { routeName: 'PayRecord', tId: tid },
      done: async () => {
        tip('提交成功！');
        await forget();
        msg.emit('router: replace', { routeName: 'PaySuccess', tid, payType: 'offline' });
        msg.emit('order:refresh');
      },
    });
  };
  return (
    <View style={{ flex: 1 }}>
      <HintBar text="若您已线下支付，请在此填写付款单" />
      <FormScroll>
        <Rows>
          <FormSelect
            required
            label="收款账号"
            selected={{ value: form.accountNm }}
            placeholder="请选择收款账号"
            onPress={() => void chooseAccount()}
          />
          <FormSelect required label="付款时间" selected={{ value: form.createTime }} onPress={chooseDay} />
          <FormInput
            label="备注"
            placeholder="选填"
            maxLength={100}
            defaultValue={form.remark}
            onChange={(remark) => void change({ remark })}
          />
          <View style={{ padding: look.edge, gap: 10 }}>
            <Text>
              <Star />
              付款单附件
            </Text>
            <View style={{ flexDirection: 'row', gap: 10 }}>
              {Boolean(form.encloses) && (
                <TYImage
                  zoom
                  src={form.encloses}
                  resizeMode="cover"
                  style={{ width: 64, height: 64, borderRadius: 4 }}
                />
              )}
              <Upload
                labelStyle={{ width: 64, height: 64 }}
                onChange={(encloses) => encloses && void change({ encloses })}
              />
            </View>
          </View>
        </Rows>
      </FormScroll>
      <SubmitBar text="提交" onClick={save} />
    </View>
  );
}
