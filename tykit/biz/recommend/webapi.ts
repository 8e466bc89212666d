import { ask } from '~/api/ask';
import type { RecommendationClick, RecommendationRequest } from '~/api/records/recommendations';
import { isLoginOrNotOpen } from '../account/loggedIn';

/** Recommendations for a place in the app, for the customer or for a visitor. */
export const getRecommendation = (body: RecommendationRequest) =>
  ask(`POST /intelligent-recommendation/goods-list/get${isLoginOrNotOpen() ? '' : '/unLogin'}`, { body });

/** Reports that the customer has opened a recommendation. */
export async function clickRecommendation(body: RecommendationClick): Promise<void> {
  if (isLoginOrNotOpen()) await ask('POST /intelligent-recommendation/goods/click', { body });
}
