interface MentionSegment {
  text: string;
  isMention: boolean;
  /** Only for mentions. */
  userId?: string;
}

interface Mentionable {
  id: string;
  name?: string;
}

/** The text after the "@". */
export const mentionNameOf = ({ id, name }: Mentionable) => name || id;

function findAll(text: string, searched: string) {
  const starts: number[] = [];
  for (
    let start = text.indexOf(searched);
    start >= 0;
    start = text.indexOf(searched, start + searched.length)
  )
    starts.push(start);
  return starts;
}

/** A text in pieces: the people that it calls by name, and the words between. "@Anna" is never Ann with an "a". */
export function parseMentions(text: string, users: readonly Mentionable[]): MentionSegment[] {
  if (!text) return [];
  const matches = users
    .map((user) => ({ userId: user.id, called: `@${mentionNameOf(user)}` }))
    .toSorted((a, b) => b.called.length - a.called.length)
    .flatMap(({ userId, called }) =>
      findAll(text, called).map((start) => ({ start, end: start + called.length, userId })),
    )
    .toSorted((a, b) => a.start - b.start);

  const segments: MentionSegment[] = [];
  let cursor = 0;
  for (const { start, end, userId } of matches) {
    if (start < cursor) continue;
    if (start > cursor) segments.push({ text: text.slice(cursor, start), isMention: false });
    segments.push({ text: text.slice(start, end), isMention: true, userId });
    cursor = end;
  }
  if (cursor < text.length) segments.push({ text: text.slice(cursor), isMention: false });
  return segments;
}
