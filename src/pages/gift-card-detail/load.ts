import { ask } from '~/api/ask';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import { type ApiResponse, succeeded } from '~/core/request/answer';

/** The answer with the card alone. One without a card has failed. */
export async function loadCard(id: UserGiftCardInfoVO['userGiftCardId']): Promise<ApiResponse<UserGiftCardInfoVO>> {
  const answer = await ask('POST /userGiftCard/getUserGiftCardDetail', { body: { userGiftCardId: id } });
  const card = answer.context?.userGiftCardInfoVO;
  return succeeded(answer) && !card ? { code: '' } : { ...answer, context: card };
}
