import { Keyboard } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { speech } from '~/platform/speech';
import { PhotoSearchKey } from '~/tykit/biz/search/PhotoSearchKey';
import { AccessibilityLabel } from '~/tykit/constants';
import { FieldKey, SearchField } from '~/tykit/form/SearchField';
import { SearchBar } from '~/tykit/page/SearchBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { kinds } from '../kinds';
import type { SearchStore } from '../store';

const { BACK, INPUT, SEARCH_BUTTON } = AccessibilityLabel.SEARCH;

function speak(): void {
  Keyboard.dismiss();
  msg.emit('voice-input:visible', true);
}

/** The search field, focused at once. Each kind of search gets a field of its own. */
export const SearchHeader = Relax<SearchStore, { onSearch: () => void }>()(
  ['text', 'preKeywords', 'write', 'saveInput', { kind: 'key' }],
  ({ onSearch, relaxProps: { kind, text, preKeywords, write, saveInput } }) => {
    return (
      <SearchBar hasBack backId={BACK}>
        <SearchField
          key={kind}
          autoFocus
          saveInput={saveInput}
          testID={INPUT}
          accessibilityLabel="搜索"
          placeholder={kinds[kind].placeholder ?? (preKeywords || '搜索商品')}
          value={text}
          onChangeText={write}
          onSearch={onSearch}
        >
          {speech.isAvailable && <FieldKey label="语音搜索" icon="voice" onPress={speak} />}
          <PhotoSearchKey />
        </SearchField>
        <Tap
          label="搜索"
          id={SEARCH_BUTTON}
          onPress={onSearch}
          style={{ height: 40, marginRight: -12, paddingHorizontal: 12, justifyContent: 'center' }}
        >
          <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>搜索</Text>
        </Tap>
      </SearchBar>
    );
  },
);
