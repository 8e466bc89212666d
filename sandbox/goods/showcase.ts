import type { Known } from './known';
import type { Values } from './shelf';
import type { Traits } from './traits';

export interface Piece {
  /** The name of its third-level category, and the index of its brand in the department. */
  family: string;
  brand: 0 | 1 | 2 | 3;
  name: string;
  price: number;
  linePrice?: number;
  specs?: Record<string, Values>;
  unit?: string;
  store?: 'outside' | 'closed';
  traits?: Traits;
}

const colours = ['松石绿', '雾蓝', '樱粉', '奶白', '石墨黑', '酒红', '燕麦', '薄荷绿', '柠檬黄', '鸢尾紫'];

/** The goods of `known`. */
export const showcase: Record<Known, Piece> = {
  plain: { family: '绿茶', brand: 0, name: '高山云雾绿茶 特级明前手采 250g礼盒装', price: 128, linePrice: 168 },
  severalSpecs: {
    family: '跑步鞋',
    brand: 0,
    name: '轻量缓震跑步鞋 男女同款 透气网面',
    price: 299,
    linePrice: 459,
    specs: { 颜色: ['雾紫', '曜石黑', '云白'], 尺码: ['38', '39', '40', '41', '42', '43'] },
    unit: '双',
  },
  noStock: {
    family: '热带水果',
    brand: 0,
    name: '🥝 鲜切黄心猕猴桃 12枚装 顺丰直达',
    price: 59.9,
    linePrice: 79,
    traits: { soldOut: true, fresh: true },
  },
  purchaseLimit: {
    family: '白酒黄酒',
    brand: 1,
    name: '珍藏酱香型白酒 500ml 每单限购2瓶',
    price: 599,
    linePrice: 799,
    unit: '瓶',
    traits: { limit: 2 },
  },
  startSaleNum: {
    family: '本册日历',
    brand: 1,
    name: '📓 硬壳商务笔记本 A5 5本起售',
    price: 19.9,
    unit: '本',
    traits: { startSaleNum: 5 },
  },
  flashSale: {
    family: '耳机',
    brand: 0,
    name: '降噪头戴式耳机 40小时续航 蓝牙5.4 双设备连接',
    price: 699,
    specs: { 颜色: ['云母黑', '月光白'] },
    traits: { activity: { kind: 'flashSale', price: 499 / 699 } },
  },
  presale: {
    family: '海鲜水产',
    brand: 3,
    name: '🦀 阳澄湖大闸蟹礼券 8只装 中秋前发货',
    price: 398,
    traits: { activity: { kind: 'presale', price: 298 / 398 } },
  },
  deposit: {
    family: '手机',
    brand: 1,
    name: '影像旗舰手机 新品首发 定金预订',
    price: 4999,
    specs: { 存储: { '12G+256G': 1, '16G+512G': 1.16 }, 颜色: ['墨黑', '雪山白'] },
    unit: '台',
    traits: { activity: { kind: 'deposit', price: 0.1 } },
  },
  appointment: {
    family: '游戏设备',
    brand: 2,
    name: '🎮 限量联名掌上游戏机 预约抢购',
    price: 899,
    unit: '台',
    traits: { activity: { kind: 'appointment', price: 799 / 899 } },
  },
  wholesale: {
    family: 'T恤',
    brand: 1,
    name: '企业定制纯棉文化衫 10件起批更优惠',
    price: 45,
    specs: { 颜色: ['藏青', '云白'], 尺码: ['M', 'L', 'XL'] },
    unit: '件',
    traits: { wholesale: true },
  },
  pointsPrice: {
    family: '水杯茶具',
    brand: 0,
    name: '☕ 积分加购 手工陶瓷马克杯',
    price: 19.9,
    linePrice: 49,
    unit: '个',
    traits: { buyPoint: 500 },
  },
  manySkus: {
    family: '手表充电',
    brand: 2,
    name: '📱 液态硅胶手机壳 多机型多颜色',
    price: 39,
    specs: {
      颜色: colours.flatMap((colour) => [colour, `${colour}磁吸`]),
      机型: ['X1', 'X1 Pro', 'X2', 'X2 Pro', 'S5', 'S5 Plus', 'S6', 'S6 Plus', 'N9', 'N10'],
    },
  },
  enterprisePrice: {
    family: '咖啡',
    brand: 0,
    name: '意式浓缩咖啡豆 中度烘焙 办公室1kg装',
    price: 158,
    linePrice: 198,
    traits: { enterprise: 128 / 158 },
  },
  memberPrice: {
    family: '手提包',
    brand: 1,
    name: '👜 真皮通勤手提包 大容量托特',
    price: 386,
    specs: { 颜色: ['驼色', '黑色'] },
    traits: { member: 356 / 386, paidMember: 336 / 386 },
  },
  notForSale: {
    family: '葡萄酒',
    brand: 2,
    name: '酒庄纪念版干红葡萄酒 仅供展示',
    price: 1288,
    unit: '瓶',
    traits: { notForSale: true },
  },
  outsideSource: {
    family: '键盘鼠标',
    brand: 3,
    name: '🖱️ 静音无线鼠标 办公商务款 次日达',
    price: 89,
    store: 'outside',
  },
  offShelf: { family: '香薰蜡烛', brand: 2, name: '秋日限定桂花香薰蜡烛', price: 79, traits: { offShelf: true } },
  groupon: {
    family: '纸品',
    brand: 2,
    name: '原生木浆抽纸 4层加厚 24包整箱',
    price: 69.9,
    unit: '箱',
    traits: { activity: { kind: 'groupon', price: 49.9 / 69.9 } },
  },
  virtual: {
    family: '图书',
    brand: 3,
    name: '🎟️ 全国通兑电影票 2D/3D电子券',
    price: 39.9,
    linePrice: 60,
    unit: '张',
    traits: { goodsType: 1, exchange: true },
  },
  buyCycle: {
    family: '牛奶乳品',
    brand: 1,
    name: '每日鲜牛奶 950ml 周期配送到家',
    price: 18.9,
    unit: '瓶',
    traits: { buyCycle: true },
  },
  closedStore: { family: '灯具', brand: 3, name: '🏮 手工竹编落地灯', price: 329, store: 'closed' },
  promotions: {
    family: '红茶乌龙',
    brand: 0,
    name: '正山小种红茶 蜜香醇厚 200g双罐装',
    price: 138,
    linePrice: 188,
    traits: { promotions: [0, 1, 2] },
  },
  pointsGoods: {
    family: '水杯茶具',
    brand: 1,
    name: '🥤 积分兑换 大容量吸管杯',
    price: 69,
    specs: { 颜色: ['松石绿', '米白'] },
    unit: '个',
    traits: { exchange: true },
  },
  video: {
    family: '乐器',
    brand: 0,
    name: '🎸 入门电吉他 初学者套装 附弹奏视频',
    price: 499,
    linePrice: 599,
    unit: '把',
    traits: { video: '/videos/guitar.mp4' },
  },
  snapUp: {
    family: '炒锅煎锅',
    brand: 0,
    name: '🍳 不粘平底煎锅 28cm 限时抢购',
    price: 199,
    traits: { activity: { kind: 'snapUp', price: 129 / 199 } },
  },
  restrictedSale: {
    family: '白酒黄酒',
    brand: 0,
    name: '企业定制封坛白酒 1.5L 礼盒',
    price: 888,
    unit: '坛',
    traits: { restricted: '本商品仅限已认证企业采购，未成年人请勿购买' },
  },
  fresh: {
    family: '热带水果',
    brand: 1,
    name: '🍒 智利进口车厘子 JJJ级 2.5kg',
    price: 259,
    linePrice: 299,
    traits: { fresh: true },
  },
  newcomerPrice: {
    family: '坚果炒货',
    brand: 0,
    name: '🌰 每日坚果 混合果仁 30包礼盒',
    price: 99,
    traits: { newcomer: 69 / 99 },
  },
  eCoupon: {
    family: '图书',
    brand: 1,
    name: '📚 书店通用电子券 面值100元',
    price: 95,
    linePrice: 100,
    unit: '张',
    traits: { goodsType: 2 },
  },
  heavy: {
    family: '大米杂粮',
    brand: 0,
    name: '🍚 五常稻花香大米 10kg 家庭装',
    price: 139,
    unit: '袋',
    traits: { weight: 10 },
  },
  bulky: {
    family: '露营',
    brand: 0,
    name: '🏕️ 一室一厅露营大帐篷',
    price: 169,
    unit: '顶',
    traits: { cubage: 0.2 },
  },
};
