import { useRef } from 'react';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { joinStored } from '#src/shared-ui/forms/joinStored.tsx';

interface Versions<Values> extends Pick<StoredValues<Values>, 'isWhole'> {
  /** When this person began. */
  before: Values;
  mine: Values;
  stored: Values;
}

/**
 * For an editor that is no form. Gives this person's changes laid over the newest record; nothing when she was asked
 * which of two to keep and went back.
 */
export function useJoinWithStored<Values>(describe: StoredValues<Values>['describe']) {
  const sent = useRef<Values[]>([]);
  return async (versions: Versions<Values>) => {
    const joined = await joinStored({ ...versions, sent: sent.current }, new Map(), describe);
    if (joined !== undefined) sent.current.push(joined);
    return joined;
  };
}
