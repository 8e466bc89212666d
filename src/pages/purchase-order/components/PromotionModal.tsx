import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { choosable } from '~/tykit/biz/cart/choosable';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Tick } from '~/tykit/check/Tick';
import { debounce } from '~/tykit/guards';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { closeLayer } from '../actions/layers';
import { onCheckMarketingClick } from '../actions/lines';
import { cartMain } from '../constant';
import { GiftChoiceList } from './GiftChoiceList';

const { FullReduction, FullFold, FullGift, FinalPrice } = MarketingTypeEnum;

const tags: Record<number, string> = {
  [FullReduction]: '满减',
  [FullFold]: '满折',
  [FullGift]: '满赠',
  [FinalPrice]: '一口价优惠',
};

/** Milliseconds without a tap before the choice is sent. Of several quick taps only the last one is sent. */
const QUIET = 360;

/** Chooses the promotion of a line, and shows the gifts of each. */
export function PromotionModal({ goodsInfoId }: { goodsInfoId: string }) {
  const line = cartMain.use((state) => state.lines[goodsInfoId]);
  const details = cartMain.use((state) => state.marketingDetail);
  /** The promotion that was tapped last, until the server has answered. */
  const [wanted, setWanted] = useState<string>();
  /** The promotion that was tapped last, until its request is sent. */
  const unsent = useRef<string>(undefined);
  const [send] = useState(() => () => {
    const marketingId = unsent.current;
    unsent.current = undefined;
    if (!marketingId) return;
    void onCheckMarketingClick(goodsInfoId, marketingId).then(() =>
      setWanted((latest) => (latest === marketingId ? undefined : latest)),
    );
  });
  const [sendSoon] = useState(() => debounce(send, QUIET));
  // Closing the panel sends the choice at once, because the next press may be "结算".
  useEffect(() => send, [send]);
  if (!line) return null;
  const promotions = choosable(line.marketingPluginLabels);
  const gifts = promotions.find(({ marketingType }) => marketingType === FullGift);
  const choose = (marketingId: string) => {
    setWanted(marketingId);
    unsent.current = marketingId;
    sendSoon();
  };
  return (
    <BottomPanel title="修改促销" onClose={closeLayer}>
      <View style={styles.card}>
        <Text numberOfLines={1} style={{ fontWeight: '500' }}>
          促销活动仅可任选其一
        </Text>
        {promotions.map(({ marketingType, marketingId, marketingDesc = '' }) => {
          const id = String(marketingId);
          const isChosen = (wanted ?? line.marketingId) === id;
          return (
            <Tap
              key={id}
              label={`参加 ${marketingDesc}`}
              role="radio"
              checked={isChosen}
              onPress={() => choose(id)}
              style={styles.row}
            >
              <Tick checked={isChosen} />
              <KitLabel name={tags[Number(marketingType)] ?? marketingDesc} />
              <Text numberOfLines={1} style={{ flex: 1 }}>
                {marketingDesc}
              </Text>
            </Tap>
          );
        })}
      </View>
      {gifts && <GiftChoiceList staysOpen levels={details[String(gifts.marketingId)] ?? []} />}
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
