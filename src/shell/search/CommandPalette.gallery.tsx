/*
 * Shows the command palette with four fixed pages and no record groups. Choosing a page prints its
 * route below the palette instead of navigating.
 */
import { useState } from 'react';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { CommandPalette } from './CommandPalette.tsx';

/**
 * The label ends the breadcrumb as well, so "Timesheets" is shown as Team, then Timesheets.
 */
const ofTeam = (label: string, route: string) => ({
  label,
  route,
  icon: IdentificationCardIcon,
  breadcrumb: ['Team', label],
});

const PAGES = [
  { label: 'Calendar', route: '/calendar', icon: CalendarIcon, keywords: ['appointments'] },
  ofTeam('Team members', '/team'),
  ofTeam('Scheduled shifts', '/team/scheduled-shifts'),
  ofTeam('Timesheets', '/team/timesheets'),
];

function Pages() {
  // An empty route means that nothing has been chosen, which hides the line; closing returns to
  // that state.
  const [route, setRoute] = useState('');
  return (
    <>
      <CommandPalette
        pages={PAGES}
        groups={[]}
        onNavigate={setRoute}
        onOpen={setRoute}
        onClose={() => setRoute('')}
      />
      {route && <p>Opens {route}</p>}
    </>
  );
}

export default { Pages };
