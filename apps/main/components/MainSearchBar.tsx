import { StyleSheet } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { PhotoSearchKey } from '~/tykit/biz/search/PhotoSearchKey';
import { TYkit } from '~/tykit/biz/TYkit';
import { AccessibilityLabel } from '~/tykit/constants';
import { SearchEntry } from '~/tykit/form/SearchField';
import { Icon } from '~/tykit/Icon';
import { CountBadge } from '~/tykit/labels/CountBadge';
import { SearchBar } from '~/tykit/page/SearchBar';
import { Tap } from '~/tykit/Tap';
import type { MainStore } from '../store';

/** The search field, with the search by picture and the unread messages. */
export const MainSearchBar = Relax<MainStore>()(
  ['noticeNum', 'preferentialNum', 'preKeywords'],
  ({ relaxProps: { noticeNum, preferentialNum, preKeywords } }) => (
    <SearchBar style={{ backgroundColor: theme.getThemeColor() }}>
      <SearchEntry
        placeholder={preKeywords || '搜索商品'}
        id={AccessibilityLabel.MAIN.SEARCH}
        onPress={() => msg.emit('router: goToNext', { routeName: 'Search' })}
        style={{ backgroundColor: 'rgba(255, 255, 255, 0.92)' }}
      >
        <PhotoSearchKey />
      </SearchEntry>
      <Tap label="消息" onPress={() => TYkit.dealNotLogin('PushCenter')} style={styles.messages}>
        <Icon name="mail" size={24} color={theme.getThemeTextColor()} />
        <CountBadge count={noticeNum + preferentialNum} style={{ top: 2, right: -6 }} />
      </Tap>
    </SearchBar>
  ),
);

const styles = StyleSheet.create({
  messages: { width: 40, height: 40, marginLeft: 4, alignItems: 'flex-end', justifyContent: 'center' },
});
