import { type ReactNode, useEffect, useState } from 'react';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';

/** The part of the address that names the period, by list or report. Ends with the browser's page. */
const lastPeriods = new Map<string, string>();

interface LastPeriodProps {
  /** The list or report. */
  name: string;
  /** The parameters of its address that name the period. */
  params: readonly string[];
  children: ReactNode;
}

/** People who come back to a list or report get its last period again, unless the address already says something. */
export function LastPeriod({ name, params, children }: LastPeriodProps) {
  const { pathname, search } = useRouterLocation();
  const [restored, setRestored] = useState(() => (search ? undefined : lastPeriods.get(name)));
  // From then on, the address decides: a period that is cleared stays away.
  if (restored && search) setRestored(undefined);

  const period = [...new URLSearchParams(search)].filter(([key]) => params.includes(key));
  const address = restored ?? new URLSearchParams(period).toString();
  useEffect(() => void lastPeriods.set(name, address), [name, address]);
  return restored && !search ? <Redirect to={`${pathname}?${restored}`} /> : children;
}
