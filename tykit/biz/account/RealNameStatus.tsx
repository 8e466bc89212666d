import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { openRealName } from './realName';

/** The customer's enrolment state for split payments, drawn on the theme colour. */
export function RealNameStatus({ text }: { text: string }) {
  const color = theme.getThemeTextColor();
  return (
    <Tap label={`实名状态：${text}`} reach={12} onPress={openRealName} style={{ flexDirection: 'row', gap: 2 }}>
      <Text style={{ fontSize: 10, color }}>实名状态：{text}</Text>
      <Icon name="next" size={12} color={color} />
    </Tap>
  );
}
