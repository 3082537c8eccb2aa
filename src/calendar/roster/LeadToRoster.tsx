import { useEffect } from 'react';
import { TEAM_PATHS } from '#src/core/paths/teamPaths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

export default function LeadToRoster() {
  useEffect(() => redirectTo(TEAM_PATHS.SCHEDULED_SHIFTS), []);
  return null;
}
