/** Variables and entities stay whole. */
const PIECE = /<span\b[^]*?<\/span>|<(\/?)([a-z]+)[^>]*>|&#?\w+;|[^]/giu;

/** An HTML text as if somebody typed it. Each part is whole. */
export function* streamHtml(html: string): Generator<string> {
  const open: string[] = [];
  let typed = '';
  for (const [piece, slash, tag] of html.matchAll(PIECE)) {
    typed += piece;
    if (tag && tag !== 'br') {
      if (slash) open.pop();
      else open.push(tag);
    } else
      yield (
        typed +
        open
          .toReversed()
          .map((one) => `</${one}>`)
          .join('')
      );
  }
}
