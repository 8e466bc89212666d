import { noop, Relax } from '../../../core/state/store';
import { AccessibilityLabel } from '../../../tykit/constants';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import type { SearchStore } from '../store';
import { Words } from './Words';

/** What the customer searched for before. */
export const SearchHistory = Relax<SearchStore>()(
  { searchHistory: 'searchHistory', search: noop, clearHistory: noop },
  ({ relaxProps: { searchHistory, search, clearHistory } }) => (
    <Words title="搜索历史" words={searchHistory} id={AccessibilityLabel.SEARCH.HISTORY} onPress={search}>
      {searchHistory?.length ? (
        <Tap label="清空搜索历史" reach={12} onPress={() => void clearHistory()}>
          <Icon name="delete" size={18} color={look.soft} />
        </Tap>
      ) : null}
    </Words>
  ),
);
