import { useEffect } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { useNewestRead } from './useNewestRead.ts';

/** `useNewestRead` for data that a view needs when it opens. With `failureText`, a failure also shows as a toast. */
export function useLoadOnMount<Data>(load: () => Promise<Data>, failureText?: string) {
  const { data, error, isLoading, retry } = useNewestRead({}, () => load());
  useEffect(() => {
    if (error && failureText) toastService.addErrorToast(failureText);
  }, [error, failureText]);
  return { loading: isLoading, data, error, retry };
}
