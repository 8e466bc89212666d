import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { succeeded } from '~/core/request/answer';

/** The address for opening a document. For private storage the server provides it; undefined if it doesn't. */
export async function getDownloadUrl(path: string): Promise<string | undefined> {
  if (!config.PRIVATE_STORES.some((name: string) => path.includes(name))) return path;
  const answer = await ask('POST /fileAuthorPath', { body: { path } });
  return succeeded(answer) ? answer.context : undefined;
}
