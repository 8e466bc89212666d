import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { session } from '~/core/session';
import { deepEqual } from '~/core/util/equal';
import { platformConst } from '~/tykit/platformConst';
import { isTrusted, type PageFrameHandle } from './frame';
import { PageFrame } from './PageFrame';
import { answerPage } from './pageMessages';

interface VexoWebviewProps {
  /** The page's address. */
  source: string;
  /** The business model, the store and the customer. They are passed on to the page. */
  model?: string;
  o2oStoreId?: string | number;
  customerId?: string;
  /** The app's tip bar covers the bottom of the page. */
  hasTip?: boolean;
  /** Any change of the props reloads the page, then calls `vexoReload`, and then `vexoLoad`. */
  isVexoReload?: boolean;
  vexoReload?: () => Promise<unknown>;
  vexoLoad?: (isDone: boolean) => unknown;
}

/** Leaves room below the page's content for the tip bar. */
const TIPS_SCRIPT = `(function () {
  function listen(event) {
    var message;
    try { message = JSON.parse(event.data); } catch (error) { return; }
    var root = document.getElementById('root');
    if (!message || message.type !== 'update_tips' || !root) return;
    root.style = message.value === true ? 'margin-bottom: 78px;' : 'margin-bottom: 0;';
  }
  window.addEventListener('message', listen);
  document.addEventListener('message', listen);
})();`;

/** A page that only prepares the browser. The actual page lies beside it, and gets the login as a parameter. */
const LOADER = 'loader.html';

function behindLoader({ source, model, o2oStoreId, customerId }: VexoWebviewProps): string | undefined {
  const at = source.indexOf(LOADER);
  if (at <= 0 || !isTrusted(source)) return undefined;
  const context = Object.entries({ token: session.token, model, o2oStoreId, customerId });
  const query = context.map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`).join('&');
  return `${source.slice(0, at)}index.html?${query}`;
}

/** Shows a page of the page builder over the whole screen. */
export function VexoWebview(props: VexoWebviewProps) {
  const { source, model = '', hasTip } = props;
  const frame = useRef<PageFrameHandle>(null);
  /** A change of login or business model counts as a new view. */
  const view = `${session.token}${model}`;
  const configured = useRef<string>(undefined);
  const [ready, setReady] = useState<string>();
  const index = behindLoader(props);
  const isLoading = index !== undefined && ready !== view + source;
  const address = isLoading ? source : (index ?? source);

  const tellTip = () => frame.current?.post(JSON.stringify({ type: 'update_tips', value: hasTip }));
  const loaded = () => {
    if (isLoading) return setReady(view + source);
    if (configured.current !== view) {
      configured.current = view;
      frame.current?.post(JSON.stringify(session.mainPageConfig ?? 'none'));
    }
    // A page that loaded slowly, or again, has missed the message about the tip bar.
    if (hasTip !== undefined) tellTip();
  };

  const tellNewView = useEffectEvent(() => {
    if (hasTip !== undefined) tellTip();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once for each view
  useEffect(() => {
    const timer = setTimeout(() => tellNewView(), 2_000);
    return () => clearTimeout(timer);
  }, [view]);

  const last = useRef({ props, view, address });
  useEffect(() => {
    const before = last.current;
    last.current = { props, view, address };
    if (before.props.hasTip !== hasTip) tellTip();
    if (!props.isVexoReload || deepEqual(before.props, props)) return;
    if (before.view === view && before.address === address) frame.current?.reload();
    void (async () => {
      await props.vexoReload?.();
      await props.vexoLoad?.(true);
    })().catch(() => undefined);
  });

  return (
    <PageFrame
      key={view}
      ref={frame}
      source={address}
      script={TIPS_SCRIPT}
      onLoad={loaded}
      onMessage={answerPage}
      style={{ height: platformConst.screenHeight }}
    />
  );
}
