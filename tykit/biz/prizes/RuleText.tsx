import { HtmlView } from '~/tykit/html/HtmlView';
import { TYEmpty } from '~/tykit/page/TYEmpty';

const css = 'body { font-size: 14px; word-break: break-all } img { max-width: 100% }';

/** Rules and explanations, as HTML from the server. */
export const RuleText = ({ html }: { html: string | null | undefined }) =>
  html ? <HtmlView html={html} css={css} /> : <TYEmpty emptyImg="book" desc="暂无规则介绍" marginTop={400} />;
