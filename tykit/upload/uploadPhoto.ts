import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { attachPhoto } from '~/platform/photoFiles';
import type { Photo, Picked } from '~/platform/photos';

export type NamedPhoto = Photo & { name: string };

const FORMATS = ['.jpg', '.jpeg', '.png', '.gif', '.heic'];
const MEGABYTE = 1_048_576;

function refuse(why: string): undefined {
  tip(why);
}

/** What was picked, if it can be uploaded; otherwise the user is told why not. */
export function acceptPhoto(picked: Picked, megabytes: number): NamedPhoto | undefined {
  if (picked === 'no camera') return refuse('camera not available on device!');
  if (picked === 'none') return refuse('您已取消上传图片');
  const { uri, name = uri.slice(uri.lastIndexOf('/') + 1), size = 0 } = picked;
  const dot = name.lastIndexOf('.');
  const extension = name.slice(dot).toLowerCase();
  if (dot < 0 || !FORMATS.includes(extension)) return refuse('图片格式不正确');
  if (size >= megabytes * MEGABYTE) return refuse(`图片尺寸过大，请重新上传，不能超过${megabytes}M`);
  return { ...picked, name: name.slice(0, dot) + extension };
}

/** Hands a form with a photo to the server, which says by what it knows it. */
export type Sending = (body: FormData) => Promise<ApiResponse<string | undefined>>;

const toCommon: Sending = async (body) => {
  const answer = await ask('POST /common/uploadResource?resourceType', { resourceType: 'IMAGE', body });
  return { ...answer, context: answer.context?.[0] };
};

/** Gives the address under which the server keeps the photo, or an empty text when it doesn't. */
export async function uploadPhoto(photo: NamedPhoto, send = toCommon): Promise<string> {
  const body = new FormData();
  tip('正在上传，请稍候...');
  try {
    await attachPhoto(body, 'uploadFile', photo, photo.name);
  } catch {
    tip('图片格式不正确');
    return '';
  }
  const answer = await send(body);
  if (!succeeded(answer) || !answer.context) {
    // The server's reasons are about files, not about pictures.
    tipFailure(isDecided(answer) ? { ...answer, message: '上传失败' } : answer);
    return '';
  }
  tip('上传成功!');
  return answer.context;
}
