import type { HelpCenterArticleVO } from '../api/records/help';
import { type Area, type Asked, held, pageOf, refuse } from './mall';

const categories = ['新手指南', '订单与配送', '退换货', '支付与发票', '积分与福利', '账号安全'].map((cateName, at) => ({
  id: at + 1,
  cateName,
}));

interface Article extends HelpCenterArticleVO {
  id: number;
  cate: number;
  articleTitle: string;
}

const steps = (...lines: string[]) => `<ol>${lines.map((line) => `<li>${line}</li>`).join('')}</ol>`;

const written: Article[] = (
  [
    [
      1,
      '如何使用企业发放的积分购物？',
      steps('打开“我的”，查看可用积分', '结算时勾选“使用积分”', '提交订单后积分即时抵扣'),
    ],
    [1, '怎样把商城推荐给同事？', '<p>在“设置”中点击“分享应用”，把链接或二维码发给同事即可。</p>'],
    [2, '下单后还能修改收货地址吗？', '<p>商家发货前，可以在订单详情中修改一次收货地址；发货后请联系客服。</p>'],
    [2, '一笔订单为什么分成几个包裹？', '<p>不同商家或不同仓库的商品会分开发出，您可以在订单详情中分别查看物流。</p>'],
    [
      3,
      '如何申请退货退款？',
      steps('打开“我的”→“退货退款”', '选择要退的商品和原因', '商家同意后寄回商品，并填写物流单号'),
    ],
    [
      3,
      '退款多久到账？',
      '<table><tr><th>支付方式</th><th>到账时间</th></tr><tr><td>余额、积分、福点</td><td>立即</td></tr><tr><td>第三方支付</td><td>1-3个工作日</td></tr></table>',
    ],
    [4, '怎样为已完成的订单开具发票？', '<p>在“我的”→“开具发票”中选择订单和发票抬头。填写说明见附件。</p>'],
    [5, '积分会过期吗？', '<p>积分的有效期由发放企业决定，临近到期时，“我的积分”页面会提前提示。</p>'],
    [6, '收不到短信验证码怎么办？', '<p>请检查手机是否停机或拦截了短信，60秒后可以重新获取。</p>'],
  ] as [number, string, string][]
).map(([cate, articleTitle, articleContent], at) => ({
  id: at + 1,
  cate,
  articleTitle,
  articleContent,
  annexList: cate === 4 ? [{ annex: 'https://files.example.com/invoice.pdf', annexFileName: '开票填写说明.pdf' }] : [],
}));

const find = (wanted: string): Article =>
  written.find(({ id }) => String(id) === wanted) ?? refuse('K000009', '文章不存在');

/** Votes on whether an article helps: "customerId answer articleId". Each can be given once. */
const votes = held(() => new Set<string>());

const vote =
  (answer: 'solved' | 'unsolved') =>
  ({ mall, me, params }: Asked<unknown, 'id'>): void => {
    const mine = `${me.customerId} ${answer} ${find(params.id).id}`;
    if (votes(mall).has(mine)) refuse('K000009', '您已提交反馈');
    votes(mall).add(mine);
  };

/** Answers to buyers' common questions. */
export const articles: Area = {
  customers: {
    'GET /helpCenterArticle/clickSolve/:id': vote('solved'),
    'GET /helpCenterArticle/clickUnresolved/:id': vote('unsolved'),
  },
  everybody: {
    'POST /helpCenterArticleCate/getCateList': () => ({ helpCenterArticleCateVOList: categories }),
    'POST /helpCenterArticle/page': ({ body }) => {
      const { articleCateId, articleTitle = '' } = body;
      const found = written.filter(
        ({ cate, articleTitle: title }) =>
          (articleCateId === undefined || articleCateId === null || cate === Number(articleCateId)) &&
          title.includes(articleTitle),
      );
      return { helpCenterArticleVOPage: pageOf(found, body) };
    },
    'GET /helpCenterArticle/:id': ({ params }) => ({ helpCenterArticleVO: find(params.id) }),
  },
};
