import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { formatBy, toDate } from '~/core/util/date';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { FormInput } from '~/tykit/form/FormInput';
import { Star } from '~/tykit/form/FormRow';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { validator } from '~/tykit/form/validator';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { useReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import { Upload } from '~/tykit/upload/Upload';
import { emptySlip, restored, type Slip } from './slip';

/** Reports a transfer that was made for an order. */
export default function FillPayment({ route }: ScreenProps<'FillPayment'>) {
  const { tid = '' } = route.params;
  const [slip, setSlip] = useState(() => emptySlip(tid, new Date(serverNow())));
  const change = (some: Partial<Slip>) => setSlip((now) => ({ ...now, ...some }));

  /** The account has been chosen on another screen. What was kept for it is not needed any longer. */
  const restore = async () => {
    const kept = await storage.getJson<Partial<Slip>>(cache.FILL_PAYMENT_INFO);
    await storage.remove(cache.FILL_PAYMENT_INFO);
    setSlip((now) => restored(now, kept));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the slip is opened
  useEffect(() => void restore(), []);
  useReturn(restore);

  const chooseAccount = async () => {
    await storage.setJson(cache.FILL_PAYMENT_INFO, slip);
    msg.emit('router: goToNext', { routeName: 'SellerAccount' });
  };
  const chooseDay = () => {
    const confirm = (date: Date) => change({ createTime: formatBy(date, 'yyyy-MM-dd') });
    msg.emit('datePicker:show', { date: toDate(slip.createTime), maxDate: new Date(serverNow()), confirm });
  };
  const save = async () => {
    const isComplete =
      validator(slip.accountId, '收款账号', { required: true }) &&
      validator(slip.createTime, '付款时间', { required: true }) &&
      validator(slip.encloses, '付款单附件', { required: true, pic: true });
    if (!isComplete) return;
    const day = toDate(slip.createTime);
    const body = { ...slip, time: day.toISOString(), formatTime: `${slip.createTime} 00:00:00` };
    await submitOnce({
      what: ['transfer slip', tid],
      send: () => ask('POST /trade/pay/offline', { body }),
      lookUp: () => ask('GET /trade/:tid', { tid }),
      // With a slip it awaits its confirmation.
      find: ({ tradeState }) => tradeState && tradeState.payState !== 'NOT_PAID',
      place: '付款记录',
      route: { routeName: 'PayRecord', tId: tid },
      done: async () => {
        tip('提交成功！');
        await storage.remove(cache.FILL_PAYMENT_INFO);
        msg.emit('router: replace', { routeName: 'PaySuccess', tid, payType: 'offline' });
        msg.emit('order:refresh');
      },
    });
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="填写付款单" />
      <HintBar text="若您已线下支付，请在此填写付款单" />
      <FormScroll>
        <Rows>
          <FormSelect
            required
            label="收款账号"
            selected={{ value: slip.accountNm }}
            placeholder="请选择收款账号"
            onPress={() => void chooseAccount()}
          />
          <FormSelect required label="付款时间" selected={{ value: slip.createTime }} onPress={chooseDay} />
          <FormInput
            label="备注"
            placeholder="选填"
            maxLength={100}
            defaultValue={slip.remark}
            onChange={(remark) => change({ remark })}
          />
          <View style={{ padding: look.edge, gap: 10 }}>
            <Text>
              <Star />
              付款单附件
            </Text>
            <View style={{ flexDirection: 'row', gap: 10 }}>
              {Boolean(slip.encloses) && (
                <TYImage
                  zoom
                  src={slip.encloses}
                  resizeMode="cover"
                  style={{ width: 64, height: 64, borderRadius: 4 }}
                />
              )}
              <Upload
                labelStyle={{ width: 64, height: 64 }}
                onChange={(encloses) => encloses && change({ encloses })}
              />
            </View>
          </View>
        </Rows>
      </FormScroll>
      <SubmitBar text="提交" onClick={save} />
    </View>
  );
}
