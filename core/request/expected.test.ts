import { asExpected } from './expected';

test('a field has the type that its record declares, in whatever form it was sent', () => {
  const sent = {
    goodsInfo: { marketPrice: '99.000', discount: '0.8', businessType: '1001', storeId: '1110', sellOutFlag: 0 },
    isSelf: '1',
    growthFlag: 1,
    customerAccount: 13812345678,
    createTime: Date.UTC(2024, 2, 5, 6, 8, 9),
    startTime: Date.UTC(2024, 1, 29, 16),
    birthDay: Date.UTC(1965, 4, 20, 16),
    accountDay: 15,
    goodsInfoIds: [5, null, '6'],
    thirdPlatformTypes: ['12'],
    message: null,
  };
  expect(asExpected(sent)).toEqual({
    goodsInfo: { marketPrice: 99, discount: 0.8, businessType: 1001, storeId: 1110, sellOutFlag: false },
    isSelf: true,
    growthFlag: true,
    customerAccount: '13812345678',
    createTime: '2024-03-05 14:08:09',
    startTime: '2024-03-01 00:00:00',
    birthDay: '1965-05-21',
    accountDay: '15',
    goodsInfoIds: ['5', '6'],
    thirdPlatformTypes: [12],
  });
});

test('codes and long ids keep all of their digits, an id of 0 stays "none", and unknown fields stay as they are', () => {
  const sent = { storeId: '1234567890123456789', type: '007', houseNum: '1201', id: '5', parentId: 0, new: ['1', 1] };
  expect(asExpected([sent, 7, '7'])).toEqual([sent, 7, '7']);
});
