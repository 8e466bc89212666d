import { Relax } from '~/core/state/store';
import { parseJson } from '~/core/util/text';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { Words } from '~/tykit/biz/search/Words';
import { AccessibilityLabel } from '~/tykit/constants';
import type { SearchStore } from '../store';

/** Opens a landing page, which comes as JSON with single quotes. An unreadable one is ignored. */
const openPage = (page: string) => void link(parseJson<LinkRecord>(page.replaceAll("'", '"'))).catch(() => undefined);

/** Popular search words. Some of them open a landing page instead of a search. */
export const HotWords = Relax<SearchStore>()(['hotHistory', 'search'], ({ relaxProps: { hotHistory, search } }) => (
  <Words
    title="热门搜索"
    words={hotHistory === null ? null : hotHistory?.map(({ popularSearchKeyword }) => popularSearchKeyword)}
    id={AccessibilityLabel.SEARCH.HOT}
    onPress={(word, at) => {
      const page = hotHistory?.[at]?.relatedLandingPage;
      if (page) openPage(page);
      else search(word);
    }}
  />
));
