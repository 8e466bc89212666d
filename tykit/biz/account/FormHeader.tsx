import { msg } from '../../../core/msg';
import { Header } from '../../page/Header';
import { useBackKey } from '../../page/useBackKey';
import { leaveForm } from './leaveForm';

/** The title of a screen that is a form. */
export function FormHeader({ title, isTyped }: { title: string; isTyped: boolean }) {
  const leave = () => leaveForm(isTyped, () => msg.emit('router: back'));
  useBackKey(isTyped, leave);
  return <Header title={title} barColor="dark-content" onLeftMenuPress={leave} />;
}
