/**
 * Tells hex colours and colour variables apart by their text, and converts between hex and hue,
 * saturation and value. The two conversions are opposites, but only hsvToHex rounds, and hexToHsv
 * ignores an alpha pair.
 */
export const isHexColor = (text: string) => /^#([\da-f]{8}|[\da-f]{6}|[\da-f]{3})$/i.test(text);

export const isColorVariable = (text: string) => /^var\(--color-[^()]+\)$/.test(text);

/** Hue in degrees, saturation and value in per cent. */
export function hsvToHex(hue = 0, saturation = 100, value = 100): string {
  // The offsets 5, 3 and 1 shift one curve for red, green and blue. With hue 120, k is 1, 5 and 3,
  // which gives #00ff00.
  const channel = (offset: number) => {
    const k = (offset + hue / 60) % 6;
    const strength = 1 - (saturation / 100) * Math.max(0, Math.min(k, 4 - k, 1));
    return Math.round((value / 100) * strength * 255)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${channel(5)}${channel(3)}${channel(1)}`;
}

/** Not rounded, so that converting back gives the same colour. */
export function hexToHsv(hex: string): [hue: number, saturation: number, value: number] {
  const digits = hex.replace('#', '');
  // Doubles each short digit: "0f0" becomes "00ff00".
  const long = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const [red = 0, green = 0, blue = 0] = [0, 2, 4].map((at) => parseInt(long.slice(at, at + 2), 16) / 255);
  const value = Math.max(red, green, blue);
  const range = value - Math.min(red, green, blue);
  // Greys have no hue, and black would divide by zero below.
  if (!range) return [0, 0, value * 100];
  // Adding 6 keeps the hue of pinkish reds positive; the remainder below brings it back under 360.
  const sector =
    value === red
      ? (green - blue) / range + 6
      : value === green
        ? (blue - red) / range + 2
        : (red - green) / range + 4;
  return [(sector % 6) * 60, (range / value) * 100, value * 100];
}
