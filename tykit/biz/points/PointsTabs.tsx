import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '../../../api/ask';
import { msg } from '../../../core/msg';
import { device } from '../../../platform/device';
import { Icon } from '../../Icon';
import { look } from '../../look';
import { platformConst } from '../../platformConst';
import { Tap } from '../../Tap';
import { Text } from '../../Text';
import { checkNavigate } from '../account/loggedIn';

const tabs = [
  { label: '会员中心', routeName: 'MemberCenter', icon: 'crown' },
  { label: '积分商城', routeName: 'PointsMall', icon: 'coin' },
  { label: '我的', routeName: 'UserCenter', icon: 'user' },
] as const;

/** The tabs at the foot of the membership and points screens. */
export function IntegralFooter({ currTab }: { currTab: (typeof tabs)[number]['label'] }) {
  const [basicRules, setBasicRules] = useState(false);
  useEffect(() => {
    void ask('GET /pointsConfig').then(({ context }) => setBasicRules(context?.status === 1));
  }, []);

  return (
    <>
      <View style={{ height }} />
      <View style={styles.bar}>
        {tabs
          .filter(({ routeName }) => routeName !== 'PointsMall' || basicRules)
          .map((tab) => {
            const isCurrent = tab.label === currTab;
            const color = isCurrent ? platformConst.mainColor : '#888888';
            const go = () => msg.emit('router: goToNext', { routeName: tab.routeName });
            return (
              <Tap
                key={tab.label}
                label={tab.label}
                role="tab"
                selected={isCurrent}
                onPress={tab.routeName === 'MemberCenter' ? () => checkNavigate(go) : go}
                style={styles.tab}
              >
                <Icon name={tab.icon} size={21} color={color} />
                <Text style={{ marginTop: 2, fontSize: 10, color }}>{tab.label}</Text>
              </Tap>
            );
          })}
      </View>
    </>
  );
}

const height = 47 + device.insets.bottom;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderColor: '#E1E1E1',
    backgroundColor: look.card,
  },
  tab: { flex: 1, height: 47, alignItems: 'center', justifyContent: 'center' },
});
