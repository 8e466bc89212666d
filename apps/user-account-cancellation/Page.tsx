import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Submit } from '~/tykit/buttons/Submit';
import type { ClickAction } from '~/tykit/buttons/useClickGuard';
import { FormScroll } from '~/tykit/form/FormScroll';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface PageProps {
  /** The last step, without a back button. */
  isLast?: boolean;
  children: ReactNode;
}

/** One step of closing an account. */
export const Page = ({ isLast, children }: PageProps) => (
  <View style={{ flex: 1, backgroundColor: look.card }}>
    <Header title="注销账号" renderLeft={isLast ? () => null : undefined} />
    <FormScroll contentContainerStyle={styles.page}>{children}</FormScroll>
  </View>
);

export const Heading = ({ children }: { children: string }) => <Text style={styles.heading}>{children}</Text>;
export const Line = ({ children }: { children: string }) => <Text style={styles.line}>{children}</Text>;

export const Button = ({ text, onPress }: { text: string; onPress: ClickAction }) => (
  <Submit text={text} isLinear aotuFixed boxStyle={styles.button} btnTextStyle={{ fontSize: 16 }} onClick={onPress} />
);

export const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Tap label={text} role="link" reach={10} onPress={onPress} style={{ alignSelf: 'center' }}>
    <Text style={{ color: theme.getThemeColor() }}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: 24, paddingVertical: 32, gap: look.edge },
  heading: { fontSize: 16, fontWeight: '600', textAlign: 'center' },
  line: { lineHeight: 20, color: look.soft },
  button: { height: 44, marginTop: look.edge, borderRadius: 22 },
});
