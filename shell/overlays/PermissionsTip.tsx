import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { PERMISSIONNAME, PERMISSIONSTYPES } from './permissions';

/** Names the permission that the system is asking for, and why. */
export function PermissionsTip() {
  const [{ visible, type }, setPermission] = useState<Events['permissions:notice']>({ visible: false, type: '' });
  useEffect(() => msg.on('permissions:notice', setPermission), []);
  return (
    <Modal transparent visible={visible} animationType="fade">
      <View style={styles.cover}>
        <View style={styles.card}>
          <Text style={styles.title}>{`${type && (PERMISSIONNAME[type] ?? '')}权限申请说明`}</Text>
          <Text style={{ lineHeight: 22 }}>{type && PERMISSIONSTYPES[type]}</Text>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  cover: { flex: 1, backgroundColor: look.dim, paddingTop: 45, paddingHorizontal: 12 },
  card: { padding: 16, borderRadius: look.radius, backgroundColor: look.card },
  title: { fontSize: 16, fontWeight: '600', marginBottom: 8 },
});
