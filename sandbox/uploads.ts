import { type Area, held, type Mall, refuse } from './mall';

/** A file of a form, as it comes in. */
interface FormFile {
  name: string;
  type: string;
  /** In Base64. */
  data: string;
}

const kept = held(() => new Map<string, FormFile>());

/** What was uploaded to this address. */
export function uploaded(mall: Mall, address: string): { type: string; content: Buffer } | undefined {
  const file = kept(mall).get(address);
  return file && { type: file.type, content: Buffer.from(file.data, 'base64') };
}

export const uploads: Area = {
  everybody: {
    'POST /common/uploadResource': ({ mall, body }) => {
      const file = (body as { uploadFile?: FormFile }).uploadFile;
      if (!file?.data) return refuse('K000009', '请选择要上传的文件');
      if (!file.type.startsWith('image/')) return refuse('K000009', '只能上传图片');
      const files = kept(mall);
      const address = `/uploads/${files.size + 1}${/\.\w+$/.exec(file.name)?.[0] ?? ''}`;
      files.set(address, file);
      return [address];
    },
  },
};
