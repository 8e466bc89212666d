/** Spec values, or values with what each makes of the price. */
export type Values = string[] | Record<string, number>;

/** A family of goods, which is a category of the third level. Each of its kinds is made by every brand of the department. */
export interface Family {
  name: string;
  /** The goods' picture, then further ones for the gallery. */
  pictures?: string;
  /** Names and prices in yuan. A name may begin with a picture of its own. */
  kinds: Record<string, number>;
  /** What the brands say about them, added to the name. */
  notes: [string, string, string, string];
  specs?: Record<string, Values>;
  unit?: string;
  /** Sold by the batch, cheaper by the count. */
  wholesale?: true;
  /** Not delivered to far provinces. */
  fresh?: true;
}

export interface Brand {
  name: string;
  /** Of the name's pinyin; "#" when it has none. */
  letter: string;
  /** Empty when the brand has no logo. */
  logo: string;
  from: string;
  nickName?: string;
}

/** A category of the first level with its brands. */
export interface Department {
  name: string;
  brands: [Brand, Brand, Brand, Brand];
  /** A property that its goods can be filtered by. */
  property: { name: string; values: [string, string, string, string] };
  /** Categories of the second level. */
  aisles: Record<string, Family[]>;
}

export const brand = (name: string, letter: string, logo: string, from: string, nickName?: string): Brand => ({
  name,
  letter,
  logo,
  from,
  nickName,
});
