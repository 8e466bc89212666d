import type { ModalProps } from '~/uilib/components/modal/modalProps';
import { KitModal } from './KitModal';
import { PromptModal, type PromptModalProps } from './PromptModal';

type PromptProps = PromptModalProps & Required<Pick<PromptModalProps, 'footer'>>;

/** With a `footer`, a prompt around the children. Otherwise one of the ready-made dialogs, which show `content`. */
export function TyModal(props: PromptProps | (ModalProps & { footer?: undefined; children?: undefined })) {
  return props.footer ? <PromptModal {...props} /> : <KitModal {...props} />;
}
