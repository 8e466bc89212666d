import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { SideRow } from '~/tykit/list/SideRow';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { chooseScene, flashSaleMain } from './state';

/** The day's flash sales by starting time. */
export function Scenes() {
  const { sceneList, presentScene } = flashSaleMain.use();
  return (
    <View role="tablist" style={styles.bar}>
      <Picture of="alarm" size={36} />
      <SideRow chosen={presentScene} contentContainerStyle={{ gap: 16 }}>
        {sceneList?.map(({ activityDate = '', activityTime = '', status = '' }, at) => {
          const isChosen = at === presentScene;
          return (
            <Tap
              key={activityDate + activityTime}
              label={`${activityTime}${status}`}
              role="tab"
              selected={isChosen}
              onPress={() => chooseScene(at)}
              style={styles.scene}
            >
              <Text style={[styles.time, isChosen && { color: theme.getThemeColor() }]}>{activityTime}</Text>
              {isChosen && status ? (
                <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.pill}>
                  <Text style={{ fontSize: 10, color: theme.getThemeTextColor() }}>{status}</Text>
                </LinearGradient>
              ) : (
                <Text style={styles.status}>{status}</Text>
              )}
            </Tap>
          );
        })}
      </SideRow>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 60,
    paddingLeft: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: look.card,
  },
  scene: { minWidth: 56, minHeight: 52, alignItems: 'center', justifyContent: 'center', gap: 2 },
  time: { fontSize: 18, lineHeight: 22, fontWeight: '600', fontVariant: ['tabular-nums'] },
  pill: { minHeight: 16, paddingHorizontal: 8, borderRadius: 8, justifyContent: 'center' },
  status: { fontSize: 10, lineHeight: 16, color: look.soft },
});
