import { useEffect, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { refusalOf } from './refusalOf.ts';

/** A read whose answer is on the screen, or kept for later. */
export interface OpenRead {
  /** What its answers were made from: the names of tables, or "clients:5000001" for a single row. */
  madeFrom: Set<string>;
  /** The names of the answers, for a write that is joined with them. Open views, which read all day, do without. */
  answers?: string[];
  /** Its place in the order of reads and changes: clocks don't tell two in one millisecond apart. 0 if it has failed. */
  askedAt: number;
  isAsking?: boolean;
}

export const createRead = (): OpenRead => ({ madeFrom: new Set(), askedAt: 0 });

/** Reads again. What is on the screen stays as it is if the new answer is the same. */
type Repeat = (isSame: (one: unknown, other: unknown) => boolean) => unknown;

/** Those of open views. */
export const openReads = new Map<OpenRead, Repeat>();

/** Those whose answers are kept, each with the function that forgets them. */
export const keptReads = new Map<OpenRead, () => unknown>();

let turns = 0;
export const nextTurn = () => ++turns;

let asking: readonly OpenRead[] = [];

/** The reads that the requests starting now belong to. */
export const whoAsks = () => asking;

function askAs<Answer>(reads: readonly OpenRead[], ask: () => Answer): Answer {
  const before = asking;
  asking = reads;
  try {
    return ask();
  } finally {
    asking = before;
  }
}

/** Loads the code that a read needs. The requests of `ask` still belong to that read. */
export async function askAfterLoading<Code, Answer>(
  load: () => Promise<Code>,
  ask: (code: Code) => Promise<Answer>,
): Promise<Answer> {
  const reads = asking;
  const code = await load();
  return askAs(reads, () => ask(code));
}

/** The requests that start before `ask` returns belong to this read. */
export function askFor<Answer>(read: OpenRead, ask: () => Promise<Answer>): Promise<Answer> {
  read.askedAt = nextTurn();
  read.isAsking = true;
  const settle = () => void (read.isAsking = false);
  const answer = askAs([...asking, read], ask);
  answer.then(settle, (error: unknown) => {
    settle();
    // What has changed is still to be read.
    if (!refusalOf(error)) read.askedAt = 0;
  });
  return answer;
}

export function noteSources(sources: Iterable<string>, reads = asking) {
  for (const source of sources)
    for (const { madeFrom, answers } of reads)
      if (source.startsWith('@')) answers?.push(source);
      else madeFrom.add(source);
}

/** Every answer names the tables that it was made from. */
export const sourcesOf = ({ headers }: Response) =>
  headers.get('x-made-from')?.split(' ').map(decodeURIComponent) ?? [];

/** For a view with reads of its own: it sends them with `askFor`, and `useRepeat` says how to read again. */
export const useOpenRead = () => useState(createRead)[0];

/** Calls back once somebody has changed what the read has brought, and after a lost connection. */
export function useRepeat(read: OpenRead, repeat: Repeat) {
  const newest = useStableCallback(repeat);
  useEffect(() => {
    openReads.set(read, newest);
    return () => void openReads.delete(read);
  }, [read, newest]);
}
