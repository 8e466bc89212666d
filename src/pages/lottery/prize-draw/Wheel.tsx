import { useRef, useState } from 'react';
import { Platform, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { parseJson } from '~/core/util/text';
import type { PageFrameHandle } from '~/tykit/biz/pages/frame';
import { PageFrame } from '~/tykit/biz/pages/PageFrame';
import { activityState } from '~/tykit/biz/prizes/state';
import { Alert } from '~/tykit/modal/alerts';
import { TYLoadingMask } from '~/tykit/page/LoadingMask';
import type { PrizeDrawStore } from './store';
import { wheelAddress } from './wheel';

/** The wheel is a web page of the mall. The page turns, and the app sends the draw. */
export const Wheel = Relax<PrizeDrawStore>()(
  ['detail', 'mayDraw', 'play', 'showResult'],
  ({ relaxProps: { detail, mayDraw, play, showResult } }) => {
    const page = useRef<PageFrameHandle>(null);
    /** Set from "startPrize" until the wheel has stopped. `place` is the cell to stop at. */
    const turning = useRef<{ place?: number }>(undefined);
    const [isAsking, setAsking] = useState(false);
    const tell = (type: string, data: unknown) => page.current?.post(JSON.stringify({ type, data }));
    const tellCount = () => tell('leftDrawCount', detail.leftDrawCount ?? 0);

    const start = async () => {
      if (turning.current) return;
      turning.current = {};
      setAsking(true);
      const place = (await mayDraw()) ? await play() : undefined;
      setAsking(false);
      // Without a cell the wheel can be started again at once.
      turning.current = place === undefined ? undefined : { place };
      if (place !== undefined) tell('start', place);
    };
    /** Called when the wheel has stopped, or when its page was reloaded and so has stopped too. */
    const rest = () => {
      const { place } = turning.current ?? {};
      if (place !== undefined) {
        turning.current = undefined;
        showResult(place);
      }
      tellCount();
    };
    const hear = (text: string) => {
      const { type, content } = parseJson<{ type?: string; content?: string }>(text) ?? {};
      if (type === 'loginModal') msg.emit('loginModal:toggleVisible');
      else if (type === 'startPrize') void start();
      else if (type === 'endPrize') rest();
      else if (type === 'fetchCount') tellCount();
      else if (type === 'showTips') Alert({ text: content || detail.maxAwardTip, fnText: '我知道啦' });
    };
    const source = wheelAddress(detail, {
      host: config.VEXO_HOST,
      state: activityState(detail, serverNow()),
      platform: Platform.OS === 'ios' ? 'ios' : 'android',
      token: session.token,
    });
    return (
      <View style={{ width: '100%', maxWidth: 420, alignSelf: 'center', aspectRatio: 1 }}>
        <PageFrame
          ref={page}
          source={source}
          showsLoading
          onLoad={rest}
          onMessage={hear}
          style={{ backgroundColor: 'transparent' }}
        />
        <TYLoadingMask isTYLoading={isAsking} />
      </View>
    );
  },
);
