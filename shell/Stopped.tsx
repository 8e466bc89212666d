import Notice from '../apps/notice';

/** The service is stopped: the notice is all there is, with no way back. */
export default function Stopped() {
  return <Notice hideLeft />;
}
