import type { TradeItemVO } from '~/api/records/trade';
import { addZero } from '~/core/util/format';
import { GiftTag } from '~/tykit/biz/checkout/GoodsLines';
import { SkuRow } from '~/tykit/biz/orders/SkuRow';
import { Check } from '~/tykit/check/Check';
import { KitLabel } from '~/tykit/labels/KitLabel';

interface ExtrasProps {
  gifts: readonly TradeItemVO[];
  preferential: readonly TradeItemVO[];
  /** Also lists the extras that the buyer keeps, and marks those that go back. */
  showsAll?: boolean;
}

/** The extras of the order: gifts, and goods bought at a special price. The buyer can't choose them. */
export function Extras({ gifts, preferential, showsAll }: ExtrasProps) {
  const isShown = ({ num }: TradeItemVO) => showsAll || num > 0;
  const mark = ({ num, skuName }: TradeItemVO) => showsAll && <Check checked={num > 0} disable label={skuName} />;
  return (
    <>
      {gifts.filter(isShown).map((gift, at) => (
        <SkuRow
          key={`gift${at}`}
          item={gift}
          tag={<GiftTag />}
          check={mark(gift)}
          price={`¥${addZero(gift.price)}`}
          count={`×${gift.num}`}
        />
      ))}
      {preferential.filter(isShown).map((offer, at) => (
        <SkuRow
          key={`offer${at}`}
          item={offer}
          tag={<KitLabel type="red" name="换购" />}
          check={mark(offer)}
          price={`换购价 ¥${addZero(offer.splitPrice)}`}
          count={`×${offer.num}`}
        />
      ))}
    </>
  );
}
