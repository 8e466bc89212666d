import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { formatDay } from '~/core/util/date';
import { DrawnButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { Kind } from './index';

interface EvaluateItemProps {
  kind: Kind;
  picture?: string;
  name?: string;
  /** The spec of the goods, or the number of pieces bought in the store. */
  note?: string;
  buyTime?: string;
  goodInfo: RouteParams['EvaluateSubmit']['goodInfo'];
}

const actions = ['评价', '评分', '查看评价'] as const;
const STORE = 1;

/** A row for goods or a store, with or without a review. */
export function EvaluateItem({ kind, picture, name = '', note, buyTime, goodInfo }: EvaluateItemProps) {
  const open = () => msg.emit('router: goToNext', { routeName: 'EvaluateSubmit', queryType: kind, goodInfo });
  return (
    <Tap label={name} onPress={open} style={styles.card}>
      {kind === STORE && !picture ? (
        <Picture of="shop" size={72} />
      ) : (
        <TYImage src={picture} resizeMode="cover" style={styles.picture} />
      )}
      <View style={{ flex: 1, gap: 4 }}>
        <Text numberOfLines={2} style={{ lineHeight: 18 }}>
          {name}
        </Text>
        {Boolean(note) && (
          <Text numberOfLines={1} style={styles.soft}>
            {note}
          </Text>
        )}
        <View style={styles.bottom}>
          <Text style={styles.soft}>{buyTime && `购买时间 ${formatDay(buyTime)}`}</Text>
          <DrawnButton size="small" type={kind === 2 ? 'greyLine' : 'primary'}>
            {actions[kind]}
          </DrawnButton>
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, flexDirection: 'row', gap: 10 },
  picture: { width: 72, height: 72, borderRadius: 4, backgroundColor: look.muted },
  soft: { fontSize: 12, color: look.soft },
  bottom: { marginTop: 'auto', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
