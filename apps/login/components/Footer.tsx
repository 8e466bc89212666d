import { StyleSheet, View } from 'react-native';
import { config } from '~/core/config';
import { device } from '~/platform/device';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

const lines = [config.APP_NAME, config.ICP_LICENCE, config.COPYRIGHT];

/** The app's name and its legal notes. */
export const Footer = () => (
  <View style={styles.footer}>
    {lines.map((line) => (
      <Text key={line} style={styles.line}>
        {line}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  footer: {
    height: 120,
    paddingBottom: device.insets.bottom + look.edge,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
  },
  line: { fontSize: 12, color: look.soft },
});
