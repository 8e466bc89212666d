import { ScrollView } from 'react-native';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** What the operator has written for users to read, if he has. */
export const AgreementText = ({ html }: { html?: string }) =>
  html ? (
    <ScrollView style={{ flex: 1, backgroundColor: look.card }}>
      <HtmlView html={html} css="body{word-break:break-all}" style={{ margin: look.edge }} />
    </ScrollView>
  ) : (
    <TYEmpty desc="暂无内容" />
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
    {/* It may still be on its way. */}
    {html && <AgreementText html={html} />}
  </Layer>
);
