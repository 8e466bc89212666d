import { ask } from '~/api/ask';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import { type ApiResponse, succeeded } from '~/core/request/answer';

/** Reduces the answer to the card itself. A success without a card counts as a failure. */
export async function loadCard(id: UserGiftCardInfoVO['userGiftCardId']): Promise<ApiResponse<UserGiftCardInfoVO>> {
  const answer = await ask('POST /userGiftCard/getUserGiftCardDetail', { body: { userGiftCardId: id } });
  const card = answer.context?.userGiftCardInfoVO;
  return succeeded(answer) && !card ? { code: '' } : { ...answer, context: card };
}
