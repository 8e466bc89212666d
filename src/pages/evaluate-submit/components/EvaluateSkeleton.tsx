import { useEffect, useRef } from 'react';
import { Animated, View } from 'react-native';
import { Block, Line } from '~/tykit/skeleton/Block';
import type { Kind } from '../rules';
import { reviewCards } from './cards';

const times = (count: number) => Array.from({ length: count }, (_item, at) => at);

/** Placeholders for a review that is loading. */
export function EvaluateSkeleton({ queryType = 1 }: { queryType?: Kind }) {
  const opacity = useRef(new Animated.Value(0.3)).current;
  useEffect(() => {
    const turn = (toValue: number) => Animated.timing(opacity, { toValue, duration: 1_000, useNativeDriver: true });
    const pulse = Animated.loop(Animated.sequence([turn(0.7), turn(0.3)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return (
    <Animated.View style={{ opacity }}>
      <View style={reviewCards.card}>
        <Block width={120} height={16} />
        <Line>
          <Block width={56} height={56} />
          <View style={{ flex: 1, gap: 8 }}>
            <Block height={14} />
            <Block width={90} height={12} />
          </View>
        </Line>
      </View>
      <View style={reviewCards.card}>
        {queryType !== 2 &&
          times(3).map((row) => (
            <Line key={row}>
              {times(5).map((star) => (
                <Block key={star} width={16} height={16} />
              ))}
            </Line>
          ))}
        <Block height={80} />
        {queryType === 2 ? (
          <Line>
            {times(3).map((picture) => (
              <Block key={picture} width={100} height={100} />
            ))}
          </Line>
        ) : (
          <Block height={44} />
        )}
      </View>
    </Animated.View>
  );
}
