import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CreditApplyRecordVo } from '~/api/records/credit';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, refusalOf, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { LongButton } from '~/tykit/buttons/LongButton';
import { drafts } from '~/tykit/form/drafts';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useReturn } from '~/tykit/page/onReturn';
import { Text, TextInput } from '~/tykit/Text';
import { type Face, faceOf, titleOf } from './faces';

const LONGEST = 500;

/** Applies for credit, or for another limit, and tells how far that is. */
export default function CreditApply({ route }: ScreenProps<'CreditApply'>) {
  const isChangeFlag = Number(route.params.isChangeFlag) === 1 ? 1 : 0;
  const form = `credit ${isChangeFlag}`;
  const [alias, setAlias] = useState('');
  /** Absent until it has come: "no application yet" is an empty one. */
  const [record, setRecord] = useState<CreditApplyRecordVo>();
  const [failure, setFailure] = useState<ApiResponse>();
  const [isEdit, setEdit] = useState(false);
  const [notes, setNotes] = useState('');

  const load = async () => {
    setFailure(undefined);
    const [config, answer] = await Promise.all([
      ask('GET /pay/getCreditConfig'),
      isChangeFlag ? ask('GET /credit/query/queryChangeInfo') : ask('GET /credit/query/queryApplyInfo'),
    ]);
    if (succeeded(config)) setAlias(config.context.alias ?? '');
    if (!succeeded(answer)) {
      setFailure(answer);
      return undefined;
    }
    setRecord(answer.context);
    return answer.context;
  };
  const open = async () => {
    const found = await load();
    if (found) setNotes(drafts.over(form, { notes: found.applyNotes ?? '' }).notes);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => void open(), []);
  useReturn(() => (record ? load() : open()));

  const change = (applyNotes: string) => {
    setNotes(applyNotes);
    drafts.keep(form, { notes: applyNotes });
  };
  const send = async () => {
    if (!notes.replaceAll(' ', '')) return tip('请输入申请说明');
    await submitOnce({
      what: ['credit application', isChangeFlag],
      send: () => ask('POST /credit/audit/applyAudit', { body: { applyNotes: notes, isChangeFlag } }),
      lookUp: () => (isChangeFlag ? ask('GET /credit/query/queryChangeInfo') : ask('GET /credit/query/queryApplyInfo')),
      find: ({ auditStatus, applyNotes }) => auditStatus === 0 && applyNotes === notes,
      place: '申请状态',
      done: async () => {
        tip('提交成功');
        drafts.drop(form);
        await load();
        setEdit(false);
      },
    });
  };

  const face = record && faceOf(record, isChangeFlag, isEdit);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={titleOf(alias, isChangeFlag, record)} />
      {!record && (failure ? <LoadFailed onRetry={() => void open()} reason={refusalOf(failure)} /> : <Loading />)}
      {face === 'form' && (
        <>
          <FormScroll>
            <View style={styles.block}>
              <Text>申请说明</Text>
              <TextInput
                multiline
                accessibilityLabel="申请说明"
                placeholder="请输入，500字以内"
                placeholderTextColor={look.soft}
                maxLength={LONGEST}
                value={notes}
                onChangeText={change}
                style={styles.notes}
              />
            </View>
          </FormScroll>
          <LongButton text="提交申请" disabled={!notes} onClick={send} />
        </>
      )}
      {record && face && face !== 'form' && <Told face={face} record={record} />}
      {face === 'refused' && <LongButton text="修改" onClick={() => setEdit(true)} />}
      {face === 'approved' && (
        <LongButton
          text={`查看我的${alias}`}
          onClick={() => msg.emit('router: replace', { routeName: 'CreditCenter' })}
        />
      )}
    </View>
  );
}

const told = {
  reviewed: { icon: 'time', title: '审核中', text: '您的信息正在审核请您耐心等待' },
  refused: { icon: 'clear', title: '审核未通过', text: '' },
  approved: { icon: 'checked', title: '审核已通过', text: '' },
} as const;

function Told({ face, record }: { face: Exclude<Face, 'form'>; record: CreditApplyRecordVo }) {
  const { icon, title, text } = told[face];
  return (
    <ScrollView style={{ flex: 1 }}>
      <View style={styles.told}>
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
        <View style={styles.block}>
          <Text>申请说明</Text>
          <ScrollView nestedScrollEnabled style={{ maxHeight: 88 }}>
            <Text style={{ color: look.soft }}>{record.applyNotes}</Text>
          </ScrollView>
        </View>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  block: {
    margin: look.edge,
    padding: look.edge,
    gap: look.gap,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  notes: { minHeight: 120, textAlignVertical: 'top' },
  told: { paddingTop: 48, paddingHorizontal: 32, paddingBottom: 16, alignItems: 'center', gap: look.edge },
});
