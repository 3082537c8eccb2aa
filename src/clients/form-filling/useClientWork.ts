import { useEffect } from 'react';
import { clientWork, linkedWork } from '#src/accounts/pin-switching/clientWork.ts';
import { getClientFormId } from '#src/accounts/pin-switching/pinSession.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

/**
 * What a client has entered is there again after a reload or the way back: in client mode, and on their own device if
 * the form is a linked one.
 */
export function useClientWork<Work extends object>(
  readEntered: () => Work | undefined,
  restore: (entered: Work) => void,
  linkedFormId?: string,
) {
  const kept = linkedFormId ? linkedWork : clientWork;
  const begin = useStableCallback(() => {
    const formId = linkedFormId ?? getClientFormId();
    const work = formId && kept.read(formId);
    if (work) restore(work as Work);
  });
  const keep = useStableCallback(() => {
    const formId = linkedFormId ?? getClientFormId();
    const work = readEntered();
    if (formId && work) kept.keep(formId, work);
  });
  useEffect(() => {
    begin();
    // Also when the page is left or the browser closes it in the background.
    document.addEventListener('visibilitychange', keep);
    return () => document.removeEventListener('visibilitychange', keep);
  }, [begin, keep]);
}
