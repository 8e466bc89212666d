import type { ModalProps } from '~/uilib/components/modal/modalProps';
import { KitModal } from './KitModal';
import { PromptModal, type PromptModalProps } from './PromptModal';

type PromptProps = PromptModalProps & Required<Pick<PromptModalProps, 'footer'>>;

/** With a `footer` of its own buttons a prompt around the children, otherwise one of the ready-made dialogs, which take their `content`. */
export function TyModal(props: PromptProps | (ModalProps & { footer?: undefined; children?: undefined })) {
  return props.footer ? <PromptModal {...props} /> : <KitModal {...props} />;
}
