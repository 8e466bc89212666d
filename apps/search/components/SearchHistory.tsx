import { Relax } from '~/core/state/store';
import { HistoryWords } from '~/tykit/biz/search/HistoryWords';
import type { SearchStore } from '../store';

export const SearchHistory = Relax<SearchStore>()(
  ['searchHistory', 'search', 'clearHistory'],
  ({ relaxProps: { searchHistory, search, clearHistory } }) => (
    <HistoryWords words={searchHistory} onPress={search} onClear={() => void clearHistory()} />
  ),
);
