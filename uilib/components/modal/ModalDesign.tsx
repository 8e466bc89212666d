import { useRef } from 'react';
import { noop } from '~/core/noop';
import { DialogLayer } from './DialogLayer';
import { ModalInputBody } from './ModalInputBody';
import { ModalPasswordBody } from './ModalPasswordBody';
import { ModalAlertBody, ModalQuestionBody, ModalWarningBody } from './messageBodies';
import type { ModalDesignProps } from './modalProps';

/** A card over the dimmed screen: a question, a warning or a message, or a field for a pay password or a text. */
export function ModalDesign(props: ModalDesignProps) {
  const { visible = false, content, onCancel = noop } = props;
  const keptText = useRef(typeof content === 'string' ? content : '');
  if (!visible) return null;
  const cancel = () => {
    keptText.current = '';
    onCancel();
  };
  return (
    <DialogLayer title={props.title} onDismiss={cancel}>
      <Body {...props} onCancel={cancel} keptText={keptText} />
    </DialogLayer>
  );
}

function Body(props: ModalDesignProps & { keptText: { current: string } }) {
  switch (props.type) {
    case undefined:
    case 'default':
      return <ModalQuestionBody {...props} />;
    case 'warning':
      return <ModalWarningBody {...props} />;
    case 'tip':
      return <ModalAlertBody {...props} />;
    case 'password':
      return <ModalPasswordBody {...props} />;
    case 'email':
      return <ModalInputBody {...props} />;
  }
}
