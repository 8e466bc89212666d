import { useEffect, useState } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { Modal } from '~/uilib/components/modal';

interface ForbidNoticeProps {
  visible?: boolean;
  reason?: string;
  onClose: () => void;
}

/** Tells distributors that their shop was disabled, and why. */
export const ForbidNotice = ({ visible = true, reason, onClose }: ForbidNoticeProps) => (
  <Modal
    type="warning"
    visible={visible}
    title="您的店铺已被禁用"
    content="禁用状态无法享受分销权益，不可推广商品赚返利，且不可管理店铺"
    errorText={reason}
    showCancel={false}
    onOk={onClose}
    onCancel={onClose}
  />
);

/** `ForbidNotice` over all screens, opened by an event. */
export function StoreForbid() {
  const [{ visible, reason }, changeVisible] = useState<Events['store-forbid:visible']>({ visible: false });
  useEffect(() => msg.on('store-forbid:visible', changeVisible), []);
  const close = () => msg.emit('store-forbid:visible', { visible: false, reason });
  return <ForbidNotice visible={visible} reason={reason} onClose={close} />;
}
