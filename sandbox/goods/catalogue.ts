import { cents } from '../amounts';
import { picture, refuse } from '../mall';
import { food } from './food';
import { home } from './home';
import { type Known, known } from './known';
import { life } from './life';
import type { Brand as BrandPlan, Department, Family, Values } from './shelf';
import { closed, flagship, outside, own, partner, type Shop } from './shops';
import { type Piece, showcase } from './showcase';
import { type Traits, traitsOf } from './traits';
import { wear } from './wear';

export interface Brand extends BrandPlan {
  brandId: number;
}
export interface Category {
  cateId: number;
  cateName: string;
  parent?: Category;
  children: Category[];
  /** Properties that describe goods of this category. */
  properties: Property[];
}
export interface Property {
  propId: number;
  propName: string;
  details: { detailId: number; detailName: string }[];
}
export interface Spec {
  specId: number;
  specName: string;
  values: { specDetailId: number; detailName: string }[];
}
export interface Goods {
  goodsId: string;
  name: string;
  subtitle: string;
  brand: Brand;
  /** A category of the third level. */
  category: Category;
  shop: Shop;
  pictures: string[];
  specs: Spec[];
  skus: Sku[];
  unit: string;
  traits: Traits;
  /** One detail for each property of its category. */
  propDetailIds: number[];
  sales: number;
  evaluations: number;
  liked: number;
  followers: number;
  /** The larger, the newer. */
  novelty: number;
}
export interface Sku {
  goodsInfoId: string;
  goods: Goods;
  specText: string;
  specDetailIds: number[];
  /** In yuan, before any special price. */
  price: number;
  linePrice?: number;
  /** Pieces in stock when the mall opens. */
  stock: number;
}

export const departments: Department[] = [...food, ...wear, ...home, ...life];

/** A pseudo-random number below `size`. Equal inputs always give equal results. */
function spread(number: number, size: number): number {
  const mixed = Math.imul(number ^ (number >>> 15), 2246822519);
  const again = Math.imul(mixed ^ (mixed >>> 13), 3266489917);
  return ((again ^ (again >>> 16)) >>> 0) % size;
}

/** Rounds to a typical shop price: 39.9, 129, 1299. */
function shopPrice(price: number): number {
  if (price < 100) return Math.max(1, Math.round(price)) - 0.1;
  return price < 1000 ? Math.round(price / 10) * 10 - 1 : Math.round(price / 100) * 100 - 1;
}

/** Splits "🍎 红富士苹果" into the emoji for its picture and the name. */
export function named(text: string): { emoji?: string; name: string } {
  const [first = '', ...rest] = text.split(' ');
  return /^\p{Extended_Pictographic}/u.test(first) ? { emoji: first, name: rest.join(' ') } : { name: text };
}

interface Plan {
  goodsId: string;
  name: string;
  emoji?: string;
  family: Family;
  brand: Brand;
  category: Category;
  shop: Shop;
  price: number;
  linePrice?: number;
  specs?: Record<string, Values>;
  unit?: string;
  traits: Traits;
}

function makeSpecs(goodsId: string, specs: Record<string, Values>) {
  return Object.entries(specs).map(([specName, values], at) => {
    const specId = Number(goodsId) * 10 + at;
    const names = Array.isArray(values) ? values : Object.keys(values);
    return {
      specId,
      specName,
      values: names.map((detailName, place) => ({ specDetailId: specId * 100 + place, detailName })),
      factor: (detailName: string) => (Array.isArray(values) ? 1 : (values[detailName] ?? 1)),
    };
  });
}

function makeGoods(plan: Plan): Goods {
  const { goodsId, family, category, traits } = plan;
  const number = Number(goodsId);
  const specs = makeSpecs(goodsId, plan.specs ?? {});
  const evaluations = Math.floor(10 ** (1 + spread(number, 290) / 100));
  const goods: Goods = {
    goodsId,
    name: plan.name,
    subtitle: `${plan.brand.name} · ${plan.brand.from}发货`,
    brand: plan.brand,
    category,
    shop: plan.shop,
    pictures: [...new Set([plan.emoji, ...(family.pictures ?? '').split(' ')])].flatMap((emoji) =>
      emoji ? [picture(emoji)] : [],
    ),
    specs: specs.map(({ factor, ...spec }) => spec),
    skus: [],
    unit: plan.unit ?? family.unit ?? '件',
    traits,
    propDetailIds: category.properties.flatMap(
      ({ details }) => details[spread(number, details.length)]?.detailId ?? [],
    ),
    sales: evaluations * (3 + spread(number, 7)),
    evaluations,
    liked: Math.floor((evaluations * (92 + spread(number, 9))) / 100),
    followers: Math.floor(evaluations / (2 + spread(number, 5))),
    novelty: spread(number, 100_000),
  };
  let mixes: { specDetailIds: number[]; names: string[]; factor: number }[] = [
    { specDetailIds: [], names: [], factor: 1 },
  ];
  for (const spec of specs)
    mixes = mixes.flatMap((mix) =>
      spec.values.map(({ specDetailId, detailName }) => ({
        specDetailIds: [...mix.specDetailIds, specDetailId],
        names: [...mix.names, detailName],
        factor: mix.factor * spec.factor(detailName),
      })),
    );
  goods.skus = mixes.map(({ specDetailIds, names, factor }, at) => {
    // Lists show the first SKU, so it only sells out when all of the goods are sold out.
    const left = at > 0 && spread(number + at, 19) === 0 ? 0 : 20 + spread(number * 31 + at, 480);
    return {
      goodsInfoId: `${goodsId}${String(at + 1).padStart(3, '0')}`,
      goods,
      specText: names.join(' '),
      specDetailIds,
      price: factor === 1 ? plan.price : cents(shopPrice(plan.price * factor)),
      linePrice: plan.linePrice && (factor === 1 ? plan.linePrice : cents(shopPrice(plan.linePrice * factor))),
      stock: traits.soldOut ? 0 : left,
    };
  });
  return goods;
}

/** A family of goods in its category, with the brands that make it and the shop that sells it. */
interface Shelf {
  family: Family;
  category: Category;
  brands: Brand[];
  shop: Shop;
}

function makeShelves() {
  const categories: Category[] = [];
  const brands: Brand[] = [];
  const shelves: Shelf[] = [];
  const category = (cateId: number, cateName: string, parent?: Category, properties: Property[] = []): Category => {
    const made = { cateId, cateName, parent, children: [], properties };
    (parent?.children ?? categories).push(made);
    return made;
  };
  const property = (propId: number, propName: string, names: string[]): Property => ({
    propId,
    propName,
    details: names.map((detailName, at) => ({ detailId: propId * 10 + at + 1, detailName })),
  });

  departments.forEach((department, place) => {
    const first = category(place + 1, department.name);
    const properties = [
      property((place + 1) * 10 + 1, department.property.name, department.property.values),
      property((place + 1) * 10 + 2, '发货时效', ['24小时内', '48小时内', '72小时内']),
    ];
    const ownBrands = department.brands.map((plan, at) => ({ ...plan, brandId: (place + 1) * 10 + at }));
    brands.push(...ownBrands);
    const shop = flagship(place + 1, department.brands[0].name, department.brands[0].logo);
    Object.entries(department.aisles).forEach(([aisle, list], at) => {
      const second = category(first.cateId * 100 + at + 1, aisle, first);
      list.forEach((family, spot) => {
        const third = category(second.cateId * 100 + spot + 1, family.name, second, properties);
        shelves.push({ family, category: third, brands: ownBrands, shop });
      });
    });
  });
  return { categories, brands, shelves };
}

/** Makes goods for each kind of each family, by each brand of its department. */
function fillShelves(shelves: Shelf[]): Goods[] {
  const goods: Goods[] = [];
  const sellers = (shop: Shop, number: number): Shop[] => [shop, own, shop, number % 3 ? outside : partner];
  let number = 1000;
  for (const { family, category, brands, shop } of shelves) {
    Object.entries(family.kinds).forEach(([text, price], kind) => {
      const { emoji, name } = named(text);
      brands.forEach((brand, at) => {
        number += 1;
        const batch = family.wholesale && at % 2 === 1;
        const usual = cents(shopPrice(price * ([1, 0.9, 1.15, 1.3][at] ?? 1)));
        goods.push(
          makeGoods({
            goodsId: String(number),
            name: `${brand.name} ${name} ${family.notes[(kind + at) % 4]}`,
            emoji,
            family,
            brand,
            category,
            shop: sellers(shop, number)[at] ?? own,
            price: usual,
            linePrice: number % 5 < 3 ? cents(shopPrice(usual * 1.3)) : undefined,
            specs: family.specs,
            traits: {
              ...(family.fresh && { fresh: true }),
              ...(batch ? { wholesale: true, commission: traitsOf(number).commission } : traitsOf(number)),
            },
          }),
        );
      });
    });
  }

  return goods;
}

const makeShowcase = (shelves: Shelf[]): Goods[] =>
  Object.entries(showcase).map(([key, piece]: [string, Piece]) => {
    const shelf = shelves.find(({ family }) => family.name === piece.family);
    const brand = shelf?.brands[piece.brand];
    if (!shelf || !brand) throw new Error(`no family is named ${piece.family}`);
    return makeGoods({
      ...shelf,
      ...piece,
      ...named(piece.name),
      family: shelf.family,
      goodsId: known[key as Known].slice(0, -3),
      brand,
      shop: piece.store ? { outside, closed }[piece.store] : shelf.shop,
      traits: piece.traits ?? {},
    });
  });

function makeCatalogue() {
  const { categories, brands, shelves } = makeShelves();
  const goods = fillShelves(shelves).sort((a, b) => b.sales - a.sales);
  return { categories, brands, goods: [...makeShowcase(shelves), ...goods] };
}

/** The goods of all malls. It never changes: each mall holds its own changing state, such as stock. */
export const catalogue = makeCatalogue();

const skuById = new Map(catalogue.goods.flatMap(({ skus }) => skus).map((sku) => [sku.goodsInfoId, sku]));
const goodsById = new Map(catalogue.goods.map((goods) => [goods.goodsId, goods]));
export const shops = [...new Map(catalogue.goods.map(({ shop }) => [shop.storeId, shop])).values()];

export const findSku = (goodsInfoId: unknown): Sku | undefined => skuById.get(String(goodsInfoId));
export const skuOf = (goodsInfoId: unknown): Sku => findSku(goodsInfoId) ?? refuse('K030001', '该商品不存在');
export const goodsOf = (goodsId: unknown): Goods => goodsById.get(String(goodsId)) ?? refuse('K030001', '该商品不存在');
