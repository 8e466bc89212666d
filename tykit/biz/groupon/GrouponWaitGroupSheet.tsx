import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { Icon } from '~/tykit/Icon';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Sheet } from '~/tykit/modal/Sheet';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { GrouponOpenGroupItem } from './GrouponOpenGroupItem';

interface GrouponWaitGroupSheetProps {
  grouponActivityId?: string;
  action?: string;
  onJoin: Parameters<typeof GrouponOpenGroupItem>[0]['onJoin'];
  onClose: () => void;
}

/** All groups of an offer that still need members. Owners mount it only while it is open. */
export function GrouponWaitGroupSheet({ grouponActivityId, action, onJoin, onClose }: GrouponWaitGroupSheetProps) {
  const list = useListLoads();
  return (
    <Modal transparent onRequestClose={onClose}>
      <Sheet visible title="等待成团" onDismiss={onClose} style={styles.sheet}>
        <View style={styles.head}>
          <Text style={{ fontSize: 16, fontWeight: '500' }}>等待成团</Text>
          <Tap label="关闭" onPress={onClose} style={styles.close}>
            <Icon name="close" size={18} color={look.soft} />
          </Tap>
        </View>
        <TyListView
          getServerTime
          isWishRefresh
          url="/groupon/instance/page"
          params={{ grouponActivityId }}
          dataPropsName="context.grouponInstanceVOS.content"
          keyProps="grouponNo"
          loadingStyle={{ flex: 1 }}
          toRefresh={list.toRefresh}
          renderEmpty={() => <TYEmpty emptyImg="friends" desc="暂无等待成团的拼团" style={{ height: 300 }} />}
          renderRow={(group) => (
            <View style={{ paddingHorizontal: look.edge }}>
              <GrouponOpenGroupItem group={group} action={action} onJoin={onJoin} onEnd={list.renew} />
            </View>
          )}
        />
      </Sheet>
    </Modal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 480 + device.insets.bottom },
  head: { height: 48, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
