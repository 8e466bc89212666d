import { StatusBar } from 'react-native';
import { hooks } from '~/core/hooks';
import { msg } from '~/core/msg';
import { AccessibilityLabel } from '~/tykit/constants';
import { SearchEntry } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import { SearchBar } from '~/tykit/page/SearchBar';
import { useIsTab } from '~/tykit/page/useIsTab';

const search = () => msg.emit('router: goToNext', { routeName: 'Search', ...hooks.o2oGoNextParam() });

export function CategoryHeader({ hasBack }: { hasBack: boolean }) {
  // The app's built-in tab bar has this screen as a tab. A tab bar that the server configures may leave it out.
  const isTab = useIsTab();
  return (
    <SearchBar hasBack={hasBack && !isTab} style={{ backgroundColor: look.card }}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <SearchEntry placeholder="搜索商品" id={AccessibilityLabel.CATE.SEARCH} onPress={search} />
    </SearchBar>
  );
}
