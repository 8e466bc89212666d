import { StyleSheet, View } from 'react-native';
import type { MovieActivityCustomerVO } from '~/api/records/partners';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';
import { buyMovie, movieDetail } from '../open';

const minute = (time?: string) => time?.slice(0, 16) || '-';

/** A card for cinema tickets. Ended ones are grey and show the amounts used and expired. */
export function MovieCardItem({ card, isEnded }: { card: MovieActivityCustomerVO; isEnded: boolean }) {
  const colors: [string, string] = isEnded ? ['#CBCBCB', '#9D9D9D'] : theme.getLinearColor();
  const onBand = { color: isEnded ? look.card : theme.getThemeTextColor() };
  const soft = { color: isEnded ? look.soft : look.ink };
  const id = card.movieActivityId;
  return (
    <View style={styles.card}>
      <LinearGradient {...gradient(...colors)} style={styles.band}>
        <Picture of="film" size={36} style={isEnded && { opacity: 0.6 }} />
        <View style={{ flex: 1, gap: 2 }}>
          <Text numberOfLines={1} style={[styles.name, onBand]}>
            {card.activityName}
          </Text>
          <Text style={[{ fontSize: 12 }, onBand]}>{`总额：${addZero(card.denomination)}`}</Text>
        </View>
      </LinearGradient>
      <View style={styles.body}>
        <View style={styles.line}>
          <Icon name="store" size={14} color={look.soft} />
          <Text numberOfLines={1} style={[{ flex: 1, fontSize: 12 }, soft]}>
            {card.organizationName}
          </Text>
        </View>
        <View style={styles.line}>
          {isEnded ? (
            <>
              <Amount name="已用金额" value={card.usedAmount} color={look.soft} />
              <View style={styles.divider} />
              <Amount name="失效额度" value={card.expiredAmount} color={look.soft} />
            </>
          ) : (
            <Amount name="可用金额" value={card.waitAmount} color="#FF6600" />
          )}
        </View>
        <Text style={styles.time}>{`活动时间${minute(card.activityTimeBegin)}～${minute(card.activityTimeEnd)}`}</Text>
        <View style={[styles.line, { justifyContent: 'flex-end' }]}>
          <KitButton size="middle" type={isEnded ? 'greyLine' : 'primaryLine'} onPress={() => movieDetail(id)}>
            消费记录
          </KitButton>
          {!isEnded && (
            <KitButton size="middle" onPress={() => buyMovie(id)}>
              立即订票
            </KitButton>
          )}
        </View>
      </View>
    </View>
  );
}

function Amount({ name, value, color }: { name: string; value?: number; color: string }) {
  const [yuan, cents] = addZero(value).split('.');
  return (
    <Text style={{ fontSize: 12, color: look.soft }}>
      {name}
      <Text style={{ fontSize: 28, fontWeight: '500', color }}>{` ${yuan}`}</Text>
      <Text style={{ fontSize: 12, color }}>{`.${cents}`}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  band: { padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  name: { fontSize: 16, fontWeight: '500' },
  body: { padding: look.edge, gap: look.gap },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  divider: { width: 1, height: 20, marginHorizontal: look.gap, backgroundColor: look.hairline },
  time: { fontSize: 12, color: look.soft },
});
