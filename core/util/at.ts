type Leaf = string | number | boolean | null | undefined | ((...args: never[]) => unknown);
/** Dotted paths into a page's state, three levels deep; "stores.2.name" reaches into a list. */
export type Path<T, Depth extends 0[] = [0, 0, 0]> = Depth extends [0, ...infer Rest extends 0[]]
  ? NonNullable<T> extends Leaf
    ? never
    : NonNullable<T> extends readonly (infer Item)[]
      ? `${number}` | `${number}.${Path<Item, Rest>}`
      : {
          [K in keyof NonNullable<T> & string]: K | `${K}.${Path<NonNullable<T>[K], Rest>}`;
        }[keyof NonNullable<T> & string]
  : never;
type Step<T, K extends string> =
  NonNullable<T> extends readonly (infer Item)[] ? Item : K extends keyof NonNullable<T> ? NonNullable<T>[K] : never;
/** The type of the value at a path. */
export type At<T, P extends string> = P extends `${infer K}.${infer Rest}` ? At<Step<T, K>, Rest> : Step<T, P>;
