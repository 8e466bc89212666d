import { ask } from '~/api/ask';
import type { GoodsAndStoreResponse, GoodsEvaluateImageVO, GoodsEvaluateVO } from '~/api/records/evaluations';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';
import { pictureSize } from '~/tykit/image/pictureSize';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';
import { awaitsMarks, type Draft, type Kind, missing } from './rules';

type GoodInfo = RouteParams['EvaluateSubmit']['goodInfo'];
/** A picture of a review, as high as it is when it fills the screen's width. */
type SizedImage = GoodsEvaluateImageVO & { width: number; height: number };

type State = {
  isReady: boolean;
  isUnreachable: boolean;
  queryType: Kind;
  /** What the review is about. */
  baseInfo: GoodsAndStoreResponse;
  evaluateAddRequest: Draft;
  /** The written review. */
  evaluateDetail: GoodsEvaluateVO;
  pictures: SizedImage[];
  /** The picture that fills the screen. */
  showFileIndex: number | undefined;
  /** Pictures on their way to the server. */
  uploads: number;
};

class EvaluateSubmitActor extends Actor<State> {
  defaultState(): State {
    return {
      isReady: false,
      isUnreachable: false,
      queryType: 0,
      baseInfo: {},
      evaluateAddRequest: {
        goodsEvaluateAddRequest: { evaluateScore: null },
        goodsEvaluateImageAddRequest: [],
        storeEvaluateAddRequestList: { goodsScore: null, serverScore: null, logisticsScore: null },
      },
      evaluateDetail: {},
      pictures: [],
      showFileIndex: undefined,
      uploads: 0,
    };
  }
}

const WIDTH = platformConst.screenWidth - 2 * look.edge;

/** A picture without a size is a square. */
async function sized(image: GoodsEvaluateImageVO): Promise<SizedImage> {
  const size = await pictureSize(image.artworkUrl);
  return { ...image, width: WIDTH, height: size ? (size.height * WIDTH) / size.width : WIDTH };
}

/** One review: being written, or to be read. */
export class EvaluateSubmitStore extends Store<State> {
  #subject: GoodInfo = {};

  override bindActor() {
    return [new EvaluateSubmitActor()];
  }

  init = async (goodInfo: GoodInfo, queryType: Kind): Promise<void> => {
    const { skuId, storeId, tid } = goodInfo;
    this.#subject = { skuId, storeId, tid };
    this.set({ queryType, isUnreachable: false });
    const body = this.#subject;
    const [base, written] = await Promise.all([
      ask('POST /goodsEvaluate/getGoodsAndStore', { body }),
      queryType === 2 ? ask('POST /goodsEvaluate/getEvaluate', { body }) : undefined,
    ]);
    if (!succeeded(base) || (written && !succeeded(written))) return this.set({ isUnreachable: true });
    const evaluateDetail = written?.context ?? {};
    const pictures = await Promise.all((evaluateDetail.goodsEvaluateImageVOS ?? []).map(sized));
    this.set({ baseInfo: base.context, evaluateDetail, pictures, isReady: true });
  };

  /** Changes one part of what is being written. */
  change = <Part extends keyof Draft>(part: Part, values: Partial<Draft[Part]>): void => {
    const draft = this.state().get('evaluateAddRequest');
    this.set({ evaluateAddRequest: { ...draft, [part]: { ...draft[part], ...values } } });
  };
  #changePictures(goodsEvaluateImageAddRequest: GoodsEvaluateImageVO[]): void {
    this.set({ evaluateAddRequest: { ...this.state().get('evaluateAddRequest'), goodsEvaluateImageAddRequest } });
  }
  countUpload = (change: 1 | -1): void => this.set({ uploads: this.state().get('uploads') + change });
  _uploadImage = (artworkUrl: string): void => {
    const { goodsEvaluateImageAddRequest: images } = this.state().get('evaluateAddRequest');
    if (artworkUrl) this.#changePictures([...images, { imageName: 'imgName', artworkUrl }]);
  };
  _removeImage = (index: number): void => {
    const { goodsEvaluateImageAddRequest: images } = this.state().get('evaluateAddRequest');
    this.#changePictures(images.filter((_image, at) => at !== index));
  };
  _isAnonymous = (): void => {
    const { isAnonymous } = this.state().get('evaluateAddRequest').goodsEvaluateAddRequest;
    this.change('goodsEvaluateAddRequest', { isAnonymous: isAnonymous === 1 ? 0 : 1 });
  };

  showFile = (showFileIndex?: number): void => this.set({ showFileIndex });

  save = async (): Promise<void> => {
    const { queryType, baseInfo, evaluateAddRequest: draft } = this.state().toObject();
    const gap = missing(queryType, baseInfo, draft);
    if (gap) return tip(gap);
    const { tid: orderNo, tradeVO } = baseInfo;
    const body: Draft = {
      storeEvaluateAddRequestList: { ...draft.storeEvaluateAddRequestList, orderNo },
      goodsEvaluateAddRequest: { ...draft.goodsEvaluateAddRequest, goodsInfoId: tradeVO?.skuId, orderNo },
      goodsEvaluateImageAddRequest: draft.goodsEvaluateImageAddRequest,
    };
    const { skuId = '', tid = '' } = this.#subject;
    const send = () => ask('POST /goodsEvaluate/add', { body });
    const done = () => {
      tip('提交成功！');
      // Nobody comes back to a form that has done its work.
      msg.emit('router: back');
      msg.emit('router: goToNext', { routeName: 'EvaluateCenter', queryType });
      msg.emit('router: refreshRoute', { routeName: 'EvaluateCenter' });
    };
    const place = { place: '评价中心', route: { routeName: 'EvaluateCenter', queryType } } as const;
    if (queryType === 1) {
      return submitOnce({
        ...place,
        what: ['marks', tid],
        send,
        lookUp: () => ask('POST /goodsEvaluate/getGoodsAndStore', { body: this.#subject }),
        find: (base) => !awaitsMarks(base),
        done,
      });
    }
    return submitOnce({
      ...place,
      what: ['review', tid, skuId],
      send,
      lookUp: () => ask('POST /goodsEvaluate/getEvaluate', { body: this.#subject }),
      find: (review) => Boolean(review.evaluateId),
      done,
    });
  };
}
