import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { CustomerLevelRightsVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import type { ApiResponse } from '~/core/request/answer';
import { growthPercent, rightsToCome } from '~/tykit/biz/points/levels';
import type { Levels } from '~/tykit/biz/points/loadLevels';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { ProgressBar } from '~/tykit/progress/ProgressBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface LevelRightsPanelProps {
  /** Absent for visitors, who have no level, and after a failed request. */
  levels?: Levels;
  failure?: ApiResponse;
  onRetry: () => void;
}

/** The way to the next level, the benefits of the present one, and those still to come. */
export function LevelRightsPanel({ levels, failure, onRetry }: LevelRightsPanelProps) {
  const { held, next, isLastOne = false, growth = 0, need = 0 } = levels ?? {};
  const rights = held?.customerLevelRightsVOS ?? [];
  const toCome = levels ? rightsToCome(levels.levels, levels) : [];
  return (
    <LinearGradient colors={['#FFEEDB', '#FFDFC7']} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.card}>
      <Text style={styles.title}>等级会员权益</Text>
      {levels ? (
        <>
          <ProgressBar percent={growthPercent(levels)} />
          <View style={styles.line}>
            <Text style={styles.small}>
              当前成长值 <Text style={[styles.small, { fontWeight: '600' }]}>{growth}</Text>
            </Text>
            <Text style={styles.small}>
              {isLastOne ? '您已达到最高等级' : `距离 ${next?.customerLevelName ?? ''} 等级还差 ${need < 0 ? 1 : need}`}
            </Text>
          </View>
        </>
      ) : failure ? (
        <LoadFailed answer={failure} onRetry={onRetry} />
      ) : (
        <Text style={styles.small}>登录后查看您的等级与权益</Text>
      )}
      {rights.length + toCome.length > 0 && (
        <ScrollView horizontal bounces={false} showsHorizontalScrollIndicator={false} style={{ marginTop: 6 }}>
          {rights.map((right) => (
            <Right key={right.rightsId} right={right} levelId={held?.customerLevelId} />
          ))}
          {toCome.map((right) => (
            <Right key={right.rightsId} right={right} levelId={right.customerLevelId} isToCome />
          ))}
        </ScrollView>
      )}
    </LinearGradient>
  );
}

interface RightProps {
  right: CustomerLevelRightsVO;
  levelId?: Id;
  isToCome?: boolean;
}
function Right({ right: { rightsName = '权益', rightsLogo }, levelId: id, isToCome }: RightProps) {
  const width = (useWindowDimensions().width - 24) * 0.22;
  return (
    <Tap
      label={rightsName}
      onPress={() => msg.emit('router: goToNext', { routeName: 'ClassEquity', id })}
      style={[styles.right, { width }, isToCome && { opacity: 0.35 }]}
    >
      <TYImage src={rightsLogo} style={{ width: 32, height: 32 }} />
      <Text numberOfLines={1} style={styles.small}>
        {rightsName}
      </Text>
    </Tap>
  );
}

const BROWN = '#985B31';

const styles = StyleSheet.create({
  card: { marginHorizontal: look.edge, marginTop: -48, padding: 14, gap: 10, borderRadius: 10 },
  title: { fontSize: 16, fontWeight: '600', color: BROWN },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: look.gap },
  small: { fontSize: 12, color: BROWN },
  right: { alignItems: 'center', gap: 6 },
});
