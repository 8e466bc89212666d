import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnswerTo } from '~/api/records';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { CashCardFace } from '~/tykit/biz/cards/CashCardFace';
import { openCardGoods } from '~/tykit/biz/cards/openCardGoods';
import { KitButton } from '~/tykit/buttons/KitButton';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** The server numbers these tabs from 1 on. */
const tabs = [
  ['待使用', 'waitNum'],
  ['已用完', 'usedNum'],
  ['已失效', 'expiredNum'],
] as const;
const USABLE = 1;
const EXPIRED = 3;

/** The buyer's welfare-point cards. */
export default function MyCashCard() {
  const [cardStatus, setStatus] = useState(USABLE);
  const list = useListLoads();
  const [counts, setCounts] = useState<AnswerTo<'POST /fudianactivitycustomer/page'>>({});
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="福点活动列表" />
      <HintBar text="福点消费抵扣范围及有效期，由活动发放公司选定，与平台无关" />
      <LineTabs
        tabs={tabs.map(([name, count]) => (counts[count] === undefined ? name : `${name}(${counts[count]})`))}
        active={cardStatus - 1}
        onChange={(at) => (at + 1 === cardStatus ? void list.renew() : setStatus(at + 1))}
      />
      <TyListView
        key={cardStatus}
        url="/fudianactivitycustomer/page"
        dataPropsName="context.fudianActivityCustomerVOPage.content"
        params={{ cardStatus, accessType: 0 }}
        pageSize={1_000}
        isOrder
        loadingStyle={{ flex: 1 }}
        keyProps="activityCustomerId"
        toRefresh={list.toRefresh}
        onDataReached={(answer) => succeeded(answer) && setCounts(answer.context)}
        renderRow={(card) => <MyCashCardItem card={card} status={cardStatus} />}
        renderEmpty={() => <TYEmpty emptyImg="card" desc="啊哦，什么卡都没有" marginTop={300} />}
      />
    </View>
  );
}

function MyCashCardItem({ card, status }: { card: FudianActivityCustomerVO; status: number }) {
  const showRecords = async () => {
    // The screen with the card's records starts with these data.
    await storage.setJson(cache.CASH_CARD_INFO, { ...card, cardStatus: status });
    msg.emit('router: goToNext', { routeName: 'CashCardBill', id: card.activityCustomerId });
  };
  return (
    <View style={styles.row}>
      <CashCardFace
        card={card}
        isActive={status === USABLE}
        amounts={
          status === EXPIRED
            ? [
                ['已用金额', card.usedAmount],
                ['失效额度', card.expiredAmount],
              ]
            : [['可用金额', card.waitAmount]]
        }
      >
        <KitButton type="whiteLine" size="middle" onPress={showRecords}>
          消费记录
        </KitButton>
        {status === USABLE && (
          <KitButton type="white" size="middle" onPress={() => openCardGoods(card)}>
            查看可兑换商品
          </KitButton>
        )}
      </CashCardFace>
    </View>
  );
}

const styles = StyleSheet.create({ row: { marginTop: look.gap, marginHorizontal: look.edge } });
