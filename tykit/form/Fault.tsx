import { useEffect } from 'react';
import { AccessibilityInfo, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { look } from '../look';
import { Text } from '../Text';

/** What is wrong with a field, beside it. Who can't see it hears it at once. */
export function Fault({ text = '', style }: { text?: string; style?: StyleProp<TextStyle> }) {
  useEffect(() => {
    // A browser says by itself what an alert holds.
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
  return (
    <Text role="alert" style={[styles.fault, style]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ fault: { fontSize: 12, color: look.wrong } });
