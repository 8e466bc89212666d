import { useEffect } from 'react';
import { DeviceEventEmitter, Keyboard, StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { device } from '../../../platform/device';
import { speech } from '../../../platform/speech';
import { AccessibilityLabel } from '../../../tykit/constants';
import { withCamera } from '../../../tykit/device/withCamera';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text, TextInput } from '../../../tykit/Text';
import { kinds } from '../kinds';
import type { SearchStore } from '../store';

const { BACK, INPUT, SEARCH_BUTTON } = AccessibilityLabel.SEARCH;

/** The field, which is ready for typing. Each kind of search has one of its own. */
export const SearchHeader = Relax<SearchStore, { onSearch: () => void }>()(
  { kind: 'key', text: 'text', preKeywords: 'preKeywords', input: 'input', write: noop, saveInput: noop },
  ({ onSearch, relaxProps: { kind, text, preKeywords, input, write, saveInput } }) => {
    // Sent by the screens around a search when they lead back to it.
    useEffect(() => {
      const subscription = DeviceEventEmitter.addListener('EventType', () => input?.focus());
      return () => subscription.remove();
    }, [input]);

    const clear = () => {
      write('');
      input?.focus();
    };
    return (
      <View style={styles.bar}>
        <Tap label="返回" id={BACK} onPress={() => msg.emit('router: back')} style={styles.back}>
          <Icon name="back" size={24} />
        </Tap>
        <View style={styles.field}>
          <Icon name="search" size={16} color={look.soft} />
          <TextInput
            key={kind}
            ref={saveInput}
            testID={INPUT}
            accessibilityLabel="搜索"
            autoFocus
            maxLength={100}
            returnKeyType="search"
            placeholder={kinds[kind].placeholder ?? (preKeywords || '搜索商品')}
            value={text}
            onChangeText={write}
            onSubmitEditing={onSearch}
            style={styles.input}
          />
          {text ? (
            <Tap label="清空" onPress={clear} style={styles.key}>
              <Icon name="clear" size={16} color={look.soft} />
            </Tap>
          ) : (
            <OtherWays />
          )}
        </View>
        <Tap label="搜索" id={SEARCH_BUTTON} onPress={onSearch} style={styles.search}>
          <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>搜索</Text>
        </Tap>
      </View>
    );
  },
);

function speak(): void {
  Keyboard.dismiss();
  msg.emit('voice-input:visible', true);
}
const photograph = () => withCamera(() => msg.emit('router: goToNext', { routeName: 'CameraSearch' }));

/** Speaking or showing instead of typing. */
function OtherWays() {
  return (
    <>
      {speech.isAvailable && (
        <Tap label="语音搜索" onPress={speak} style={styles.key}>
          <Icon name="voice" size={18} color={look.soft} />
        </Tap>
      )}
      <Tap label="拍照搜索" onPress={photograph} style={styles.key}>
        <Icon name="camera" size={18} color={look.soft} />
      </Tap>
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingTop: device.statusBar + 4, paddingHorizontal: 4 },
  back: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  field: {
    flex: 1,
    height: 36,
    paddingLeft: 12,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.muted,
  },
  input: { flex: 1, minWidth: 0, height: 36, marginLeft: 6 },
  key: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  search: { height: 40, paddingHorizontal: 12, justifyContent: 'center' },
});
