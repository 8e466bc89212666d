import { type ReactElement, useState } from 'react';
import { ask } from '~/api/ask';
import type { AppMessagePageResponse, AppMessageVO } from '~/api/records/messages';
import { oneAtATime } from '~/core/oneAtATime';
import { succeeded, tipFailure } from '~/core/request/answer';
import { parseJson } from '~/core/util/text';
import { pageReplace } from '~/tykit/biz/pages/pageReplace';
import { TyListView } from '~/tykit/list/TyListView';
import type { ListLoads } from '~/tykit/list/useListLoads';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { MessageRow, TwoWeeksAgo } from './MessageRow';
import { isOld } from './times';

interface MessageListProps {
  list: ListLoads;
  /** 0 offers, 1 notices; absent: all. */
  messageType?: number;
  /** Called with the numbers of unread messages, which each page contains. */
  onCounts?: (counts: AppMessagePageResponse) => void;
  renderHeader?: () => ReactElement;
}

/** Messages to the buyer. A tap opens the screen of a message, a swipe offers to delete it. */
export function MessageList({ list, messageType, onCounts, renderHeader }: MessageListProps) {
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
    await list.renew();
  };
  const remove = async ({ appMessageId: id }: AppMessageVO) => {
    await oneAtATime(`message ${id}`, async () => {
      const answer = await ask('DELETE /appMessage/delete/:id', { id });
      if (succeeded(answer)) return true;
      tipFailure(answer);
      return undefined;
    });
    await list.renew();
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
      toRefresh={list.toRefresh}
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
