import { randomUUID } from 'node:crypto';
import { type Area, held, type Mall, refuse } from './mall';

/** A file of a form. */
interface FormFile {
  name: string;
  type: string;
  /** In Base64. */
  data: string;
}

/** Accepted picture formats, recognised by their first bytes. The name and type of an upload can't be trusted. */
const kinds = [
  { extension: 'jpg', type: 'image/jpeg', begins: /^\xFF\xD8\xFF/ },
  { extension: 'png', type: 'image/png', begins: /^\x89PNG/ },
  { extension: 'gif', type: 'image/gif', begins: /^GIF8/ },
  { extension: 'heic', type: 'image/heic', begins: /^.{4}ftyp(hei|mif)/s },
];

const files = held(() => new Map<string, { type: string; content: Buffer }>());

/** The file uploaded to this address. */
export const uploaded = (mall: Mall, address: string) => files(mall).get(address);

export const uploads: Area = {
  everybody: {
    'POST /common/uploadResource': ({ mall, body }) => {
      const file = (body as { uploadFile?: FormFile }).uploadFile;
      if (!file?.data) return refuse('K000009', '请选择要上传的文件');
      const content = Buffer.from(file.data, 'base64');
      const kind = kinds.find(({ begins }) => begins.test(content.toString('latin1', 0, 16)));
      if (!kind) return refuse('K000009', '只能上传图片');
      // A random name, because business licences are stored here too and must not be found by guessing.
      const address = `/uploads/${randomUUID()}.${kind.extension}`;
      files(mall).set(address, { type: kind.type, content });
      return [address];
    },
  },
};
