import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { createContext, type Ref, type RefObject, useContext, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

/** The present number of rows. */
const Count = createContext<RefObject<number>>({ current: 0 });

/** The container of a row. A row past the end of a shortened list may still report its size: FlashList would throw. */
function Cell({ index, onLayout, ...props }: ViewProps & { index: number }) {
  const count = useContext(Count);
  return <View {...props} onLayout={(event) => index < count.current && onLayout?.(event)} />;
}

/** A FlashList that may become shorter at any time. */
export function SteadyList<Row>({ data, ...props }: FlashListProps<Row> & { ref?: Ref<FlashListRef<Row>> }) {
  const count = useRef(0);
  count.current = data?.length ?? 0;
  return (
    <Count.Provider value={count}>
      <FlashList {...props} data={data} CellRendererComponent={Cell} />
    </Count.Provider>
  );
}
