import { catalogue } from './goods/catalogue';
import { type Area, held } from './mall';

/** What is to be seen on every photo: nobody here can look at them. */
const photo = held(() => ({ shows: '茶' }));

/** The barcode on a SKU's package is a number of 13 digits, the last of which checks the others. */
export function barcodeOf(goodsInfoId: string): string {
  const digits = `69${goodsInfoId.padStart(10, '0')}`;
  const sum = [...digits].reduce((all, digit, at) => all + Number(digit) * (at % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

/** Goods found by a picture of them, or by their barcode. */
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
