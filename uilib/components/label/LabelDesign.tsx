import { StyleSheet, type TextStyle, View } from 'react-native';
import { LinearGradient, type LinearGradientProps } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

export interface LabelLook {
  color?: string;
  border?: string;
  gradient?: LinearGradientProps;
}

export type LabelType = 'default' | 'red' | 'gold' | 'green' | 'other';

export interface LabelProps {
  name?: string;
  type?: LabelType;
  /** Replaces the type's look. The background is then `gradual`. */
  labelStyle?: TextStyle;
  gradual?: Partial<LinearGradientProps>;
}

const isGradient = (gradual?: Partial<LinearGradientProps>): gradual is LinearGradientProps =>
  Boolean(gradual?.colors?.length);

/** A small tag. */
export function LabelDesign({
  looks,
  name,
  type = 'default',
  labelStyle = {},
  gradual,
}: LabelProps & { looks: Record<LabelType, LabelLook> }) {
  const isOwn = Object.keys(labelStyle).length > 0;
  const look: LabelLook = isOwn ? { gradient: isGradient(gradual) ? gradual : undefined } : (looks[type] ?? {});
  return (
    <View style={[styles.box, look.border ? { borderWidth: 1, borderColor: look.border } : null]}>
      {look.gradient && <LinearGradient {...look.gradient} style={[StyleSheet.absoluteFill, look.gradient.style]} />}
      <Text numberOfLines={1} style={[{ color: look.color }, labelStyle, styles.text]}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    height: 14,
    marginRight: 4,
    borderRadius: 2,
    overflow: 'hidden',
  },
  text: { flexShrink: 1, paddingHorizontal: 4, borderRadius: 2, fontSize: 10, lineHeight: 12 },
});
