import { foldText } from '#src/core/values/foldText.ts';
import { mentionNameOf } from './parseMentions.ts';

const WIDTH = 336;
const FREE = 8;
const HEIGHT = 276;
const GAP = 4;

interface Window {
  width: number;
  height: number;
}

interface Trigger {
  /** Where the "@" stands on the screen. */
  x: number;
  y: number;
  lineHeight: number;
}

/** Above the "@", or below it where there is no room, and never over the window's edge. */
export function placeMentionSuggestions({ x, y, lineHeight }: Trigger, { width, height }: Window) {
  const left = Math.min(x, width - WIDTH - FREE);
  return y >= HEIGHT ? { left, bottom: height - y + GAP } : { left, top: y + lineHeight + GAP };
}

const PERSON = /(?:^|\s)@([^\s@][^@\n]*|)$/;

/** The text between the last "@" and the caret, with the position of that "@"; undefined if nobody is mentioned. */
export function readMentionQuery(text: string, caret: number) {
  const found = PERSON.exec(text.slice(0, caret));
  if (!found) return undefined;
  const query = found[1]!;
  return { query, index: caret - query.length - 1 };
}

const MOST = 8;

interface Person {
  id: string;
  name?: string;
}

/** The people whom the letters after the "@" may mean: names that begin with them, then names that contain them. */
export function findMentioned<Found extends Person>(people: readonly Found[], query: string): Found[] {
  const typed = foldText(query);
  const rankOf = (person: Person) => {
    const name = foldText(mentionNameOf(person));
    if (name.startsWith(typed)) return 0;
    return name.includes(typed) ? 1 : 2;
  };
  return people
    .filter((person) => rankOf(person) < 2)
    .toSorted((a, b) => rankOf(a) - rankOf(b))
    .slice(0, MOST);
}
