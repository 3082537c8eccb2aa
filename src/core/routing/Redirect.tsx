import { useEffect } from 'react';
import { redirectTo } from './navigation.ts';

/** Rendered instead of a view whose address leads elsewhere. */
export function Redirect({ to, keepQueryParams }: { to: string; keepQueryParams?: boolean }) {
  useEffect(() => redirectTo(to, { keepQueryParams }), [to, keepQueryParams]);
  return null;
}
