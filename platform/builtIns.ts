// Array methods that phones' engines and browsers of 2022 lack. This file must be imported before all others.
const methods = {
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  toSpliced(this: unknown[], ...change: [start: number, deleteCount: number, ...items: unknown[]]) {
    const changed = [...this];
    changed.splice(...change);
    return changed;
  },
};

for (const [name, value] of Object.entries(methods)) {
  if (name in Array.prototype) continue;
  Object.defineProperty(Array.prototype, name, { value, writable: true, configurable: true });
}

export {};
