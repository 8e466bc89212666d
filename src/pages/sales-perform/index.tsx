/*
 * Lets a distributor choose a period and shows the sales for it. The page first loads the
 * distributor's record, whose id goes into every request for figures. The chosen period lives here
 * and flows down to the tabs, the period bar and the figures, while their choices come back
 * through `choose`. The rules are loaded apart from this, so their failure doesn't affect the
 * figures.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { HeaderPill } from '~/tykit/page/HeaderPill';
import { LineTabs } from '~/tykit/page/LineTabs';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { Figures } from './Figures';
import { PeriodBar } from './PeriodBar';
import { LAST_7_DAYS, type Period } from './period';

/**
 * The position in this list is the tab's index, and the period is what a tap on that tab selects.
 * Returning to the daily tab therefore starts at the last 7 days again, even if a month was picked
 * before.
 */
const tabs: readonly [name: string, period: Period][] = [
  ['日销售业绩', LAST_7_DAYS],
  ['月销售业绩', { tab: 'month' }],
];

/** A distributor's sales and commissions by day or month. */
export default function SalesPerform() {
  // This must be the constant itself, because `PeriodBar` recognises it by identity.
  const [period, setPeriod] = useState(LAST_7_DAYS);
  /** Raised by each choice, so that a tap on the chosen period loads its figures again. */
  const [presses, setPresses] = useState(0);
  // Setting the same period again would change nothing by itself. The raised count is the key of
  // `Figures`, so React mounts it anew, which clears the totals and asks for the list again.
  const choose = (next: Period) => {
    setPeriod(next);
    setPresses(presses + 1);
  };
  return (
    <LoadedPage
      title="我的销售业绩"
      right={<HeaderPill text="排行榜" onPress={() => msg.emit('router: goToNext', { routeName: 'SalesRank' })} />}
      load={() => ask('GET /distribute/distributor-info')}
    >
      {({ distributionCustomerVO }) => (
        <>
          <Rule />
          <LineTabs
            tabs={tabs.map(([name]) => name)}
            active={tabs.findIndex(([, { tab }]) => tab === period.tab)}
            onChange={(at) => choose(tabs[at]?.[1] ?? LAST_7_DAYS)}
          />
          {period.tab === 'day' && <PeriodBar period={period} onChange={choose} />}
          <Figures key={presses} period={period} distributionId={distributionCustomerVO?.distributionId} />
        </>
      )}
    </LoadedPage>
  );
}

/** The rules by which sales are counted. */
function Rule() {
  // `undefined` means not loaded yet, while '' means loaded but without a text. Only the first
  // makes `open` ask again; the second shows the modal's empty text.
  const [rule, setRule] = useState<string>();
  const [isOpen, setOpen] = useState(false);
  // The answer is returned as well as stored, because `open` can't see the new state within the
  // same call and needs the answer to detect a failure.
  const load = async () => {
    const answer = await ask('GET /distribution-setting');
    if (succeeded(answer)) setRule(answer.context.distributionSettingSimVO?.performanceDesc ?? '');
    return answer;
  };
  // The first load runs once on mount and says nothing if it fails; the tap on the rule makes up
  // for it. The effect event lets the effect call `load` without listing it as a dependency, which
  // would rerun it at each render.
  const first = useEffectEvent(() => void load());
  useEffect(() => first(), []);
  // With a rule at hand no request is made and the modal opens at once. Otherwise the load is
  // tried again, and a failure shows a tip and leaves the modal closed.
  const open = async () => {
    const answer = rule === undefined ? await load() : undefined;
    if (answer && !succeeded(answer)) return tipFailure(answer);
    setOpen(true);
  };
  const color = theme.getThemeColor();
  return (
    <>
      <SlowTap
        label="业绩规则"
        onPress={open}
        style={[styles.rule, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}
      >
        <Icon name="info" size={16} color={color} />
        <Text style={{ color }}>业绩规则</Text>
        <Icon name="next" size={14} color={color} />
      </SlowTap>
      <RuleExplanationModal
        visible={isOpen}
        title="销售业绩规则说明"
        rule={rule}
        emptyText="暂无规则"
        onClose={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  rule: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
