import { useEffect } from 'react';
import { clientWork } from '#src/accounts/pin-switching/clientWork.ts';
import { getClientFormId } from '#src/accounts/pin-switching/pinSession.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

/** In client mode, what the client has entered is there again after a reload or the way back. */
export function useClientWork<Work extends object>(
  readEntered: () => Work | undefined,
  restore: (entered: Work) => void,
) {
  const begin = useStableCallback(() => {
    const formId = getClientFormId();
    const work = formId && clientWork.read(formId);
    if (work) restore(work as Work);
  });
  const keep = useStableCallback(() => {
    const formId = getClientFormId();
    const work = readEntered();
    if (formId && work) clientWork.keep(formId, work);
  });
  useEffect(() => {
    begin();
    // Also when the page is left or the browser closes it in the background.
    document.addEventListener('visibilitychange', keep);
    return () => document.removeEventListener('visibilitychange', keep);
  }, [begin, keep]);
}
