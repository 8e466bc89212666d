import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { succeeded } from '~/core/request/answer';

/** The address at which a paper can be seen; absent when the server gives out none. */
export async function getDownloadUrl(path: string): Promise<string | undefined> {
  if (!config.PRIVATE_STORES.some((name: string) => path.includes(name))) return path;
  const answer = await ask('POST /fileAuthorPath', { body: { path } });
  return succeeded(answer) ? answer.context : undefined;
}
