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

/** Returns the picked photo if it can be uploaded; otherwise tells the user why not. */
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

/** Sends a form with a photo to the server. The answer's context is the photo's address. */
export type Sending = (body: FormData) => Promise<ApiResponse<string | undefined>>;

const toCommon: Sending = async (body) => {
  const answer = await ask('POST /common/uploadResource?resourceType', { resourceType: 'IMAGE', body });
  return { ...answer, context: answer.context?.[0] };
};

/** Uploads a photo and returns its address, or an empty text if that failed. */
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
    // The server's own messages are about files, not pictures.
    tipFailure(isDecided(answer) ? { ...answer, message: '上传失败' } : answer);
    return '';
  }
  tip('上传成功!');
  return answer.context;
}
