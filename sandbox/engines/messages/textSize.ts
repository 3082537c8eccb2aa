// How a text message is counted. Plain letters take 7 bits; one other character makes the whole message take 16.
const PLAIN =
  '@£$¥èéùìòÇ\nØø\rÅåΔ_ΦΓΛΩΠΨΣΘΞÆæßÉ !"#¤%&\'()*+,-./0123456789:;<=>?¡ABCDEFGHIJKLMNOPQRSTUVWXYZÄÖÑÜ§¿abcdefghijklmnopqrstuvwxyzäöñüà';
const PLAIN_BUT_TWICE = '^{}\\[~]|€';
const MOST_PARTS = 4;

export function textSizeOf(text: string) {
  const characters = [...text];
  const isPlain = characters.every((one) => PLAIN.includes(one) || PLAIN_BUT_TWICE.includes(one));
  const size = isPlain
    ? characters.length + characters.filter((one) => PLAIN_BUT_TWICE.includes(one)).length
    : text.length;
  // Where there are several parts, each says in a few characters which one it is.
  const [alone, among] = isPlain ? [160, 153] : [70, 67];
  const segments = size <= alone ? 1 : Math.ceil(size / among);
  return { size, segments, segmentLimit: segments > 1 ? among : alone, totalLimit: MOST_PARTS * among };
}
