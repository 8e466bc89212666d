import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { createContext, type Ref, type RefObject, useContext, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

/** How many rows the list has by now. */
const Count = createContext<RefObject<number>>({ current: 0 });

/** A row's place. One past the end of a list that has become shorter may still tell its size, at which FlashList fails. */
function Cell({ index, onLayout, ...props }: ViewProps & { index: number }) {
  const count = useContext(Count);
  return <View {...props} onLayout={(event) => index < count.current && onLayout?.(event)} />;
}

/** A FlashList that may become shorter at any moment. */
export function SteadyList<Row>({ data, ...props }: FlashListProps<Row> & { ref?: Ref<FlashListRef<Row>> }) {
  const count = useRef(0);
  count.current = data?.length ?? 0;
  return (
    <Count.Provider value={count}>
      <FlashList {...props} data={data} CellRendererComponent={Cell} />
    </Count.Provider>
  );
}
