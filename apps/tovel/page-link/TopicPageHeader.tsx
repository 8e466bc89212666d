import { Icon } from '~/tykit/Icon';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';

interface TopicPageHeaderProps {
  /** What the page calls itself, once it has said so. */
  title: string;
  /** A tab has nowhere to go back to. */
  isShowLeft: boolean;
  /** Opens the floating menu; absent where there is none. */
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
