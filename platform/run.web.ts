import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';
// Reads from the history how the page was opened, so it must run before the navigator overwrites that.
import './backKey.web';

/** In pixels. A wider window is no phone: it shows the app in a frame of a phone's size. */
const WIDEST_PHONE = 600;

/** An iPhone zooms in on every field that is tapped, and doesn't zoom out again. The user can still zoom by hand. */
function keepSize(): void {
  if (!/iPhone|iPad|iPod/.test(navigator.userAgent)) return;
  const viewport = document.querySelector<HTMLMetaElement>('meta[name="viewport"]');
  if (viewport) viewport.content += ', maximum-scale=1';
}

/** React Native's browser side lets the space bar press buttons only. Here it also ticks, chooses and opens tabs. */
function pressBySpace(event: KeyboardEvent): void {
  const key = event.target;
  if (event.key !== ' ' || !(key instanceof HTMLElement)) return;
  if (!key.matches(':is([role=checkbox], [role=radio], [role=tab]):not(input, button)')) return;
  event.preventDefault();
  if (!event.repeat) key.click();
}

/** Draws the app into the page. */
export function run(Root: ComponentType): void {
  keepSize();
  if (window.self === window.top) {
    if (window.innerWidth > WIDEST_PHONE) return frame();
    // A narrow window on a desktop can be widened later. A phone that is turned keeps its page.
    const wide = window.matchMedia(`(min-width: ${WIDEST_PHONE + 1}px) and (pointer: fine)`);
    wide.addEventListener('change', () => window.location.reload());
  }
  document.addEventListener('keydown', pressBySpace);
  AppRegistry.registerComponent('main', () => Root);
  AppRegistry.runApplication('main', { rootTag: document.getElementById('root') });
}

/** The height in pixels for which the frame is made. */
const HEIGHT = 844;

/** A tablet is held like a phone: there the frame fills the height of the screen, in both orientations. */
function fillHeight(phone: HTMLElement): void {
  const scaleUp = () => {
    const scale = Math.max(1, window.innerHeight / HEIGHT);
    Object.assign(phone.style, { height: `${window.innerHeight / scale}px`, flexShrink: '0', scale: String(scale) });
  };
  scaleUp();
  window.addEventListener('resize', scaleUp);
}

function frame(): void {
  const phone = document.createElement('iframe');
  phone.title = document.title;
  phone.src = window.location.href;
  phone.style.cssText = `width:390px;height:min(${HEIGHT}px,calc(100vh - 32px));margin:auto;border:0;border-radius:24px;box-shadow:0 8px 40px #0003;background:#fff`;
  document.body.style.cssText = 'margin:0;height:100vh;display:flex;background:#E9E9EC';
  document.body.replaceChildren(phone);
  if (window.matchMedia('(pointer: coarse)').matches) fillHeight(phone);
  // The outer page's address and title follow the screen in the frame, so that it can be reloaded, shared and found
  // among other tabs.
  phone.onload = () => {
    const inside = phone.contentWindow as (Window & { navigation?: EventTarget }) | null;
    if (!inside) return;
    inside.navigation?.addEventListener('currententrychange', () => {
      window.history.replaceState(null, '', inside.location.pathname + inside.location.search);
    });
    const rename = () => {
      document.title = inside.document.title;
    };
    new MutationObserver(rename).observe(inside.document.head, { childList: true, subtree: true });
  };
}
