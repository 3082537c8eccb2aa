import type { Visit } from '#sandbox/http/Visit.ts';
import { drawing } from '#sandbox/storage/pictures.ts';

const POSTS = 15;

/** Every account at the sandbox's Instagram has posted as often; every fifth post is a video. */
export const postsOf = (visit: Visit, userName: string) =>
  Array.from({ length: POSTS }, (_, index) => {
    const number = POSTS - index;
    const shortcode = `${userName}-${number}`;
    const url = visit.addressOf(`/instagram/media/${shortcode}`);
    return { id: shortcode, number, shortcode, url, type: number % 5 === 3 ? 'VIDEO' : 'IMAGE' };
  });

/** Strands of hair, in a shade and a wave that follow from the post's code. */
export function drawPost(shortcode: string) {
  const seed = Buffer.from(shortcode).reduce((sum, byte) => (sum * 31 + byte * 47) % 9973, 0);
  const hue = (seed % 80) - 35;
  const swing = 40 + (seed % 70);
  const strands = Array.from({ length: 30 }, (_, index) => {
    const colour = `hsl(${hue + 360} 45% ${22 + ((index * 17 + seed) % 45)}%)`;
    return `<path d="M${index * 24 - 110} -20q${swing} 90 0 180t0 180t0 180" stroke="${colour}"/>`;
  });
  return drawing([0, 0, 480, 480], `<g fill="none" stroke-width="26">${strands.join('')}</g>`);
}
