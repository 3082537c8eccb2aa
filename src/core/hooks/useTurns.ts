import { useState } from 'react';

function createTurns() {
  let last: Promise<unknown> = Promise.resolve();
  let unfinished = 0;
  /** `isLast` returns whether no other work is waiting. */
  return (work: (isLast: () => boolean) => Promise<void>) => {
    unfinished += 1;
    const done = last.then(() => work(() => unfinished === 1)).finally(() => (unfinished -= 1));
    last = done.catch(() => {});
    return done;
  };
}

/** Runs writes one after the other, so that the server hears them in the order in which they were made. */
export const useTurns = () => useState(createTurns)[0];
