import { PROFILE_TOGGLED } from '#src/communication/paths.ts';

/** The address at which the client's profile is the other way round: shown where it was hidden, or hidden. */
export function getProfileToggleUrl(pathname: string, search: string) {
  const path = pathname.endsWith(PROFILE_TOGGLED)
    ? pathname.slice(0, -PROFILE_TOGGLED.length)
    : pathname + PROFILE_TOGGLED;
  return path + search;
}
