import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { PushCustomerEnableVO } from '~/api/records/messages';
import { succeeded, tipFailure } from '~/core/request/answer';
import { openSettings } from '~/platform/permissions';
import { push } from '~/platform/push';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { SwitchRow } from '../components/SwitchRow';

/** Subjects of messages. */
const kinds = {
  orderProgressRate: '订单进度',
  returnOrderProgressRate: '退货退款进度',
  accountAssets: '账户资产',
  accountSecurity: '账户安全',
  distribution: '分销推广',
} satisfies Partial<Record<keyof PushCustomerEnableVO, string>>;

/** One switch for each subject. */
export function PushSettingBody({ saved }: { saved: PushCustomerEnableVO }) {
  const [settings, setSettings] = useState({ saved, state: saved });
  const [isSaving, setSaving] = useState(false);
  // The settings were loaded again, so they replace the old ones.
  if (settings.saved !== saved) setSettings({ saved, state: saved });
  const { state } = settings;

  const change = async (kind: keyof typeof kinds) => {
    const wanted = { ...state, [kind]: state[kind] === 1 ? 0 : 1 };
    setSettings({ saved, state: wanted });
    setSaving(true);
    const answer = await ask('POST /umengConfig/modifyConfig', { body: wanted });
    setSaving(false);
    // Settings that were loaded during this request are older than the change.
    if (succeeded(answer)) return setSettings((now) => ({ ...now, state: wanted }));
    tipFailure(answer);
    setSettings({ saved, state });
  };

  const [isAllowed, setAllowed] = useState(true);
  useEffect(() => push.onSetting(setAllowed), []);
  return (
    <View>
      {!isAllowed && (
        <Rows>
          <FormSelect label="系统通知已关闭，收不到推送" selected={{ value: '去开启' }} onPress={openSettings} />
        </Rows>
      )}
      <Rows>
        {(Object.keys(kinds) as (keyof typeof kinds)[]).map((kind) => (
          <SwitchRow
            key={kind}
            text={kinds[kind]}
            isOn={state[kind] === 1}
            disabled={isSaving}
            onChange={() => void change(kind)}
          />
        ))}
      </Rows>
    </View>
  );
}
