import { catalogue } from './goods/catalogue';
import { type Area, held } from './mall';

/** The goods that every photo is taken to show, since the sandbox can't recognise pictures. */
const photo = held(() => ({ shows: '茶' }));

/** The barcode on a SKU's package: 13 digits, of which the last is a check digit. */
export function barcodeOf(goodsInfoId: string): string {
  const digits = `69${goodsInfoId.padStart(10, '0')}`;
  const sum = [...digits].reduce((all, digit, at) => all + Number(digit) * (at % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

/** Finds goods by a photo or by their barcode. */
export const cameraSearch: Area = {
  everybody: {
    'POST /aliimage/seachimage': ({ mall, body }) => {
      const { shows } = photo(mall);
      const found = body.image && shows ? catalogue.goods.filter(({ name }) => name.includes(shows)) : [];
      return { goodsIds: found.slice(0, 20).map(({ goodsId }) => goodsId) };
    },
    'POST /aliimage/barcode': ({ body }) => {
      const found = catalogue.goods.filter(({ skus }) =>
        skus.some(({ goodsInfoId }) => barcodeOf(goodsInfoId) === body.barcode),
      );
      return { goodsIds: found.map(({ goodsId }) => goodsId) };
    },
  },
  controls: {
    'what photos show': {
      title: '拍照搜索认出的内容（不填为认不出）',
      needs: ['words'],
      run: (mall, { words = '' }) => {
        photo(mall).shows = words;
      },
    },
  },
};
