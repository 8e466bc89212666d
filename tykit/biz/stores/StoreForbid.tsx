import { useEffect, useState } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { Modal } from '~/uilib/components/modal';

/** Tells distributors that their shop has been disabled, and why. */
export function StoreForbid() {
  const [{ visible, reason }, changeVisible] = useState<Events['store-forbid:visible']>({ visible: false });
  useEffect(() => msg.on('store-forbid:visible', changeVisible), []);
  const close = () => msg.emit('store-forbid:visible', { visible: false, reason });
  return (
    <Modal
      type="warning"
      visible={visible}
      title="您的店铺已被禁用"
      content="禁用状态无法享受分销权益，不可推广商品赚返利，且不可管理店铺"
      errorText={reason}
      showCancel={false}
      onOk={close}
      onCancel={close}
    />
  );
}
