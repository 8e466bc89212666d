import { Relax } from '~/core/state/store';
import { parseJson } from '~/core/util/text';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { Words } from '~/tykit/biz/search/Words';
import { AccessibilityLabel } from '~/tykit/constants';
import type { SearchStore } from '../store';

/** A landing page is written as JSON with single quotes. One that can't be read opens nothing. */
const openPage = (page: string) => void link(parseJson<LinkRecord>(page.replaceAll("'", '"'))).catch(() => undefined);

/** What many customers search for. Some of the words have a page of their own. */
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
