import { Icon } from '~/tykit/Icon';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';

interface TopicPageHeaderProps {
  /** The title that the page has sent; empty until then. */
  title: string;
  /** Whether there is a back button. Tabs have none. */
  isShowLeft: boolean;
  /** Opens the floating menu; absent if the page has none. */
  openMenu?: () => void;
}

export const TopicPageHeader = ({ title, isShowLeft, openMenu }: TopicPageHeaderProps) => (
  <Header
    title={title || '专题页'}
    renderLeft={isShowLeft ? undefined : () => null}
    renderRight={
      openMenu &&
      (() => (
        <Tap label="更多" reach={10} onPress={openMenu} style={{ paddingHorizontal: 16 }}>
          <Icon name="more" size={20} />
        </Tap>
      ))
    }
  />
);
