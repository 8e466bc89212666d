import { useState } from 'react';

type Load = () => Promise<void>;

export type ListLoads = ReturnType<typeof useListLoads>;

/** Lets the owner of a list load it again: `<TyListView toRefresh={list.toRefresh} …>`, then `list.renew()`. */
export function useListLoads() {
  const [list] = useState(() => {
    let loads: { reload: Load; renew: Load } | undefined;
    return {
      /** Loads again from the first page on. */
      reload: async () => loads?.reload(),
      /** Renews all rows on show. */
      renew: async () => loads?.renew(),
      toRefresh: (reload: Load, renew: Load): void => {
        loads = { reload, renew };
      },
    };
  });
  return list;
}
