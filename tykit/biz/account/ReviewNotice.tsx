import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface ReviewNoticeProps {
  icon: IconName;
  title: string;
  lines: readonly ReactNode[];
}

/** A notice about the state of an account's review. */
export const ReviewNotice = ({ icon, title, lines }: ReviewNoticeProps) => (
  <View style={styles.notice}>
    <View style={[styles.icon, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
      <Icon name={icon} size={32} color={theme.getThemeColor()} />
    </View>
    <Text style={styles.title}>{title}</Text>
    {lines.map((line, at) => (
      <Text key={at} style={styles.line}>
        {line}
      </Text>
    ))}
  </View>
);

/** Confirms that the information was submitted, and counts the seconds until the login opens. */
export const SubmittedNotice = ({ minutes }: { minutes: number }) => (
  <ReviewNotice
    icon="checked"
    title="账户信息提交成功！"
    lines={['您的账户信息已经提交审核', '请耐心等待', `${minutes}s后自动跳转到登录页面`]}
  />
);

const styles = StyleSheet.create({
  notice: { padding: 24, alignItems: 'center', gap: 6, backgroundColor: look.card },
  icon: {
    width: 64,
    height: 64,
    marginBottom: look.gap,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 16, fontWeight: '600', textAlign: 'center' },
  line: { color: look.soft, textAlign: 'center' },
});
