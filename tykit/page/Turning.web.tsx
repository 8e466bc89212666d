import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** A browser's side: it turns by itself. Each step drawn by the app would take its time from what is being waited for. */
export function Turning({ style, ...props }: ViewProps) {
  return <View style={[styles.turning, style]} {...props} />;
}

const styles = StyleSheet.create({
  turning: {
    animationKeyframes: [{ from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } }],
    animationDuration: '0.8s',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as ViewStyle,
});
