import { useEffect, useEffectEvent, useState } from 'react';
import { tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { alertFailure, succeeded } from '~/core/request/answer';
import { storedLogin } from '../account/loggedIn';
import { addToOwnShop } from '../reselling/ownShop';
import { GoodsPoster } from './GoodsPoster';
import { fetchQrCode, fetchSharer, type GoodsShare, type Sharer } from './goodsShare';
import { PosterSheet } from './PosterSheet';
import { ShareRecordApi } from './webapi';

interface GoodsShareModalProps extends GoodsShare {
  /** The price of the goods in points. */
  pointsGoods?: { points?: number };
  /** The group-buying activity of the goods. If given, the share is recorded for it. */
  grouponActivityId?: string;
  /** Also adds the goods to the distributor's own shop. */
  addSelfShop?: boolean;
  closeVisible?: () => void;
}

/** Shares a product as a poster. Owners mount it only while it is open. */
export function GoodsShareModal(props: GoodsShareModalProps) {
  const { goodsInfo, pointsGoods, grouponNo, grouponActivityId, addSelfShop, closeVisible = noop } = props;
  const [qrCode, setQrCode] = useState('');
  const [sharer, setSharer] = useState<Sharer>({});
  const [isReady, setReady] = useState(false);

  const open = useEffectEvent(async (isOpen: () => boolean) => {
    const login = await storedLogin();
    if (!login) return setReady(true);
    if (addSelfShop) {
      addToOwnShop(goodsInfo).then((answer) => succeeded(answer) || alertFailure(answer));
    }
    void fetchSharer().then(setSharer);
    const answer = await fetchQrCode(props, login.customerId);
    if (!isOpen()) return;
    if (succeeded(answer) && answer.context) {
      setQrCode(answer.context);
      return setReady(true);
    }
    tip('功能不可用');
    closeVisible();
  });
  useEffect(() => {
    let isOpen = true;
    void open(() => isOpen);
    return () => {
      isOpen = false;
    };
  }, []);

  /** The record of a share within a group-buying activity. Empty without an activity, undefined for a visitor. */
  const shareRecord = async () => {
    if (!grouponActivityId) return {};
    const customerId = (await storedLogin())?.customerId;
    const { goodsInfoId, goodsId, storeId, companyInfoId } = goodsInfo;
    return customerId ? { grouponActivityId, goodsInfoId, storeId, companyInfoId, customerId, goodsId } : undefined;
  };
  const recordSave = async () => {
    const record = await shareRecord();
    if (!grouponActivityId || !record) return;
    await ShareRecordApi.saveGrouponShareRecord({ ...record, shareChannel: 6, terminalSource: 3 });
  };

  return (
    <PosterSheet
      isReady={isReady}
      shareRecord={shareRecord}
      onSave={() => void recordSave().catch(noop)}
      onClose={closeVisible}
    >
      <GoodsPoster
        goods={goodsInfo}
        buyPoint={pointsGoods?.points}
        groupPrice={grouponNo ? goodsInfo.grouponPrice : undefined}
        sharer={sharer}
        qrCode={qrCode}
      />
    </PosterSheet>
  );
}
