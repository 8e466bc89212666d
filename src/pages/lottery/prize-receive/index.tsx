import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { type DrawRecordVO, PRIZE_IS_GOODS } from '~/api/records/games';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, together } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { formatDate } from '~/core/util/date';
import { safeMobile } from '~/core/util/text';
import { fullAddress, shownAddress } from '~/tykit/biz/address/text';
import { PrizeCard } from '~/tykit/biz/prizes/PrizeCard';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { pageCard } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useVisit } from '~/tykit/page/onReturn';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface Claim {
  won: DrawRecordVO;
  /** The address of delivery. `whole` is its text in one line. */
  address?: DeliveryAddressVO & { whole: string };
}

/** Loads the prize and its address: the chosen one, if it still exists, or else the default one. */
async function load(id: Id, chosen?: Id): Promise<ApiResponse<Claim>> {
  const answer = await together(ask('GET /drawrecord/:id', { id }), ask('GET /customer/addressList?req'));
  if (!succeeded(answer)) return answer as ApiResponse<never>;
  const [{ drawRecordVO: won = {} }, all] = answer.context;
  // The prize may have been claimed on another device.
  if (won.redeemPrizeStatus === 1) msg.emit('router: replace', { routeName: 'PrizeDetails', id });
  const address =
    all.find((one) => one.deliveryAddressId === chosen) ?? all.find((one) => one.isDefaltAddress === 1) ?? all[0];
  return { ...answer, context: { won, address: address && { ...address, whole: await shownAddress(address) } } };
}

/** The address that the buyer has chosen in his list of addresses, which stores it on the device. */
function useChosen(): DeliveryAddressVO | undefined {
  const [chosen, setChosen] = useState<DeliveryAddressVO>();
  const take = async () => {
    const kept = await storage.getJson<{ defaultAddr?: DeliveryAddressVO }>(cache.PRIZE_DRAW_ADDRESS);
    await storage.remove(cache.PRIZE_DRAW_ADDRESS);
    if (kept?.defaultAddr?.deliveryAddressId) setChosen(kept.defaultAddr);
  };
  useVisit(take);
  return chosen;
}

/** Claims a prize. Goods are sent to one of the buyer's addresses. */
export default function PrizeReceive({ route }: ScreenProps<'PrizeReceive'>) {
  const { id = '' } = route.params;
  const chosen = useChosen();
  // While a newly chosen or corrected address loads, the prize can't be claimed for the old one.
  const { standIn, context: { won, address } = {} } = useLoaded(() => load(id, chosen?.deliveryAddressId), {
    question: JSON.stringify(chosen),
  });
  const isGoods = won?.prizeType === PRIZE_IS_GOODS;

  const choose = async () => {
    const kept = { defaultAddr: address ?? {}, comeFrom: 'draw-receive-prize', info: { id } };
    await storage.setJson(cache.PRIZE_DRAW_ADDRESS, kept);
    msg.emit('router: goToNext', { routeName: 'UserReceiveAddress' });
  };
  const claim = async () => {
    if (isGoods && !address) return tip('请选择收货地址');
    const { consigneeName, consigneeNumber } = address ?? {};
    const to = isGoods && address && { consigneeName, consigneeNumber, deliveryAddress: await fullAddress(address) };
    await submitOnce({
      what: ['prize', id],
      send: () => ask('POST /drawrecord/redeemPrize', { body: { id, ...to } }),
      lookUp: () => ask('GET /drawrecord/:id', { id }),
      find: ({ drawRecordVO }) => (drawRecordVO?.redeemPrizeStatus === 1 ? { drawRecordVO } : undefined),
      place: '中奖记录',
      route: { routeName: 'PrizeList' },
      done: ({ drawRecordVO = {} }) => {
        tip('领取成功');
        msg.emit('router: replace', { routeName: 'PrizeSuccess', drawRecord: drawRecordVO });
      },
    });
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="奖品领取" />
      {standIn}
      {won && (
        <>
          <ScrollView style={{ flex: 1 }}>
            {isGoods && (
              <Tap label="收货地址" onPress={() => void choose()} style={styles.address}>
                {address ? (
                  <View style={{ flex: 1, gap: 6 }}>
                    <Text numberOfLines={2}>{address.whole}</Text>
                    <Text style={styles.soft}>
                      {address.consigneeName} {safeMobile(address.consigneeNumber)}
                    </Text>
                  </View>
                ) : (
                  <>
                    <Icon name="add" size={18} />
                    <Text style={{ flex: 1 }}>您的收货地址为空，点击新增收货地址</Text>
                  </>
                )}
                <Icon name="next" size={14} color={look.soft} />
              </Tap>
            )}
            <PrizeCard prize={won}>
              <Text style={styles.soft}>中奖时间：{won.drawTime && formatDate(won.drawTime)}</Text>
            </PrizeCard>
          </ScrollView>
          <SubmitBar text="确认领取" onClick={claim} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  address: {
    ...pageCard,
    minHeight: 64,
    padding: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
  },
  soft: { fontSize: 12, color: look.soft },
});
