import { keptReads, nextTurn, openReads, type OpenRead } from '#src/core/rest/openReads.ts';
import { holdsTypedText } from '#src/core/browser/typedText.ts';
import { holdsChanges } from '#src/core/routing/history.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { TableChange } from '#src/core/wire.ts';
import { lastUnansweredAt } from './writeKeys.ts';

/** In milliseconds. One write changes several tables, and a view may read again by itself. */
const PAUSE = 120;
/** While much is going on, open views are read again at most this often. */
const LONG_PAUSE = 1000;
/** The longest pause between two attempts while reads fail. */
const LONGEST_PAUSE = 60_000;

const EVERYTHING = '*';

/** Somebody who searches a list still wants to see what others change. */
const FORM_FIELDS = 'input:not([type=search]), textarea, select, [contenteditable]';

/** When each table, and each of its rows, last changed. */
const changes = new Map<string, number>();
/** The deleted rows, and when they were. */
const gone = new Map<string, number>();
let timer: ReturnType<typeof setTimeout> | undefined;
let pause = LONG_PAUSE;

function isBehind({ madeFrom, askedAt }: OpenRead) {
  for (const source of [...madeFrom, EVERYTHING])
    if ((changes.get(source) ?? 0) > askedAt) return madeFrom.size > 0;
  return false;
}

/**
 * Whoever deletes a record leaves its page first. If the answer is lost, they need the page to try again, and then even
 * a list stays: the page may have been made from one.
 */
function showsDeleted({ madeFrom }: OpenRead) {
  const isRecent = (time: number) => time + LONG_PAUSE > Date.now();
  const mayTryAgain = isRecent(lastUnansweredAt());
  return [...gone].some(([row, since]) =>
    madeFrom.has(row) ? mayTryAgain || isRecent(since) : mayTryAgain && madeFrom.has(row.split(':')[0]!),
  );
}

function catchUp() {
  // Nobody sees a page in the background, and nothing moves while somebody fills in a form.
  const isHeld = document.hidden || holdsChanges() || holdsTypedText(FORM_FIELDS);
  let isOver = !isHeld;
  let hasFailed = false;
  for (const [read, repeat] of openReads) {
    const isBehindNow = !isHeld && !read.isAsking && isBehind(read);
    const isDue = isBehindNow && !showsDeleted(read);
    if (isDue && !read.askedAt) hasFailed = true;
    if (isDue) void repeat(deepEqual);
    // An answer that is on its way may be older than the change.
    if (read.isAsking || isBehindNow !== isDue) isOver = false;
  }
  if (isOver) for (const known of [changes, gone]) known.clear();
  pause = hasFailed ? Math.min(pause * 2, LONGEST_PAUSE) : LONG_PAUSE;
  timer = isOver ? undefined : setTimeout(catchUp, pause);
}

/**
 * Without a change: the connection was lost for a while, and anything may have changed. `now` is its place in the order
 * of reads and changes.
 */
export function noteChange(change?: TableChange, now = nextTurn()) {
  const sources = change ? [change.table, ...change.ids.map((id) => `${change.table}:${id}`)] : [EVERYTHING];
  for (const source of sources) changes.set(source, now);
  if (change?.areGone) for (const row of sources.slice(1)) gone.set(row, Date.now());
  // Emptied first, or else a view would get the old answer again.
  for (const [kept, forget] of keptReads) if (isBehind(kept)) forget();
  if (pause > LONG_PAUSE) {
    clearTimeout(timer);
    timer = undefined;
  }
  timer ??= setTimeout(catchUp, PAUSE);
}
