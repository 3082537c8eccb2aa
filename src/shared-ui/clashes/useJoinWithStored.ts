import { useRef } from 'react';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { joinStored } from '#src/shared-ui/forms/joinStored.tsx';

interface Versions<Values> extends Pick<StoredValues<Values>, 'isWhole'> {
  /** The record as it was when this person began: an open read changes with what others save (`useEdited`). */
  before: Values;
  mine: Values;
  stored: Values;
}

/**
 * For an editor that isn't a form. Returns the newest record with this person's changes applied, or undefined if they
 * went back to editing instead of choosing between two versions.
 */
export function useJoinWithStored<Values>(describe: StoredValues<Values>['describe']) {
  const sent = useRef<Values[]>([]);
  return async (versions: Versions<Values>) => {
    const joined = await joinStored({ ...versions, sent: sent.current }, new Map(), describe);
    if (joined !== undefined) sent.current.push(joined);
    return joined;
  };
}
