import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** Rotates by a CSS animation: one driven by the app's code would slow down the work that the user waits for. */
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
