import { StyleSheet, View } from 'react-native';
import { HtmlView } from '~/tykit/html/HtmlView';
import { formatRichText } from '~/tykit/html/richText';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';

/** In suppliers' texts, pictures adjoin each other without gaps. */
export const SUPPLIERS_CSS = 'img{display:inline;vertical-align:bottom}ul,ol{margin:0;padding:0}*{max-width:100%}';

/** A seller's rich text. */
export const RichText = ({ html }: { html?: string }) =>
  html ? <HtmlView html={formatRichText(html)} css={SUPPLIERS_CSS} /> : null;

/** The seller's description of goods: empty while it is loading, and a note if there is none. */
export const GoodsText = ({ html }: { html?: string }) =>
  html === '' ? (
    <View style={styles.empty}>
      <Picture of="goods" size={64} />
      <Text style={styles.note}>暂无图文介绍</Text>
    </View>
  ) : (
    <RichText html={html} />
  );

const styles = StyleSheet.create({
  empty: { height: 200, alignItems: 'center', justifyContent: 'center', gap: 8 },
  note: { fontSize: 12, color: look.soft },
});
