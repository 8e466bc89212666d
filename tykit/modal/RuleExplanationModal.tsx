import { ScrollView, StyleSheet, View } from 'react-native';
import { HtmlView } from '../html/HtmlView';
import { look } from '../look';
import { Text } from '../Text';
import { Layer } from './Layer';
import { RoundClose } from './RoundClose';

interface RuleExplanationModalProps {
  visible: boolean;
  title: string;
  /** The rule as HTML. */
  rule?: string;
  /** Shown when the rule is empty. */
  emptyText?: string;
  /** The box is only as high as the rule needs. */
  fits?: boolean;
  onClose: () => void;
}

/** Shows a rule that the server holds, in a box over the screen. A tap beside the box doesn't close it. */
export function RuleExplanationModal({ visible, title, rule, emptyText, fits, onClose }: RuleExplanationModalProps) {
  if (!visible) return null;
  return (
    <Layer title={title} onBack={onClose} style={styles.mask}>
      <View style={[styles.box, fits && styles.low]}>
        <Text style={styles.title}>{title}</Text>
        <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
          {rule ? <HtmlView html={rule} /> : <Text style={styles.empty}>{emptyText}</Text>}
        </ScrollView>
      </View>
      <RoundClose onPress={onClose} />
    </Layer>
  );
}

const styles = StyleSheet.create({
  mask: { backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center', zIndex: 400 },
  box: {
    width: '82%',
    height: 480,
    maxHeight: '70%',
    padding: 16,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  low: { height: 'auto', minHeight: 160 },
  title: { fontSize: 16, fontWeight: '600', textAlign: 'center', marginBottom: 12 },
  empty: { textAlign: 'center', color: look.soft, marginTop: 40 },
});
