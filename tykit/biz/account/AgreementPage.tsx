import { ScrollView } from 'react-native';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** The text of an agreement, or a note when the operator has written none. */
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

/** An agreement, shown over the whole page that links to it. */
export const AgreementPage = ({ title, html, onClose }: AgreementPageProps) => (
  <Layer title={title} onBack={onClose} style={{ backgroundColor: look.card }}>
    <Header title={title} onLeftMenuPress={onClose} />
    {/* The text may still be loading. */}
    {html && <AgreementText html={html} />}
  </Layer>
);
