// Writes software surfaces as PNG files and reads the browser's pictures, with nothing but Node's own compression.
import { writeFileSync } from 'node:fs';
import { crc32, deflateSync, inflateSync } from 'node:zlib';
import type { Surface } from '../app/src/art/surface';

function chunk(kind: string, body: Buffer): Buffer {
  const out = Buffer.alloc(body.length + 12);
  out.writeUInt32BE(body.length, 0);
  out.write(kind, 4, 'latin1');
  body.copy(out, 8);
  out.writeUInt32BE(crc32(out.subarray(4, body.length + 8)) >>> 0, body.length + 8);
  return out;
}

function pngOf(surface: Surface): Buffer {
  const { width, height } = surface;
  const { data } = surface.getContext().getImageData(0, 0, width, height);
  const rows = Buffer.alloc((width * 4 + 1) * height);
  for (let y = 0; y < height; y++) rows.set(data.subarray(y * width * 4, (y + 1) * width * 4), y * (width * 4 + 1) + 1);
  const head = Buffer.alloc(13);
  head.writeUInt32BE(width, 0);
  head.writeUInt32BE(height, 4);
  head.set([8, 6, 0, 0, 0], 8);
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  return Buffer.concat([
    signature,
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

export const savePng = (surface: Surface, path: string) => writeFileSync(path, pngOf(surface));

export interface Pixels {
  width: number;
  height: number;
  /** Bytes of a pixel: red, green, blue, and maybe how solid it is. */
  depth: number;
  data: Buffer;
}

/** What a row's filter expects at a byte, from those to its left, above it, and left above it. */
function expected(filter: number, left: number, up: number, corner: number): number {
  if (filter < 3) return [0, left, up][filter];
  if (filter === 3) return (left + up) >> 1;
  const [toLeft, toUp, toCorner] = [up - corner, left - corner, left + up - 2 * corner].map(Math.abs);
  return toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner;
}

/** A screenshot's pixels. */
export function readPng(file: Buffer): Pixels {
  const [width, height] = [file.readUInt32BE(16), file.readUInt32BE(20)];
  const depth = file[25] === 6 ? 4 : 3;
  const packed: Buffer[] = [];
  for (let at = 8; at < file.length; at += file.readUInt32BE(at) + 12)
    if (file.toString('latin1', at + 4, at + 8) === 'IDAT')
      packed.push(file.subarray(at + 8, at + 8 + file.readUInt32BE(at)));
  const rows = inflateSync(Buffer.concat(packed));
  const long = width * depth;
  const data = Buffer.alloc(long * height);
  for (let y = 0, to = 0; y < height; y++) {
    const from = y * (long + 1) + 1;
    const filter = rows[from - 1];
    for (let x = 0; x < long; x++, to++) {
      const left = x < depth ? 0 : data[to - depth];
      const up = y ? data[to - long] : 0;
      data[to] = rows[from + x] + (filter && expected(filter, left, up, y && x >= depth ? data[to - long - depth] : 0));
    }
  }
  return { width, height, depth, data };
}
