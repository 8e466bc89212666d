import { useEffect } from 'react';
import { AccessibilityInfo, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { look } from '../look';
import { Text } from '../Text';

/** Shows beside a field what is wrong with it. Screen readers announce it at once. */
export function Fault({ text = '', style }: { text?: string; style?: StyleProp<TextStyle> }) {
  useEffect(() => {
    // Browsers announce an alert by themselves, phones don't.
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
  return (
    <Text role="alert" style={[styles.fault, style]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ fault: { fontSize: 12, color: look.wrong } });
