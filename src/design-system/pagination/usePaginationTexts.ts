/*
 * Lays the provider's texts over the defaults, key by key. The merged object stays the same until
 * the given texts change.
 */
import { useMemo } from 'react';
import { createDefaultTexts } from '#src/design-system/texts/createDefaultTexts.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';

/** An application may replace any of them. */
export function usePaginationTexts() {
  const { Pagination: given } = useDSTexts();
  return useMemo(() => ({ ...createDefaultTexts().Pagination, ...given }), [given]);
}
