import { ask } from '~/api/ask';
import type { DrawDetailVO, DrawResultResponse, PrizeVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { known, submitOnce } from '~/api/submitOnce';
import { config } from '~/core/config';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, heard, isDecided, isRefused, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { withExtras } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { activityState } from '~/tykit/biz/prizes/state';
import { Alert } from '~/tykit/modal/alerts';

type State = {
  /** Empty when there is no such activity. */
  detail: DrawDetailVO;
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
    return { detail: {}, points: undefined, lit: 0, isDrawing: false, result: undefined };
  }
}

const NOBODY = -1;
/** The light walks at least this long before it stops on what was won. */
const SPIN = 2_000;
const STEP = 50;
const CELLS = 8;
const WITHOUT_SPIN = 'K080192';
/** Stands for a prize that was taken off the board after it had been won. */
const OFF_BOARD = 'off board';

const askPoints = () => ask('GET /pointsMall/customerInfo');
/** Without an answer nobody knows whether there are draws and points. */
function cannotDraw(answer: ApiResponse): false {
  tipFailure(answer);
  return false;
}

/** One lucky draw: its board, and what is won there. */
export class PrizeDrawStore extends Store<State> {
  #id: string | number = '';
  /** When the last draw was answered, in the server's time: a prize from before that belongs to no later draw. */
  #answeredAt = 0;

  override bindActor() {
    return [new PrizeDrawActor()];
  }

  /** Loads the draw, or brings it up to date. */
  init = async (id = this.#id): Promise<ApiResponse> => {
    this.#id = id;
    const [answer, customer] = await withExtras(this.#ask(), isLoginOrNotOpen() ? askPoints() : undefined);
    const { detail, points } = this.state().toObject();
    // What the mall refuses to show is no draw for this buyer, unless he sees it already.
    if (!succeeded(answer) && (!isRefused(answer) || detail.prizeVOList)) return answer;
    this.set({
      detail: this.#detailIn(answer.context?.drawDetail),
      points: isLoginOrNotOpen() ? heard(customer, ({ pointsAvailable }) => pointsAvailable, points) : undefined,
    });
    return { code: config.SUCCESS_CODE };
  };
  /** Its prizes are asked for by the id that it was opened with, whatever its record says. */
  #detailIn(detail: DrawDetailVO = {}): DrawDetailVO {
    return { ...detail, id: this.#id, maxAwardTip: detail.maxAwardTip || '没有抽奖次数！' };
  }
  #ask() {
    const body = { activityId: this.#id };
    return isLoginOrNotOpen()
      ? ask('POST /drawactivity/detailForWeb', { body })
      : ask('POST /drawactivity/unLogin/detailForWeb', { body });
  }

  /** Whether somebody may draw now. If not he is told why, and sees how things stand. */
  mayDraw = async (): Promise<boolean> => {
    if (!isLoginOrNotOpen()) {
      msg.emit('loginModal:toggleVisible');
      return false;
    }
    // Draws may have been used elsewhere, and the activity may have ended meanwhile.
    const now = await this.#ask();
    if (!isDecided(now)) return cannotDraw(now);
    const detail = this.#detailIn(now.context?.drawDetail ?? this.state().get('detail'));
    this.set({ detail });
    if (!detail.leftDrawCount) {
      Alert({ text: detail.maxAwardTip, fnText: '我知道啦' });
      return false;
    }
    if ([1, 2].includes(activityState(detail, serverNow()))) {
      Alert({ text: '抽奖活动已结束或已暂停', fnText: '我知道啦' });
      return false;
    }
    if (detail.drawType === 1) {
      const customer = await askPoints();
      if (!succeeded(customer)) return cannotDraw(customer);
      const points = customer.context.pointsAvailable;
      this.set({ points });
      if ((points ?? 0) < (detail.consumePoints ?? 0)) {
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
    const since = Date.now();
    void this.#spin();
    const place = (await this.mayDraw()) ? await this.play() : undefined;
    if (place !== undefined) await pause(since + SPIN - Date.now());
    this.set({ isDrawing: false, lit: NOBODY });
    if (place !== undefined) this.showResult(place);
  };
  /** The light walks as long as the buyer waits. */
  async #spin(): Promise<void> {
    for (let step = 1; this.state().get('isDrawing'); step++) {
      this.set({ lit: step % CELLS });
      await pause(STEP);
    }
  }

  /** Sends one draw. Gives the place of what was won, or of a cell without a prize; nothing when there is none. */
  play = async (): Promise<number | undefined> => {
    const activityId = this.#id;
    let place: number | undefined;
    await submitOnce({
      what: ['draw', activityId],
      after: this.#answeredAt,
      send: () => ask('POST /drawactivity/lotteryDraw', { body: { activityId } }),
      lookUp: () => ask('POST /drawrecord/getRedeemPrizeList', { body: { activityId, pageNum: 0, pageSize: 20 } }),
      // One that has won nothing stands nowhere. The board has shown meanwhile that it is used: this is the next one.
      find: ({ drawRecordVOPage }, isNew) => {
        const won = known(drawRecordVOPage?.content).find(({ drawTime }) => isNew(drawTime));
        const cell = won && this.#cells.find(({ id, prizeName }) => id && prizeName === won.prizeName);
        return won && { drawResult: { prizeId: cell?.id ?? OFF_BOARD } };
      },
      place: '我的奖品',
      route: { routeName: 'PrizeList', id: activityId },
      done: ({ drawResult = {} }) => {
        this.#answeredAt = serverNow();
        place = this.#placeOf(drawResult);
        if (place !== undefined) return;
        if (drawResult.prizeId) tip('抽奖已完成，请在我的奖品中查看');
        void this.init();
      },
      refused: (answer) => this.#refused(answer),
    });
    return place;
  };
  get #cells(): readonly PrizeVO[] {
    return this.state().get('detail').prizeVOList ?? [];
  }
  #placeOf({ prizeId, lessDrawCount }: NonNullable<DrawResultResponse['drawResult']>): number | undefined {
    const detail = this.state().get('detail');
    if (lessDrawCount !== undefined) this.set({ detail: { ...detail, leftDrawCount: lessDrawCount } });
    const at = this.#cells.findIndex(({ id }) => (prizeId ? String(id) === String(prizeId) : !id));
    return at < 0 ? undefined : at;
  }
  #refused(answer: ApiResponse): void {
    if (answer.code === WITHOUT_SPIN && !answer.isTold) Alert({ text: answer.message });
    else tipFailure(answer);
  }

  showResult = (place: number): void => {
    const prize = this.#cells[place];
    this.set({ lit: place, result: { prize: prize?.id ? prize : undefined } });
    void this.init();
  };
  closeResult = (): void => this.set({ result: undefined });
}
