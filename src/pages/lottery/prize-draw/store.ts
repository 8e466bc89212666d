import { ask } from '~/api/ask';
import type { DrawDetailVO, DrawResultResponse, PrizeVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { known, submitOnce } from '~/api/submitOnce';
import { config } from '~/core/config';
import { msg, tip } from '~/core/msg';
import {
  type ApiResponse,
  alertFailure,
  heard,
  isDecided,
  isRefused,
  succeeded,
  tipFailure,
} from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { withExtras } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { activityState } from '~/tykit/biz/prizes/state';
import { Alert } from '~/tykit/modal/alerts';

type State = {
  /** Empty if there is no such draw. */
  detail: DrawDetailVO;
  /** Absent for visitors and while it is unknown. */
  points?: number;
  /** Index of the lit cell. */
  lit: number;
  /** True from the tap until the result is shown. */
  isDrawing: boolean;
  /** The result of the last draw. Without `prize` nothing was won. */
  result?: { prize?: PrizeVO };
};

class PrizeDrawActor extends Actor<State> {
  defaultState(): State {
    return { detail: {}, points: undefined, lit: 0, isDrawing: false, result: undefined };
  }
}

const NOBODY = -1;
/** The light moves for at least this many milliseconds before it stops at the result. */
const SPIN = 2_000;
const STEP = 50;
const CELLS = 8;
const WITHOUT_SPIN = 'K080192';
/** Marks a prize that is no longer on the board. */
const OFF_BOARD = 'off board';

const askPoints = () => ask('GET /pointsMall/customerInfo');
/** The app can't tell whether draws or points are left, so it doesn't draw. */
function cannotDraw(answer: ApiResponse): false {
  tipFailure(answer);
  return false;
}

/** A lucky draw: its board and its results. */
export class PrizeDrawStore extends Store<State> {
  #id: string | number = '';
  /** Server time of the last draw's answer. Earlier prizes can't belong to the next draw. */
  #answeredAt = 0;

  override bindActor() {
    return [new PrizeDrawActor()];
  }

  /** Loads or updates the draw. */
  init = async (id = this.#id): Promise<ApiResponse> => {
    this.#id = id;
    const [answer, customer] = await withExtras(this.#ask(), isLoginOrNotOpen() ? askPoints() : undefined);
    const { detail, points } = this.state().toObject();
    // A draw that the server refuses to show counts as missing, unless the buyer already sees it.
    if (!succeeded(answer) && (!isRefused(answer) || detail.prizeVOList)) return answer;
    this.set({
      detail: this.#detailIn(answer.context?.drawDetail),
      points: isLoginOrNotOpen() ? heard(customer, ({ pointsAvailable }) => pointsAvailable, points) : undefined,
    });
    return { code: config.SUCCESS_CODE };
  };
  /** Keeps the id that the screen was opened with, by which prizes are requested. The record's own id may differ. */
  #detailIn(detail: DrawDetailVO = {}): DrawDetailVO {
    return { ...detail, id: this.#id, maxAwardTip: detail.maxAwardTip || '没有抽奖次数！' };
  }
  #ask() {
    const body = { activityId: this.#id };
    return isLoginOrNotOpen()
      ? ask('POST /drawactivity/detailForWeb', { body })
      : ask('POST /drawactivity/unLogin/detailForWeb', { body });
  }

  /** Whether the buyer can draw now. If not, he is told why, and the board is updated. */
  mayDraw = async (): Promise<boolean> => {
    if (!isLoginOrNotOpen()) {
      msg.emit('loginModal:toggleVisible');
      return false;
    }
    // The buyer may have drawn on another device, or the draw may have ended.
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

  /** Called by a tap on the board. Ignored until the result of the last draw is closed. */
  draw = async (): Promise<void> => {
    if (this.state().get('isDrawing') || this.state().get('result')) return;
    this.set({ isDrawing: true });
    const turned = pause(SPIN);
    void this.#spin();
    const place = (await this.mayDraw()) ? await this.play() : undefined;
    if (place !== undefined) await turned;
    this.set({ isDrawing: false, lit: NOBODY });
    if (place !== undefined) this.showResult(place);
  };
  /** Moves the light until the draw is decided. */
  async #spin(): Promise<void> {
    for (let step = 1; this.state().get('isDrawing'); step++) {
      this.set({ lit: step % CELLS });
      await pause(STEP);
    }
  }

  /** Sends a draw. Returns the cell of the prize, or an empty cell; undefined if there was no draw. */
  play = async (): Promise<number | undefined> => {
    const activityId = this.#id;
    let place: number | undefined;
    await submitOnce({
      what: ['draw', activityId],
      after: this.#answeredAt,
      send: () => ask('POST /drawactivity/lotteryDraw', { body: { activityId } }),
      lookUp: () => ask('POST /drawrecord/getRedeemPrizeList', { body: { activityId, pageNum: 0, pageSize: 20 } }),
      // No list contains a draw without a prize. The updated board has counted it, so the next tap draws again.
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
        const blank = this.state().get('detail').notAwardTip || '谢谢参与';
        tip(drawResult.prizeId ? '抽奖已完成，请在我的奖品中查看' : blank);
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
    const at = this.#cells.findIndex(({ id }) => (prizeId ? isSameId(id, prizeId) : !id));
    return at < 0 ? undefined : at;
  }
  #refused(answer: ApiResponse): void {
    (answer.code === WITHOUT_SPIN ? alertFailure : tipFailure)(answer);
  }

  showResult = (place: number): void => {
    const prize = this.#cells[place];
    this.set({ lit: place, result: { prize: prize?.id ? prize : undefined } });
    void this.init();
  };
  closeResult = (): void => this.set({ result: undefined });
}
