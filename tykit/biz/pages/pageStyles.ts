/** A script that lays a style over a page. A browser lets nobody into a page of another host: there it stays as it is. */
const styled = (css: string) => `(function () {
  var rule = document.createElement('style');
  rule.textContent = ${JSON.stringify(css)};
  document.head.appendChild(rule);
})();`;

/** The page has a header of its own, under the screen's. */
export const HIDE_HEADER = styled('#m_common_header { display: none !important }');

/** Partners' pages are made for a window that begins under no header. */
const LAST_LAYER = `#m_common_content #hello > div > div ${'> .react-view '.repeat(5)}`.trim();
export const FULL_HEIGHT = styled(`#m_common_content { height: 100% !important }
${LAST_LAYER}:last-child { height: 100% !important; max-height: 100% !important }`);

/** Its fields can be typed into. */
export const TYPEABLE = styled(
  'input, textarea { -webkit-user-select: text !important; -webkit-touch-callout: default !important }',
);
