import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { formatBy } from '~/core/util/date';
import { periodText } from '~/tykit/biz/credit/words';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const day = (time: string | undefined) => time && formatBy(time, 'YYYY-MM-DD');

/** One period of the buyer's credit, and its limit. */
export default function CreditReturnDetail({ route }: ScreenProps<'CreditReturnDetail'>) {
  const { id = '' } = route.params;
  return (
    <LoadedPage title="额度恢复详情" load={() => ask('GET /credit/account/history-recover-detail/:id', { id })}>
      {({ usedStatus, creditAmount = 0, startTime, endTime }) => (
        <Rows>
          <FormItem labelName="当前状态" placeholder={periodText(usedStatus)} />
          <FormItem labelName="授信额度" placeholder={`¥${creditAmount.toFixed(2)}`} />
          <FormItem labelName="恢复时间" placeholder={day(startTime)} />
          <FormItem labelName="到期时间" placeholder={day(endTime)} />
        </Rows>
      )}
    </LoadedPage>
  );
}
