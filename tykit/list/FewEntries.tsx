import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { BottomBar } from '../buttons/BottomBar';
import { KitButton } from '../buttons/KitButton';
import { Icon } from '../Icon';
import { look } from '../look';
import { Confirm } from '../modal/alerts';
import { usePull } from '../page/usePull';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { SwipeRow } from './SwipeRow';

interface FewEntriesProps<Entry> {
  entries: readonly Entry[];
  idOf: (entry: Entry) => string;
  /** The entry's name for screen readers. */
  nameOf: (entry: Entry) => string;
  draw: (entry: Entry) => ReactNode;
  onEdit: (entry: Entry) => void;
  /** The question asked before an entry is deleted. */
  question: string;
  remove: (entry: Entry) => Promise<ApiResponse>;
  /** Loads the entries again. */
  renew: () => Promise<ApiResponse>;
  /** Tells how many entries are allowed. */
  limit: string;
  add?: { text: string; onPress: () => void };
  /** Shown when there are no entries. */
  empty: ReactNode;
}

/** A short list of the customer's own entries. He can edit each one, and delete it after swiping it aside. */
export function FewEntries<Entry>({ entries, renew, limit, add, empty, ...about }: FewEntriesProps<Entry>) {
  const pull = usePull(renew);
  const { idOf, nameOf, draw, onEdit, question, remove } = about;
  const drop = async (entry: Entry) => {
    const answer = await remove(entry);
    if (!succeeded(answer)) return tipFailure(answer);
    tip('删除成功');
    await renew();
  };
  const askToDrop = (entry: Entry) =>
    Confirm({ text: question, okText: '确定', okFn: () => drop(entry), cancelText: '取消' });
  return (
    <>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.list} refreshControl={pull}>
        {!entries.length && empty}
        {entries.map((entry) => (
          <View key={idOf(entry)} style={styles.entry}>
            <SwipeRow keys={[{ text: '删除', color: theme.getThemeColor(), onPress: () => askToDrop(entry) }]}>
              <View style={styles.card}>
                <View style={styles.about}>{draw(entry)}</View>
                <Tap label={`编辑${nameOf(entry)}`} onPress={() => onEdit(entry)} style={styles.edit}>
                  <Icon name="edit" size={18} color={look.soft} />
                </Tap>
              </View>
            </SwipeRow>
          </View>
        ))}
      </ScrollView>
      <BottomBar>
        <Text style={styles.limit}>{limit}</Text>
        {add && (
          <KitButton size="long" icon="add" onPress={add.onPress}>
            {add.text}
          </KitButton>
        )}
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({
  list: { padding: look.edge, gap: look.gap },
  entry: { borderRadius: look.radius, overflow: 'hidden' },
  card: { flexDirection: 'row', backgroundColor: look.card },
  about: { flex: 1, padding: look.edge, gap: 6 },
  edit: { width: 48, alignItems: 'center', justifyContent: 'center' },
  limit: { marginBottom: 8, fontSize: 12, color: look.soft, textAlign: 'center' },
});
