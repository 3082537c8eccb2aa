import { PROFILE_TOGGLED } from '#src/communication/paths.ts';

/** The address at which the client's profile is shown if it is hidden now, or hidden if it is shown. */
export function getProfileToggleUrl(pathname: string, search: string) {
  const path = pathname.endsWith(PROFILE_TOGGLED)
    ? pathname.slice(0, -PROFILE_TOGGLED.length)
    : pathname + PROFILE_TOGGLED;
  return path + search;
}
