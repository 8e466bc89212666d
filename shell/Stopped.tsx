import Notice from '../apps/notice';

/** Shown instead of the app while the service is stopped: only the notice, without a back button. */
export default function Stopped() {
  return <Notice hideLeft />;
}
