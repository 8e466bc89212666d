import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { PayingMemberCustomerRelVO, PayingMemberLevelVO } from '~/api/records/membership';
import type { PaymemberSetting } from '~/api/records/userCentre';
import { msg } from '~/core/msg';
import { type ApiResponse, heard, isDecided, succeeded } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { isSameId } from '~/core/util/sameId';
import { GoldButton } from '~/tykit/biz/paidMember/GoldButton';
import { look } from '~/tykit/look';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { MembershipCard } from './components/MembershipCard';
import { RecommendedGoods } from './components/RecommendedGoods';

interface Memberships {
  levels?: readonly PayingMemberLevelVO[];
  membership?: PayingMemberCustomerRelVO;
}

/** Asks for the customer's membership, and once more if there is no answer. The page also works without it. */
async function askOwn() {
  const answer = await ask('GET /paymember/detail');
  return isDecided(answer) ? answer : inTime(ask('GET /paymember/detail'), undefined, answer);
}

/** The memberships on sale, and the customer's own. */
export default function PayingMemberCenter() {
  /** Empty until it is known whether memberships are on sale. */
  const [setting, setSetting] = useState<PaymemberSetting>({});
  /** The level and the price that the customer has swiped to. At first his own level is shown. */
  const [shown, setShown] = useState<{ level?: number; price: number }>({ price: 0 });
  const load = async (before?: Memberships): Promise<ApiResponse<Memberships>> => {
    const settingLoad = ask('GET /paymember/setting').then((reply) => succeeded(reply) && setSetting(reply.context));
    const [answer, detail] = await Promise.all([ask('GET /paymember/levels'), askOwn(), inTime(settingLoad)]);
    if (!succeeded(answer)) return { ...answer, context: undefined };
    // The mall may refuse this to customers who have never had a membership.
    const membership = heard(detail, ({ payingMemberCustomerRelVO }) => payingMemberCustomerRelVO, before?.membership);
    return { ...answer, context: { levels: answer.context.payingMemberLevelVOList, membership } };
  };
  return (
    <LoadedPage title="付费会员中心" load={load}>
      {({ levels = [], membership = {} }) => {
        const isSold = Boolean(setting.enable);
        const isStopped = !isSold && Object.keys(setting).length > 0;
        const place = levels.findIndex(({ levelId }) => isSameId(levelId, membership.levelId));
        // If the customer's level is no longer offered, the first card shows his membership.
        const held = membership.levelId === undefined ? undefined : Math.max(0, place);
        const at = Math.min(shown.level ?? held ?? 0, levels.length - 1);
        const level = levels[at];
        const selected = Math.min(shown.price, (level?.payingMemberPriceVOS?.length ?? 1) - 1);
        return (
          <ScrollView contentContainerStyle={{ paddingBottom: 24 }}>
            {isStopped && <HintBar text="付费会员已停用，现有的付费会员仍可享受权益至有效期结束" />}
            {level ? (
              <MembershipCard
                levels={levels}
                at={at}
                selected={selected}
                membership={membership}
                held={held}
                isSold={isSold}
                onLevel={(next) => setShown({ level: next, price: 0 })}
                onPrice={(price) => setShown({ level: at, price })}
              />
            ) : (
              <TYEmpty desc="暂无可开通的会员" marginTop={300} />
            )}
            {isSold && level && <BuyButton levelId={level.levelId} selected={selected} isRenewed={at === held} />}
            {level && <RecommendedGoods key={level.levelId} level={level} />}
          </ScrollView>
        );
      }}
    </LoadedPage>
  );
}

interface BuyButtonProps {
  levelId: Id;
  selected: number;
  /** This is the customer's present or last level. */
  isRenewed: boolean;
}
const BuyButton = ({ levelId, selected, isRenewed }: BuyButtonProps) => (
  <View style={styles.button}>
    <GoldButton
      text={isRenewed ? '立即续费' : '立即开通'}
      onPress={() =>
        msg.emit('router: goToNext', { routeName: 'PayMemberOpen', levelId, isFirst: !isRenewed, selected })
      }
    />
  </View>
);

const styles = StyleSheet.create({ button: { marginHorizontal: look.edge, marginTop: 16 } });
