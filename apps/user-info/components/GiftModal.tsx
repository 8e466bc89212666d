import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { type Drawing, Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { rewardOf } from '../rules';
import type { UserInfoStore } from '../store';

/** State keys that decide on the reward for a complete profile. */
const offers = {
  growthValues: 'growthValues',
  growthValueIsOpen: 'growthValueIsOpen',
  pointsIsOpen: 'pointsIsOpen',
} as const;

/** A button beside the title that announces the reward for a complete profile. */
export const GiftEntry = Relax<UserInfoStore>()(
  ['rewardFlag', 'openGiftModal', { ...offers }],
  ({ relaxProps: { growthValues, growthValueIsOpen, pointsIsOpen, rewardFlag, openGiftModal } }) => {
    const { growthFlag, pointFlag } = growthValues;
    if (!rewardFlag || !((growthValueIsOpen && growthFlag) || (pointsIsOpen && pointFlag))) return null;
    return (
      <Tap label="完善有礼" onPress={() => openGiftModal(true)} style={styles.entry}>
        <Picture of="gift" size={18} />
        <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>完善有礼</Text>
      </Tap>
    );
  },
);

export const GiftModal = Relax<UserInfoStore>()(
  ['giftModalShow', 'openGiftModal', { ...offers }],
  ({ relaxProps: { growthValues, growthValueIsOpen, pointsIsOpen, giftModalShow, openGiftModal } }) => {
    const hasGrowth = growthValueIsOpen && Boolean(growthValues.growthFlag);
    const hasPoints = pointsIsOpen && Boolean(growthValues.pointFlag);
    const { growth, points } = rewardOf(growthValues);
    const close = () => openGiftModal(false);
    const kinds = [hasGrowth && '成长值', hasPoints && '积分'].filter(Boolean);
    return (
      <Layer title="完善账户信息" visible={giftModalShow} onBack={close} style={styles.layer}>
        <View style={styles.panel}>
          <Picture of="gift" size={72} />
          <Text style={{ fontSize: 18, fontWeight: '600' }}>完善账户信息</Text>
          <Text style={{ color: look.soft }}>{kinds.length ? `赢${kinds.join('，')}` : ''}</Text>
          <View style={styles.cards}>
            {hasGrowth && <Reward picture="star" amount={growth} name="成长值" />}
            {hasPoints && <Reward picture="coin" amount={points} name="积分值" />}
          </View>
          <Submit text="现在就去" isLinear aotuFixed onClick={close} />
        </View>
        <RoundClose onPress={close} />
      </Layer>
    );
  },
);

const Reward = ({ picture, amount, name }: { picture: Drawing; amount: number; name: string }) => (
  <View style={styles.reward}>
    <Picture of={picture} size={32} />
    <Text style={{ fontSize: 20, fontWeight: '700', color: theme.getThemeColor() }}>{amount}</Text>
    <Text style={{ fontSize: 12, color: look.soft }}>{name}</Text>
  </View>
);

const styles = StyleSheet.create({
  entry: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 4 },
  layer: { zIndex: 1_000, backgroundColor: look.veil, alignItems: 'center', justifyContent: 'center' },
  panel: { width: 280, padding: 20, borderRadius: 16, alignItems: 'center', gap: 8, backgroundColor: look.card },
  cards: { flexDirection: 'row', gap: look.edge, marginVertical: 8 },
  reward: {
    flex: 1,
    padding: look.edge,
    borderRadius: look.radius,
    alignItems: 'center',
    backgroundColor: look.ground,
  },
});
