import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { succeeded } from '~/core/request/answer';

/**
 * The address under which a document can be opened. Documents in private storage need one from the server; undefined if
 * it returns none.
 */
export async function getDownloadUrl(path: string): Promise<string | undefined> {
  if (!config.PRIVATE_STORES.some((name: string) => path.includes(name))) return path;
  const answer = await ask('POST /fileAuthorPath', { body: { path } });
  return succeeded(answer) ? answer.context : undefined;
}
