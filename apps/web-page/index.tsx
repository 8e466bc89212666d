import { useRef } from 'react';
import { config } from '~/core/config';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { parseJson } from '~/core/util/text';
import { device } from '~/platform/device';
import { openOutside } from '~/platform/openOutside';
import { isWebAddress, type PageFrameHandle, type Place } from '~/tykit/biz/pages/frame';
import { PageFrame } from '~/tykit/biz/pages/PageFrame';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { type Params, pages, type WebPage } from './pages';
import { atStart, leadsBack, walkTo } from './walk';

const NO_PAGE = 'no page';

const leave = () => msg.emit('router: back');

/** Finds the address of the page. Without one the answer is a failure with its reason. */
async function open({ find, isOutsideOnAndroid }: WebPage, params: Params): Promise<ApiResponse<string | undefined>> {
  const answer = await find(params);
  const { context: address } = answer;
  if (!isWebAddress(address)) return succeeded(answer) ? { code: NO_PAGE, message: '没有找到这个页面' } : answer;
  if (isOutsideOnAndroid && device.isAndroid) {
    await openOutside(address);
    leave();
  }
  // Some partners' services answer successes with codes of their own.
  return { code: config.SUCCESS_CODE, context: address };
}

/** Shows one web page below a title. `pages` has the details for each route. */
export default function WebPageScreen({ route }: { route: { name: string; params: Params } }) {
  const page = pages[route.name] as WebPage;
  const cached = useRef<{ customerId: string; answer: ApiResponse<string | undefined> }>(undefined);
  /** Reuses the address for the same customer: after a visit to another app he is still on the same page. */
  const load = async () => {
    const { customerId } = session;
    if (cached.current?.customerId === customerId) return cached.current.answer;
    const answer = await open(page, route.params);
    if (succeeded(answer)) cached.current = { customerId, answer };
    return answer;
  };
  const refused = () => {
    if (!page.nothing) return;
    tip(page.nothing(route.params));
    leave();
  };
  const frame = useRef<PageFrameHandle>(null);
  const walk = useRef(atStart);
  const move = (place: Place) => {
    const { endsBlankAfter: ended, walksBack } = page;
    if (ended && place.url === 'about:blank' && walk.current.home.includes(ended)) return leave();
    walk.current = walkTo(place, walk.current, walksBack?.over);
  };
  const back = () => {
    if (page.walksBack && leadsBack(walk.current)) frame.current?.goBack();
    else leave();
  };
  // Service pages send a message when the chat is over.
  const hear = (text: string) => {
    if (parseJson<{ isBack?: boolean }>(text)?.isBack === true) leave();
  };
  return (
    <LoadedPage title={page.title || (route.params.title ?? '')} load={load} refused={refused} onBack={back}>
      {(address = '') => (
        <PageFrame
          ref={frame}
          source={address}
          script={page.script}
          usesCamera={page.usesCamera}
          onMessage={hear}
          onMove={move}
          showsLoading
        />
      )}
    </LoadedPage>
  );
}
