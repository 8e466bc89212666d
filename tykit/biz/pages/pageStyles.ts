/** A script that adds a style to a page. On phones only: browsers allow no scripts in pages of another host. */
const styled = (css: string) => `(function () {
  var rule = document.createElement('style');
  rule.textContent = ${JSON.stringify(css)};
  document.head.appendChild(rule);
})();`;

/** The page has its own header, which would appear below the screen's. */
export const HIDE_HEADER = styled('#m_common_header { display: none !important }');

/** Partners' pages are made for a window without a header, so their height has to be corrected. */
const LAST_LAYER = `#m_common_content #hello > div > div ${'> .react-view '.repeat(5)}`.trim();
export const FULL_HEIGHT = styled(`#m_common_content { height: 100% !important }
${LAST_LAYER}:last-child { height: 100% !important; max-height: 100% !important }`);

/** Lets the user select and type text in the page's fields. */
export const TYPEABLE = styled(
  'input, textarea { -webkit-user-select: text !important; -webkit-touch-callout: default !important }',
);
