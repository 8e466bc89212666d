/** A phone runs only one instance of the app. */
export function onStoredElsewhere(_key: string, _take: (value: string | null) => void): () => void {
  return () => undefined;
}

export const storedNow = (_key: string): string | null => null;

export const startOver = (): void => undefined;
