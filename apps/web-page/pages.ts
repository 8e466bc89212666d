import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { FULL_HEIGHT, HIDE_HEADER, TYPEABLE } from '~/tykit/biz/pages/pageStyles';
import { arAddress } from './arAddress';

/** The possible route parameters of these screens. */
export interface Params {
  url?: string;
  title?: string;
  type?: number;
  outOrderId?: string;
  aliChatUrl?: string;
  storeId?: string | number;
  skuId?: string;
  orderId?: string;
}

export interface WebPage {
  title: string;
  /** Finds the address of the page. */
  find: (params: Params) => Promise<ApiResponse<string | undefined>>;
  /** The message if the partner has nothing for the buyer. The screen closes after it. */
  nothing?: (params: Params) => string;
  /** A script that runs in each page. */
  script?: string;
  usesCamera?: boolean;
  /** The back button goes through the site's pages first. Addresses with `over` only redirect to the first page. */
  walksBack?: { over?: string };
  /** If the first address contains this text, a blank page after it means that the buyer has finished. */
  endsBlankAfter?: string;
  /** On Android the page opens in the system's browser. */
  isOutsideOnAndroid?: boolean;
}

const asAnswer = async (address = ''): Promise<ApiResponse<string | undefined>> => ({
  code: config.SUCCESS_CODE,
  context: address,
});

/** Takes the address from a successful answer. */
async function within<Context>(
  request: Promise<ApiResponse<Context>>,
  read: (context: Context) => string | undefined,
): Promise<ApiResponse<string | undefined>> {
  const answer = await request;
  return { ...answer, context: succeeded(answer) ? read(answer.context as Context) : undefined };
}

/** The cake shop identifies the buyer by his id. */
async function visit({ type }: Params) {
  return { userId: (await storedLogin())?.customerId ?? '', type };
}

const mobileSite = (path: string, query: object) => {
  const pairs = Object.entries(query).filter(([, value]) => value !== undefined);
  return asAnswer(`${config.UNIVERSAL_LINK}/mobile/pages/${path}?${new URLSearchParams(pairs)}`);
};

const cakes = {
  title: '蛋糕叔叔',
  nothing: ({ type }: Params) => `暂无蛋糕叔叔${Number(type) === 2 ? '2.0' : '1.0'}系统账号`,
  script: FULL_HEIGHT,
};
const pinNuo = { title: '品诺', script: FULL_HEIGHT, walksBack: { over: 'reurl=' } };

/** The screens that only show a web page, by their routes. */
export const pages: Record<string, WebPage> = {
  LogisticLink: {
    title: '物流信息',
    find: ({ outOrderId = '' }) =>
      within(
        ask('POST /vop/component/logisticsMap', { body: { orderId: outOrderId } }),
        ({ addressUrl }) => addressUrl,
      ),
    script: HIDE_HEADER,
  },
  ArLink: { title: 'AR试鞋', find: ({ url }) => asAnswer(url && arAddress(url)), usesCamera: true },
  CustomLink: { title: '', find: ({ url }) => asAnswer(url), script: HIDE_HEADER },

  DgssHome: {
    ...cakes,
    find: async (params) => ask('POST /dangaoss/jointEnterHomePage', { body: await visit(params) }),
  },
  DgssOrder: {
    ...cakes,
    find: async (params) => ask('POST /dangaoss/queryCustomerBeilingOrderListH5', { body: await visit(params) }),
  },
  PinNuo: { ...pinNuo, find: () => ask('GET /pinucLogin') },
  PinNuoDangao: { ...pinNuo, find: () => ask('GET /pinucDangaoLogin') },
  JlMovie: {
    title: '锦鲤电影',
    find: () => ask('POST /movieactivitycustomer/queryCustomerListH5', { body: {} }),
    nothing: () => '暂无可用余额',
    walksBack: {},
    endsBlankAfter: 'loginCode',
  },
  Michelin: {
    title: '米其林',
    find: () => within(ask('GET /michelin/getMichelinActivityUrl'), ({ surl }) => surl && `https://${surl}`),
    script: FULL_HEIGHT,
    isOutsideOnAndroid: true,
  },
  MovieBuy: { title: '立即购票', find: ({ url }) => asAnswer(url), script: FULL_HEIGHT },
  MovieRecord: { title: '消费记录', find: ({ url }) => asAnswer(url), script: FULL_HEIGHT },

  OnlineService: { title: '在线客服', find: ({ aliChatUrl }) => asAnswer(aliChatUrl) },
  Kefu: {
    title: '在线客服',
    find: () => ask('POST /third/login/third-aes-entry-customer-id'),
    script: TYPEABLE,
  },
  QiYuKeFu: {
    title: '在线客服',
    // The customer comes from the stored login: a link could name another one.
    find: async ({ storeId, skuId, orderId }) => {
      const customerId = (await storedLogin())?.customerId;
      return mobileSite('package-E/qiyu-kefu/index', { terminal: 'app', customerId, storeId, skuId, orderId });
    },
  },
  QiYuMessageList: {
    title: '客服消息',
    find: async () => {
      const customerId = (await storedLogin())?.customerId ?? '';
      return mobileSite('package-A/customer/qiyu-message-list/index', { customerId });
    },
  },
};
