/*
 * Draws a striped picture from sine waves and packs it as a PNG by hand. Pixels are indexes into a
 * palette that blends the two colours, and finished pictures are kept in memory by seed and
 * colours.
 */
import { crc32, deflateSync } from 'node:zlib';

const SIDE = 640;
const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);

/**
 * The length counts the content alone, while the checksum covers the type as well.
 */
function chunk(type: string, content: Buffer) {
  const named = Buffer.concat([Buffer.from(type, 'latin1'), content]);
  const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(content.length);
  sum.writeUInt32BE(crc32(named));
  return Buffer.concat([length, named, sum]);
}

type Colour = readonly [red: number, green: number, blue: number];
const painted = new Map<string, Buffer>();

/** A demo salon's photo: strands of hair between two colours, as a PNG. */
export function paintPicture(seed: number, dark: Colour, light: Colour): Buffer {
  const name = [seed, ...dark, ...light].join();
  const known = painted.get(name);
  if (known) return known;

  // Step 0 is `dark` and step 255 is `light`: from 10 to 110, step 51 gives 30.
  const palette = Buffer.from(
    Array.from({ length: 256 }, (_, step) =>
      dark.map((from, at) => Math.round(from + ((light[at]! - from) * step) / 255)),
    ).flat(),
  );
  // Each row starts with one extra byte, left at 0, which tells PNG readers that the row is
  // unfiltered.
  const rows = Buffer.alloc(SIDE * (SIDE + 1));
  for (let y = 0; y < SIDE; y++)
    for (let x = 0; x < SIDE; x++) {
      const strand = x / 46 + Math.sin(y / 150 + seed) * 2.2 + Math.sin(y / 57 + seed * 3) * 0.35;
      const shine = Math.cos((y - x * 0.25) / 170 + seed) * 0.3;
      const value = 0.5 + Math.sin(strand) * 0.22 + Math.sin(strand * 5.3) * 0.07 + shine;
      // The waves can add up to 1.09 or -0.09, hence the clamp before scaling to an index.
      rows[y * (SIDE + 1) + x + 1] = Math.round(Math.min(Math.max(value, 0), 1) * 255);
    }
  const head = Buffer.alloc(13);
  head.writeUInt32BE(SIDE, 0);
  head.writeUInt32BE(SIDE, 4);
  // Eight bits, from a palette.
  head.set([8, 3], 8);
  const picture = Buffer.concat([
    SIGNATURE,
    chunk('IHDR', head),
    chunk('PLTE', palette),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
  // Later calls get this same buffer, so callers must not write to it.
  painted.set(name, picture);
  return picture;
}
