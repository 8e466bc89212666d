/** A change that the storage service of a picture applies to the copy it sends. Lengths are in pixels. */
export type ImageOperation =
  | { type: 'TRESIZE'; opts: { w?: number; h?: number; m?: string } }
  | { type: 'TQUALITY'; opts: { Q?: number } }
  | { type: 'TCROP'; opts: { w?: number; h?: number; x?: number; y?: number; g?: string } }
  | { type: 'TBLUR'; opts: { r?: number; s?: number } }
  | { type: 'TROTATE'; opts: { r?: number } };

/** Builds the address of a changed copy for one storage service. */
export abstract class ProcessImageBase {
  constructor(readonly url: string) {}

  /** The address of the changed copy. An address that already has a query stays as it is. */
  handleParams(operations?: readonly ImageOperation[]): string {
    if (!this.url || this.url.includes('?') || !operations?.length) return this.url;
    const query = this.query(operations);
    return query ? `${this.url}?${query}` : this.url;
  }

  protected abstract query(operations: readonly ImageOperation[]): string;
}

/** For pictures whose storage service can't change them. */
export class PlainImageProcessor extends ProcessImageBase {
  protected query(): string {
    return '';
  }
}

/** ",w_375"; nothing for an absent value or 0. */
function part(name: string, value?: number | string): string {
  const written = typeof value === 'number' ? Math.trunc(value) : value;
  return written ? `,${name}_${written}` : '';
}

function step({ type, opts }: ImageOperation): string {
  switch (type) {
    case 'TRESIZE':
      return `/resize${part('w', opts.w)}${part('h', opts.h)},m_${opts.m || 'lfit'}`;
    case 'TQUALITY':
      return `/quality${part('Q', opts.Q || 100)}`;
    case 'TCROP':
      return `/crop${part('w', opts.w)}${part('h', opts.h)}${part('x', opts.x)}${part('y', opts.y)}${part('g', opts.g)}`;
    case 'TBLUR':
      return `/blur${part('r', opts.r)}${part('s', opts.s)}`;
    case 'TROTATE':
      return `/rotate,r_${Math.trunc(opts.r || 0)}`;
    default:
      return '';
  }
}

export class AliyunImageProcessor extends ProcessImageBase {
  protected query(operations: readonly ImageOperation[]): string {
    return `x-oss-process=image${operations.map(step).join('')}`;
  }
}

export class HuaweiImageProcessor extends ProcessImageBase {
  protected query(operations: readonly ImageOperation[]): string {
    return `x-image-process=image${operations.map(step).join('')}`;
  }
}

/** This service supports only `TRESIZE` here. */
export class TencentImageProcessor extends ProcessImageBase {
  protected query(operations: readonly ImageOperation[]): string {
    const resize = operations.find((operation) => operation.type === 'TRESIZE')?.opts;
    const side = (length?: number) => Math.trunc(length ?? 0) || '';
    return resize ? `imageMogr2/thumbnail/${side(resize.w)}x${side(resize.h)}` : '';
  }
}

/** This service sends pictures unchanged. */
export class JdImageProcessor extends PlainImageProcessor {}

type Processor = new (url: string) => ProcessImageBase;

const services: [domain: string, processor: Processor][] = [
  ['aliyuncs.com', AliyunImageProcessor],
  ['myhuaweicloud.com', HuaweiImageProcessor],
  ['myqcloud.com', TencentImageProcessor],
  ['jdcloud-oss.com', JdImageProcessor],
];

/** Chooses the processor by the host of a picture's address. */
export const ImageProcessorFactory = {
  get(address = ''): ProcessImageBase {
    const lower = address.toLowerCase();
    const host = /^(?:https?:)?\/\/([^/:?#]+)/.exec(lower)?.[1] ?? '';
    const service = services.find(([domain]) => host.endsWith(`.${domain}`));
    const Processor = service && !lower.endsWith('.gif') ? service[1] : PlainImageProcessor;
    return new Processor(address);
  },
};
