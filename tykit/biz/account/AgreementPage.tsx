import { ScrollView } from 'react-native';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Header } from '~/tykit/page/Header';

/** What the operator has written for users to read. */
export const AgreementText = ({ html }: { html?: string }) => (
  <ScrollView style={{ flex: 1, backgroundColor: look.card }}>
    <HtmlView html={html} css="body{word-break:break-all}" style={{ margin: look.edge }} />
  </ScrollView>
);

interface AgreementPageProps {
  title: string;
  html?: string;
  onClose: () => void;
}

/** A text that users agree to, over the whole page on which it is linked. */
export const AgreementPage = ({ title, html, onClose }: AgreementPageProps) => (
  <Layer onBack={onClose} style={{ backgroundColor: look.card }}>
    <Header title={title} onLeftMenuPress={onClose} />
    <AgreementText html={html} />
  </Layer>
);
