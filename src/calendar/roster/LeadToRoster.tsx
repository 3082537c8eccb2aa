/*
 * Renders nothing and redirects to the scheduled shifts path once mounted.
 */
import { useEffect } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';

export default function LeadToRoster() {
  useEffect(() => redirectTo(TEAM_PATHS.SCHEDULED_SHIFTS), []);
  return null;
}
