import type { Id } from '~/api/records/common';
import type { FreightInfo } from '~/api/records/unconfirmed';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Text } from '~/tykit/Text';
import { collectGoods } from '../collectGoods';
import { DetailRow } from './DetailRow';

/** The freight of the goods. The empty row keeps its place while the freight is loading. */
export const FreightRow = ({ freight, onPress }: { freight?: FreightInfo; onPress: () => void }) => (
  <DetailRow label="运费" onPress={freight?.freightDescribe ? onPress : undefined}>
    {freight?.freightDescribe ?? ''}
  </DetailRow>
);

interface FreightRuleProps {
  visible: boolean;
  freight?: FreightInfo;
  sku: { goodsInfoId: string; storeId?: Id };
  onClose: () => void;
}

/** The freight rule. If there is a threshold for free delivery, a button opens goods that help to reach it. */
export function FreightRuleModal({ visible, freight = {}, sku, onClose }: FreightRuleProps) {
  const { freightDescribe = '', collectFlag } = freight;
  const confirm = () => {
    if (collectFlag) collectGoods(freight, { storeId: sku.storeId, goodsInfoIds: [sku.goodsInfoId] });
    onClose();
  };
  return (
    <TyModal
      visible={visible}
      title="运费规则"
      footer={[
        { text: '取消', onPress: onClose },
        { text: collectFlag ? '去凑单' : '确定', onPress: confirm },
      ]}
      onClose={onClose}
      bodyStyle={{ gap: 8 }}
    >
      <Text style={{ textAlign: 'center' }}>{freightDescribe}</Text>
      {collectFlag ? (
        <Text style={{ fontSize: 12, color: look.soft, textAlign: 'center' }}>
          包邮金额计算会排除优惠活动优惠的金额
        </Text>
      ) : null}
    </TyModal>
  );
}
