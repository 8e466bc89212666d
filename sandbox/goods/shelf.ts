/** Values of a spec, or values with the factor by which each changes the price. */
export type Values = string[] | Record<string, number>;

/** A family of goods: a category of the third level. Every brand of the department makes each of its kinds. */
export interface Family {
  name: string;
  /** Emoji for the goods' picture, then for further ones in the gallery. */
  pictures?: string;
  /** Prices in yuan by name. A name may begin with an emoji of its own. */
  kinds: Record<string, number>;
  /** Four additions to the name, one for each brand. */
  notes: [string, string, string, string];
  specs?: Record<string, Values>;
  unit?: string;
  /** Sold by the batch: cheaper for larger numbers. */
  wholesale?: true;
  /** Not delivered to far provinces. */
  fresh?: true;
}

export interface Brand {
  name: string;
  /** The first letter of the name's pinyin; "#" if there is none. */
  letter: string;
  /** Empty if the brand has no logo. */
  logo: string;
  from: string;
  nickName?: string;
}

/** A category of the first level with its brands. */
export interface Department {
  name: string;
  brands: [Brand, Brand, Brand, Brand];
  /** A property by which its goods can be filtered. */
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
