import { type ReactElement, useRef, useState } from 'react';
import { ask } from '~/api/ask';
import type { AppMessagePageResponse, AppMessageVO } from '~/api/records/messages';
import { oneAtATime } from '~/core/oneAtATime';
import { succeeded, tipFailure } from '~/core/request/answer';
import { parseJson } from '~/core/util/text';
import { pageReplace } from '~/tykit/biz/pages/pageReplace';
import { TyListView } from '~/tykit/list/TyListView';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { MessageRow, TwoWeeksAgo } from './MessageRow';
import { isOld } from './times';

interface MessageListProps {
  /** 0 offers, 1 notices; absent: all. */
  messageType?: number;
  /** Called with the numbers of unread messages, which each page contains. */
  onCounts?: (counts: AppMessagePageResponse) => void;
  /** Called once with a function that updates the list. */
  saveRenew?: (renew: () => Promise<void>) => void;
  renderHeader?: () => ReactElement;
}

/** Messages to the buyer. A tap opens the screen of a message, a swipe offers to delete it. */
export function MessageList({ messageType, onCounts, saveRenew, renderHeader }: MessageListProps) {
  const renew = useRef<() => Promise<void>>(undefined);
  /** Id of the first message in the whole list that is older than two weeks. */
  const [firstOld, setFirstOld] = useState<string>();

  const take = ({ appMessageVOPage, ...counts }: AppMessagePageResponse) => {
    const { content = [], first } = appMessageVOPage ?? {};
    const old = content.find(({ sendTime }) => isOld(sendTime))?.appMessageId;
    setFirstOld((before) => (first ? old : (before ?? old)));
    onCounts?.(counts);
  };
  const open = async ({ appMessageId: id, isRead, routeParam }: AppMessageVO) => {
    const marked = isRead ? undefined : ask('PUT /appMessage/setMessageRead/:id', { id });
    pageReplace(parseJson(routeParam));
    if (!marked) return;
    await marked;
    await renew.current?.();
  };
  const remove = async ({ appMessageId: id }: AppMessageVO) => {
    await oneAtATime(`message ${id}`, async () => {
      const answer = await ask('DELETE /appMessage/delete/:id', { id });
      if (succeeded(answer)) return true;
      tipFailure(answer);
      return undefined;
    });
    await renew.current?.();
  };
  return (
    <TyListView
      url="/appMessage/page"
      dataPropsName="context.appMessageVOPage.content"
      params={{ messageType }}
      pageSize={15}
      keyProps="appMessageId"
      isOrder
      showsVerticalScrollIndicator={false}
      onDataReached={(answer) => succeeded(answer) && take(answer.context)}
      toRefresh={(_reload, bring) => {
        renew.current = bring;
        saveRenew?.(bring);
      }}
      renderHeader={renderHeader}
      extraData={firstOld}
      renderRow={(message, old) => (
        <>
          {message.appMessageId === old && <TwoWeeksAgo />}
          <MessageRow message={message} onOpen={() => void open(message)} onDelete={() => void remove(message)} />
        </>
      )}
      renderEmpty={() => <TYEmpty emptyImg="empty" desc="暂无消息哦～" marginTop={260} />}
    />
  );
}
