import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface ChipProps {
  text: string;
  isChosen: boolean;
  /** Looks disabled. A press still runs `onPress`, which may say why. */
  isPale?: boolean;
  onPress?: () => void;
}

/** One of several choices side by side. */
export function Chip({ text, isChosen, isPale, onPress }: ChipProps) {
  const color = theme.getThemeColor();
  const chosen = { borderColor: color, backgroundColor: `${color}14` };
  return (
    <Tap
      label={text}
      role="radio"
      checked={isChosen}
      disabled={!onPress}
      reach={6}
      onPress={onPress}
      style={[styles.chip, isPale ? styles.pale : isChosen && chosen]}
    >
      <Text style={{ fontSize: 12, color: isPale ? look.pale : isChosen ? color : look.ink }}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 30,
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: look.hairline,
    backgroundColor: look.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pale: { borderColor: look.muted, backgroundColor: look.muted },
});
