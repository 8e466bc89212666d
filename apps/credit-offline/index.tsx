import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { formatBy, toDate } from '~/core/util/date';
import { prepared } from '~/tykit/biz/credit/prepared';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { drafts } from '~/tykit/form/drafts';
import { Star } from '~/tykit/form/FormRow';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { validator } from '~/tykit/form/validator';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { Text } from '~/tykit/Text';
import { Upload } from '~/tykit/upload/Upload';
import { UploadedPicture } from '~/tykit/upload/UploadedPicture';

const EARLIEST = toDate('2021-01-01');

/** Reports an offline transfer that repays credit. */
export default function CreditOffline({ route }: ScreenProps<'CreditOffline'>) {
  const { orderIds = [], repayAmount = 0, repayNotes = '' } = route.params.repayInfo ?? {};
  const form = `repayment ${orderIds.join()}`;
  const [{ day, repayFile }, change] = useDraft(form, { day: toDate(serverNow()), repayFile: '' });

  const save = async () => {
    if (!validator(repayFile, '还款单附件', { required: true, pic: true })) return;
    const repayTime = `${formatBy(day, 'YYYY-MM-DD')} 00:00:00`;
    const body = { orderIds, repayAmount, repayNotes, repayWay: 1, repayTime, repayFile } as const;
    await submitOnce({
      what: ['repayment', ...orderIds],
      send: () => ask('POST /credit/repay/add', { body }),
      lookUp: () => ask('GET /credit/repay/account'),
      find: ({ waitRepay, customerCreditRepayVO: repayment }) => waitRepay && repayment?.repayWay === 1 && repayment,
      place: '还款记录',
      route: { routeName: 'CreditHistory' },
      done: async () => {
        tip('提交成功！');
        drafts.drop(form);
        await prepared.forget();
        msg.emit('router: replace', { routeName: 'CreditCenter' });
      },
    });
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="填写还款单" />
      <HintBar text="若您已线下支付，请在此填写还款单" />
      <FormScroll>
        <Rows>
          <FormSelect
            required
            label="还款时间"
            placeholder="点击选择打款时间"
            selected={{ value: formatBy(day, 'YYYY-MM-DD') }}
            onPress={() =>
              msg.emit('datePicker:show', {
                date: day,
                minDate: EARLIEST,
                maxDate: undefined,
                confirm: (chosen) => change({ day: chosen }),
              })
            }
          />
          <View style={styles.attachment}>
            <Text>
              <Star />
              附件
            </Text>
            {repayFile ? (
              <UploadedPicture
                src={repayFile}
                resizeMode="cover"
                style={styles.picture}
                removeLabel="删除附件"
                onRemove={() => change({ repayFile: '' })}
              />
            ) : (
              <Upload labelStyle={styles.picture} onChange={(address) => address && change({ repayFile: address })} />
            )}
            <Text style={styles.soft}>上传订单还款凭证，如汇款单等</Text>
            <Text style={styles.soft}>仅支持jpg、jpeg、png、gif文件，最多上传1张，大小不超过5M</Text>
          </View>
        </Rows>
      </FormScroll>
      <SubmitBar text="提交" onClick={save} />
    </View>
  );
}

const styles = StyleSheet.create({
  attachment: { padding: look.edge, gap: 10 },
  picture: { width: 64, height: 64, borderRadius: 4 },
  soft: { fontSize: 12, color: look.soft },
});
