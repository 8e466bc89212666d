import { ScrollView, StyleSheet, View } from 'react-native';
import { HtmlView } from '../../html/HtmlView';
import { LoadFailed } from '../../list/LoadFailed';
import { look } from '../../look';
import { Header } from '../../page/Header';
import { useBackKey } from '../../page/useBackKey';

interface AgreementPageProps {
  title: string;
  html?: string;
  onClose: () => void;
  /** The text has not come: loads it again. */
  onRetry?: () => void;
}

/** A text that users agree to, over the whole page on which it is linked. */
export function AgreementPage({ title, html, onClose, onRetry }: AgreementPageProps) {
  useBackKey(true, onClose);
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: look.card }]}>
      <Header title={title} onLeftMenuPress={onClose} barColor="dark-content" />
      {onRetry ? (
        <LoadFailed onRetry={onRetry} />
      ) : (
        <ScrollView>
          <HtmlView html={html} css="body{word-break:break-all}" style={{ margin: look.edge }} />
        </ScrollView>
      )}
    </View>
  );
}
