import { toDate } from '~/core/util/date';
import { addressKey, tradeLines } from './buyAtOnce';

const HOUR = 3_600_000;
const NOW = toDate('2027-01-01 12:00:00').getTime();
const at = (hours: number) => NOW + hours * HOUR;

const promoted = { goodsInfoId: '1', num: 2, marketingPluginLabels: [{ marketingType: 0 }] };
const presale = { id: 5, bookingType: 1, handSelStartTime: at(-1), handSelEndTime: at(1) };
const plain = { skuId: '1', num: 2 };
test.each<[string, Partial<Parameters<typeof tradeLines>[0]>, object[]]>([
  ['with the chosen promotion', { marketingId: 3 }, [{ ...plain, marketingId: 3 }]],
  ['of several SKUs', { skuLines: [{ goodsInfoId: '4', buyCount: 6 }] }, [{ skuId: '4', num: 6 }]],
  [
    'by appointment, without promotions',
    { marketingId: 3, appointmentSaleVO: { id: 8 }, bookingSaleVO: presale },
    [{ ...plain, appointmentSaleId: 8, isAppointmentSaleGoods: true }],
  ],
  ['in a presale', { bookingSaleVO: presale }, [{ ...plain, bookingSaleId: 5, isBookingSaleGoods: true }]],
  ['after the presale', { bookingSaleVO: { ...presale, handSelEndTime: at(-0.5) } }, [plain]],
  ['for points', { sku: { ...promoted, buyPoint: 9 }, appointmentSaleVO: { id: 8 } }, [plain]],
])('bought at once: %s', (_, more, lines) => expect(tradeLines({ sku: promoted, now: NOW, ...more })).toEqual(lines));

test('an address in one text', () => {
  expect([addressKey({ provinceId: 1, cityId: 2, areaId: 3 }), addressKey(null)]).toEqual(['1|2|3|', '']);
});
