import { cloneElement, type ReactElement, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { PickerSheet } from '~/tykit/pickers/PickerSheet';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type RegionNode, regionTree } from './regionTree';

interface AreaPickerProps {
  data?: readonly RegionNode[];
  title?: string;
  /** The codes of the chosen province, city and district. */
  value?: readonly string[];
  onChange?: (value: string[]) => void;
  /** Formats the chosen names. */
  format?: (labels: string[]) => string;
  /** The control that opens the sheet and shows the chosen names, for instance a `FormSelect`. */
  children: ReactElement<{ onPress?: () => void; selected?: { value?: string | null } | null }>;
}

/** The nodes for the given codes. An unknown code is replaced by the first node. */
function follow(data: readonly RegionNode[], value: readonly string[]): RegionNode[] {
  const [code, ...rest] = value;
  const node = data.find((one) => one.value === code) ?? data[0];
  return node ? [node, ...follow(node.children ?? [], rest)] : [];
}

/** A sheet for choosing province, city and district in three columns. */
export function AreaPicker({
  data = regionTree(),
  title = '选择地区',
  value = [],
  onChange = noop,
  format = (labels) => labels.join('/'),
  children,
}: AreaPickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [codes, setCodes] = useState(value);
  const open = () => {
    setCodes(value);
    setIsOpen(true);
  };
  const close = () => setIsOpen(false);
  const chosen = follow(data, codes);
  const labels = value.length ? follow(data, value).map(({ label }) => label) : [];
  const confirm = () => {
    close();
    onChange(chosen.map((node) => node.value));
  };
  const columns = chosen.map((_node, level) => (level ? (chosen[level - 1]?.children ?? []) : data));
  return (
    <>
      {cloneElement(children, { onPress: open, selected: { value: format(labels) } })}
      <PickerSheet visible={isOpen} title={title} onCancel={close} onConfirm={confirm}>
        <View style={styles.columns}>
          {columns.map((nodes, level) => (
            <Column
              key={chosen[level - 1]?.value ?? ''}
              nodes={nodes}
              chosen={chosen[level]}
              onChoose={(code) => setCodes([...chosen.slice(0, level).map((node) => node.value), code])}
            />
          ))}
        </View>
      </PickerSheet>
    </>
  );
}

interface ColumnProps {
  nodes: readonly RegionNode[];
  chosen?: RegionNode;
  onChoose: (code: string) => void;
}

/** Scrolls to the chosen region when it opens. */
function Column({ nodes, chosen, onChoose }: ColumnProps) {
  const scroller = useRef<ScrollView>(null);
  const show = () => {
    const at = chosen ? nodes.indexOf(chosen) : 0;
    scroller.current?.scrollTo({ y: Math.max(0, at - 2) * OPTION_HEIGHT, animated: false });
  };
  return (
    <ScrollView ref={scroller} onContentSizeChange={show} showsVerticalScrollIndicator={false} style={{ flex: 1 }}>
      {nodes.map((node) => (
        <Tap
          key={node.value}
          label={node.label}
          role="radio"
          checked={node === chosen}
          onPress={() => onChoose(node.value)}
          style={styles.option}
        >
          <Text numberOfLines={2} style={node === chosen && { color: theme.getThemeColor() }}>
            {node.label}
          </Text>
        </Tap>
      ))}
    </ScrollView>
  );
}

const OPTION_HEIGHT = 44;

const styles = StyleSheet.create({
  columns: { height: 320, flexDirection: 'row', paddingHorizontal: 8 },
  option: { height: OPTION_HEIGHT, paddingHorizontal: 8, justifyContent: 'center' },
});
