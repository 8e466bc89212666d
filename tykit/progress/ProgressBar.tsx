import { type StyleProp, View, type ViewStyle } from 'react-native';

interface ProgressBarProps {
  /** From 0 to 100. */
  percent: number;
  style?: StyleProp<ViewStyle>;
  barStyle?: StyleProp<ViewStyle>;
  containerStyles?: StyleProp<ViewStyle>;
}

const round = { height: 6, borderRadius: 3 };

/** A horizontal progress bar. Screen readers skip it: the texts beside it say how far it is. */
export function ProgressBar({ percent, style, barStyle, containerStyles }: ProgressBarProps) {
  return (
    <View style={[{ height: 6, alignSelf: 'stretch' }, containerStyles]}>
      <View style={[round, { backgroundColor: 'rgba(152, 91, 49, 0.1)', overflow: 'hidden' }, style]}>
        <View
          style={[
            round,
            { width: `${percent}%`, backgroundColor: '#E0905A', borderWidth: 2, borderColor: '#E0905A' },
            barStyle,
            percent === 0 && { borderWidth: 0 },
          ]}
        />
      </View>
    </View>
  );
}
