import { ask } from '~/api/ask';
import type { DrawDetailVO, DrawResultResponse, PrizeVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import { Actor, Store } from '~/core/state/store';
import { pause } from '~/core/util/pause';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { activityState } from '~/tykit/biz/prizes/state';
import { Alert } from '~/tykit/modal/alerts';

type State = {
  /** Absent until it has come; empty when there is no such activity. */
  detail?: DrawDetailVO;
  isFailed: boolean;
  /** Absent for a visitor, and when the server didn't say. */
  points?: number;
  /** The lit cell of the board. */
  lit: number;
  /** From the tap until its result is on show. */
  isDrawing: boolean;
  /** What the last draw has won; `prize` is absent when that was nothing. */
  result?: { prize?: PrizeVO };
};

class PrizeDrawActor extends Actor<State> {
  defaultState(): State {
    return { detail: undefined, isFailed: false, points: undefined, lit: 0, isDrawing: false, result: undefined };
  }
}

const NOBODY = -1;
/** The light walks at least this long, a cell each step. */
const SPIN = 2_000;
const STEP = 50;
const CELLS = 8;
const WITHOUT_SPIN = 'K080192';

/** One lucky draw: its board, and what is won there. */
export class PrizeDrawStore extends Store<State> {
  #id: string | number = '';

  override bindActor() {
    return [new PrizeDrawActor()];
  }

  init = async (id = this.#id): Promise<void> => {
    this.#id = id;
    const [answer, points] = await Promise.all([this.#ask(), this.#askPoints()]);
    // No connection says nothing about the activity.
    const { drawDetail } = answer.context ?? {};
    const isKnown = succeeded(answer) && drawDetail;
    if (isKnown) this.set({ detail: drawDetail, isFailed: false, points });
    else if (answer.isTold || ['K000001', 'S-000002'].includes(answer.code)) this.set({ isFailed: true });
    else this.set({ detail: {}, isFailed: false });
  };
  #ask() {
    const body = { activityId: this.#id };
    return isLoginOrNotOpen()
      ? ask('POST /drawactivity/detailForWeb', { body })
      : ask('POST /drawactivity/unLogin/detailForWeb', { body });
  }
  async #askPoints(): Promise<number | undefined> {
    const answer = isLoginOrNotOpen() ? await ask('GET /pointsMall/customerInfo') : undefined;
    return answer?.context?.pointsAvailable;
  }

  /** Whether somebody may draw now. If not he is told why, and sees how things stand. */
  mayDraw = async (): Promise<boolean> => {
    if (!isLoginOrNotOpen()) {
      msg.emit('loginModal:toggleVisible');
      return false;
    }
    // Draws may have been used elsewhere, and the activity may have ended meanwhile.
    requestPool.forget();
    const now = await this.#ask();
    const detail = now.context?.drawDetail ?? this.state().get('detail') ?? {};
    this.set({ detail });
    if (!detail.leftDrawCount) {
      Alert({ text: detail.maxAwardTip || '没有抽奖次数！', fnText: '我知道啦' });
      return false;
    }
    if ([1, 2].includes(activityState(detail, serverNow()))) {
      Alert({ text: '抽奖活动已结束或已暂停', fnText: '我知道啦' });
      return false;
    }
    if (detail.drawType === 1) {
      const points = (await this.#askPoints()) ?? 0;
      this.set({ points });
      if (points < (detail.consumePoints ?? 0)) {
        Alert({ text: '您的积分不足，无法抽奖' });
        return false;
      }
    }
    return true;
  };

  /** A tap on the board. Further ones do nothing until its result is on show. */
  draw = async (): Promise<void> => {
    if (this.state().get('isDrawing') || this.state().get('result')) return;
    this.set({ isDrawing: true });
    if (await this.mayDraw()) {
      const [place] = await Promise.all([this.play(), this.#spin()]);
      if (place !== undefined) this.showResult(place);
    }
    this.set({ isDrawing: false });
  };
  async #spin(): Promise<void> {
    for (let step = 1; step * STEP <= SPIN; step++) {
      this.set({ lit: step % CELLS });
      await pause(STEP);
    }
  }

  /** Sends one draw. Gives the place of what was won, or of a cell without a prize; nothing when there is none. */
  play = async (): Promise<number | undefined> => {
    const { leftDrawCount = 0 } = this.state().get('detail') ?? {};
    let place: number | undefined;
    await submitOnce({
      what: ['draw', this.#id, leftDrawCount],
      send: () => ask('POST /drawactivity/lotteryDraw', { body: { activityId: this.#id } }),
      lookUp: () => this.#ask(),
      // What it has won nobody says.
      find: ({ drawDetail }) => ((drawDetail?.leftDrawCount ?? leftDrawCount) < leftDrawCount ? {} : undefined),
      place: '我的奖品',
      route: { routeName: 'PrizeList', id: this.#id },
      done: ({ drawResult }) => {
        place = drawResult && this.#placeOf(drawResult);
        if (!drawResult) tip('抽奖已完成，请在我的奖品中查看');
        if (place === undefined) void this.init();
      },
      refused: (answer) => this.#refused(answer),
    });
    return place;
  };
  #placeOf({ prizeId, lessDrawCount }: NonNullable<DrawResultResponse['drawResult']>): number | undefined {
    const { detail = {} } = this.state().toObject();
    if (lessDrawCount !== undefined) this.set({ detail: { ...detail, leftDrawCount: lessDrawCount } });
    const cells = detail.prizeVOList ?? [];
    const at = cells.findIndex(({ id }) => (prizeId ? String(id) === String(prizeId) : !id));
    return at < 0 ? undefined : at;
  }
  #refused(answer: ApiResponse): void {
    if (answer.code === WITHOUT_SPIN && !answer.isTold) Alert({ text: answer.message });
    else tipFailure(answer);
    this.set({ lit: NOBODY });
    void this.init();
  }

  showResult = (place: number): void => {
    const prize = this.state().get('detail')?.prizeVOList?.[place];
    this.set({ lit: place, result: { prize: prize?.id ? prize : undefined } });
    void this.init();
  };
  closeResult = (): void => this.set({ result: undefined });
}
