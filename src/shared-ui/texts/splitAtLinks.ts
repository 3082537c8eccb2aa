import { isSafeLink } from '#src/localisation/texts/isSafeLink.ts';

interface TextPiece {
  text: string;
  /** The link's address; undefined for plain text. */
  address?: string;
  /** The link was written as `[label](address)`. */
  isLabelled?: boolean;
}

const LABELLED = String.raw`\[(?<label>[^[\]\n]+)\]\((?<target>(?:[^()\n]|\([^()\n]*\))+)\)`;
const WITH_SCHEME = String.raw`https?://[^\s./]+\.\S+`;
const WWW = String.raw`www[.-]\S+`;
// A name before an @ sign is an email address.
const DOMAIN = String.raw`[a-z][a-z\d-]*(?:\.[a-z]{2,})+(?![\w.+-]*@)(?:/\S*)?`;
const START = String.raw`(?<![\p{L}\d-])`;
const LINK = new RegExp(`${LABELLED}|${START}(?:${WITH_SCHEME}|${WWW}|${DOMAIN})`, 'giu');
const WHOLE_ADDRESS = new RegExp(`${START}(?:${WITH_SCHEME}|${WWW})`, 'giu');
const WITHOUT_SCHEME = new RegExp(`^(?:${WWW}|${DOMAIN})$`, 'i');

const withScheme = (address: string) => (WITHOUT_SCHEME.test(address) ? `https://${address}` : address);

/** A sentence goes on after the address. A bracket belongs to the address if it was opened there. */
function withoutPunctuation(address: string): string {
  const end = /(?:[.,;:!?'"’”»…]|[)\]}>])$/.exec(address)?.[0];
  const opening = end && { ')': '(', ']': '[', '}': '{', '>': '<' }[end];
  const isOpened = opening && address.split(opening).length >= address.split(end!).length;
  return end && !isOpened ? withoutPunctuation(address.slice(0, -1)) : address;
}

/**
 * The text may come from a client, so unsafe addresses remain plain text. `isMail`: nobody writes labels there, and a
 * name with a dot may be half of an email address.
 */
export function splitAtLinks(content: string, { isMail = false } = {}): TextPiece[] {
  const pieces: TextPiece[] = [];
  let end = 0;
  for (const { 0: found, index, groups } of content.matchAll(isMail ? WHOLE_ADDRESS : LINK)) {
    const whole = groups?.label ? found : withoutPunctuation(found);
    const address = withScheme(groups?.target?.trim() ?? whole);
    if (!isSafeLink(address)) continue;
    pieces.push(
      { text: content.slice(end, index) },
      { text: groups?.label ?? whole, address, isLabelled: Boolean(groups?.label) },
    );
    end = index + whole.length;
  }
  return [...pieces, { text: content.slice(end) }].filter(({ text }) => text);
}
