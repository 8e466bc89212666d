import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Words } from './Words';

interface HistoryWordsProps {
  /** Undefined until they are loaded, null if that failed. */
  words?: readonly string[] | null;
  onPress: (word: string) => void;
  onClear: () => void;
}

/** The customer's earlier searches. */
export const HistoryWords = ({ words, onPress, onClear }: HistoryWordsProps) => (
  <Words title="搜索历史" words={words} id={AccessibilityLabel.SEARCH.HISTORY} onPress={onPress}>
    {words?.length ? (
      <Tap label="清空搜索历史" reach={12} onPress={onClear}>
        <Icon name="delete" size={18} color={look.soft} />
      </Tap>
    ) : null}
  </Words>
);
