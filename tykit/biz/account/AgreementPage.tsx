import { ScrollView } from 'react-native';
import { HtmlView } from '~/tykit/html/HtmlView';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Header } from '~/tykit/page/Header';

interface AgreementPageProps {
  title: string;
  html?: string;
  onClose: () => void;
  /** The text has not come: loads it again. */
  onRetry?: () => void;
}

/** A text that users agree to, over the whole page on which it is linked. */
export function AgreementPage({ title, html, onClose, onRetry }: AgreementPageProps) {
  return (
    <Layer onBack={onClose} style={{ backgroundColor: look.card }}>
      <Header title={title} onLeftMenuPress={onClose} />
      {onRetry ? (
        <LoadFailed onRetry={onRetry} />
      ) : (
        <ScrollView>
          <HtmlView html={html} css="body{word-break:break-all}" style={{ margin: look.edge }} />
        </ScrollView>
      )}
    </Layer>
  );
}
