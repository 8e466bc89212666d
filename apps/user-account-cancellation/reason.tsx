import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { Tick } from '~/tykit/check/Tick';
import { look } from '~/tykit/look';
import { Alert } from '~/tykit/modal/alerts';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text, TextInput } from '~/tykit/Text';
import { noteClosing } from './closing';
import { Button, Heading, Page } from './Page';

const OTHER = { id: '-1', reason: '其他原因' };

async function apply(reasonId: string | undefined, text: string): Promise<void> {
  if (!reasonId) return tip('请选择注销原因');
  const cancellationReason = reasonId === OTHER.id ? text.trim() : '';
  if (reasonId === OTHER.id && !cancellationReason) return tip('请输入注销原因');
  const answer = await ask('POST /logout/confirm', { body: { cancellationReasonId: reasonId, cancellationReason } });
  // After a lost answer the account may be closing already, so this must not be reported as a failure.
  if (mayBeDone(answer)) return Alert({ text: '没有收到结果，注销申请可能已经提交，请再试一次' });
  if (!succeeded(answer)) return tipFailure(answer);
  await noteClosing(true);
  msg.emit('router: goToNext', { routeName: 'CancellationSuccess' });
}

const load = () => ask('GET /logout/reason-list');

/** Asks why the customer closes the account, and sends the application. */
export default function CancellationReason() {
  return (
    <Page>
      <LoadedPart load={load}>
        {({ cancellationReasonVOList: reasons = [] }) => <Reasons reasons={[...reasons, OTHER]} />}
      </LoadedPart>
    </Page>
  );
}

function Reasons({ reasons }: { reasons: readonly (typeof OTHER)[] }) {
  const [reasonId, setReasonId] = useState<string>();
  const [text, setText] = useState('');
  return (
    <>
      <Heading>请选择注销账号的原因，帮助我们做得更好</Heading>
      {reasons.map(({ id, reason }) => (
        <Tap
          key={id}
          label={reason}
          role="checkbox"
          checked={id === reasonId}
          onPress={() => setReasonId(id === reasonId ? undefined : id)}
          style={styles.reason}
        >
          <Tick checked={id === reasonId} />
          <Text style={{ flex: 1 }}>{reason}</Text>
        </Tap>
      ))}
      {reasonId === OTHER.id && (
        <TextInput
          accessibilityLabel="请输入其他原因"
          placeholder="请输入其他原因"
          multiline
          maxLength={50}
          value={text}
          onChangeText={setText}
          style={styles.text}
        />
      )}
      <Button text="确认注销" onPress={() => apply(reasonId, text)} />
    </>
  );
}

const styles = StyleSheet.create({
  reason: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  text: {
    height: 160,
    padding: look.edge,
    borderRadius: look.radius,
    textAlignVertical: 'top',
    backgroundColor: look.ground,
  },
});
