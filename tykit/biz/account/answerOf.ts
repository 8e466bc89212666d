import type { ApiResponse } from '../../../core/request/answer';

/** A rejected request is an answer like any other: the user is told, and the form stays as it is. */
export const answerOf = <T>(request: Promise<ApiResponse<T>>): Promise<ApiResponse<T>> =>
  request.catch((failure: ApiResponse<T>) => failure);
