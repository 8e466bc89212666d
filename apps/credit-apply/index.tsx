import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CreditApplyRecordVo } from '~/api/records/credit';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { orNothing, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { inTime } from '~/core/util/inTime';
import { NotesField } from '~/tykit/biz/credit/NotesField';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { drafts } from '~/tykit/form/drafts';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { type Face, faceOf, titleOf } from './faces';

/** Applies for credit, or for another limit, and shows the state of the application. */
export default function CreditApply({ route }: ScreenProps<'CreditApply'>) {
  const isChangeFlag = Number(route.params.isChangeFlag) === 1 ? 1 : 0;
  const [alias, setAlias] = useState('');
  const [isEdit, setEdit] = useState(false);
  const {
    standIn,
    context: record,
    renew,
  } = useLoaded(async (shown?: CreditApplyRecordVo) => {
    const loadingAlias = ask('GET /pay/getCreditConfig').then(
      (config) => succeeded(config) && setAlias(config.context.alias ?? ''),
    );
    const [application] = await Promise.all([readApplication(isChangeFlag, shown), inTime(loadingAlias)]);
    return application;
  });
  const onSent = async () => {
    await renew();
    setEdit(false);
  };
  const face = record && faceOf(record, isChangeFlag, isEdit);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={titleOf(alias, isChangeFlag, record)} />
      {standIn}
      {record && face === 'form' && (
        <ApplicationForm isChangeFlag={isChangeFlag} applyNotes={record.applyNotes} onSent={onSent} />
      )}
      {record && face && face !== 'form' && <ApplicationState face={face} record={record} />}
      {face === 'refused' && <SubmitBar text="修改" onClick={() => setEdit(true)} />}
      {face === 'approved' && (
        <SubmitBar
          text={`查看我的${alias}`}
          onClick={() => msg.emit('router: replace', { routeName: 'CreditCenter' })}
        />
      )}
    </View>
  );
}

/** A refusal means that there is no application yet, unless one is on show already. */
const readApplication = async (isChangeFlag: 0 | 1, shown: CreditApplyRecordVo = {}) =>
  orNothing(await ask(isChangeFlag ? 'GET /credit/query/queryChangeInfo' : 'GET /credit/query/queryApplyInfo'), shown);

interface ApplicationFormProps extends Pick<CreditApplyRecordVo, 'applyNotes'> {
  isChangeFlag: 0 | 1;
  onSent: () => Promise<void>;
}

/** Starts with the text of the last application if that was refused. */
function ApplicationForm({ isChangeFlag, applyNotes, onSent }: ApplicationFormProps) {
  const form = `credit ${isChangeFlag}`;
  const [{ notes }, change] = useDraft(form, { notes: applyNotes ?? '' });
  const send = async () => {
    if (!notes.replaceAll(' ', '')) return tip('请输入申请说明');
    await submitOnce({
      what: ['credit application', isChangeFlag],
      send: () => ask('POST /credit/audit/applyAudit', { body: { applyNotes: notes, isChangeFlag } }),
      lookUp: () => readApplication(isChangeFlag),
      find: ({ auditStatus, applyNotes }) => auditStatus === 0 && applyNotes === notes,
      place: '申请状态',
      done: async () => {
        tip('提交成功');
        drafts.drop(form);
        await onSent();
      },
    });
  };
  return (
    <>
      <FormScroll>
        <NotesField label="申请说明" value={notes} onChange={(text) => change({ notes: text })} minHeight={120} />
      </FormScroll>
      <SubmitBar text="提交申请" disabled={!notes} onClick={send} />
    </>
  );
}

const states = {
  reviewed: { icon: 'time', title: '审核中', text: '您的信息正在审核请您耐心等待' },
  refused: { icon: 'clear', title: '审核未通过', text: '' },
  approved: { icon: 'checked', title: '审核已通过', text: '' },
} as const;

function ApplicationState({ face, record }: { face: Exclude<Face, 'form'>; record: CreditApplyRecordVo }) {
  const { icon, title, text } = states[face];
  return (
    <ScrollView style={{ flex: 1 }}>
      <View style={styles.state}>
        <Icon name={icon} size={48} color={face === 'refused' ? look.wrong : look.ink} />
        <Text style={{ fontSize: 17, fontWeight: '500' }}>{title}</Text>
        {text !== '' && <Text style={{ color: look.soft }}>{text}</Text>}
        {face === 'refused' && (
          <Text style={{ textAlign: 'center' }}>
            原因是：<Text style={{ color: look.wrong }}>{record.rejectReason}</Text>
          </Text>
        )}
      </View>
      {record.applyNotes ? (
        <Rows>
          <View style={{ padding: look.edge, gap: look.gap }}>
            <Text>申请说明</Text>
            <ScrollView nestedScrollEnabled style={{ maxHeight: 88 }}>
              <Text style={{ color: look.soft }}>{record.applyNotes}</Text>
            </ScrollView>
          </View>
        </Rows>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  state: { paddingTop: 48, paddingHorizontal: 32, paddingBottom: 16, alignItems: 'center', gap: look.edge },
});
