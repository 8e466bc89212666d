import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PRIZE_IS_GOODS } from '~/api/records/games';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { PrizeCard } from '~/tykit/biz/prizes/PrizeCard';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

/** Confirms that a prize was claimed. */
export default function PrizeSuccess({ route }: ScreenProps<'PrizeSuccess'>) {
  const { drawRecord } = route.params;
  useEffect(() => {
    if (!drawRecord) msg.emit('router: replace', { routeName: 'PrizeList' });
  }, [drawRecord]);
  if (!drawRecord) return null;
  const { id = '', prizeType } = drawRecord;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="领取成功" />
      <View style={styles.head}>
        <Icon name="checked" size={48} color={theme.getThemeColor()} />
        <Text style={{ fontSize: 17, fontWeight: '500' }}>领取成功</Text>
      </View>
      <PrizeCard prize={drawRecord}>
        <Text style={{ fontSize: 12, color: look.soft }}>
          {prizeType === PRIZE_IS_GOODS ? '奖品寄出后可在领取详情查看物流' : '使用方法见领取详情'}
        </Text>
      </PrizeCard>
      <View style={{ margin: 24 }}>
        <ButtonPair
          other={{ text: '返回首页', onPress: () => msg.emit('router: goToNext', { routeName: 'Main' }) }}
          main={{ text: '查看详情', onPress: () => msg.emit('router: replace', { routeName: 'PrizeDetails', id }) }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: look.gap },
});
