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
const LINK = new RegExp(String.raw`${LABELLED}|(?<![\p{L}\d-])(?:${WITH_SCHEME}|${WWW}|${DOMAIN})`, 'giu');
const WITHOUT_SCHEME = new RegExp(`^(?:${WWW}|${DOMAIN})$`, 'i');

const withScheme = (address: string) => (WITHOUT_SCHEME.test(address) ? `https://${address}` : address);

/** The text may come from a client, so unsafe addresses remain plain text. */
export function splitAtLinks(content: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  let end = 0;
  for (const { 0: whole, index, groups } of content.matchAll(LINK)) {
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
