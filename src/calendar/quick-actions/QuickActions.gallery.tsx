/*
 * A gallery example that opens the quick actions from a button standing in for a free slot. The
 * button's rectangle is the slot to mark, and QuickActions draws the popover from the store.
 */
import { useState } from 'react';
import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { QuickActions } from './QuickActions.tsx';
import { openQuickActions } from './quickActionsStore.ts';

function FreeSlot() {
  const [chosen, setChosen] = useState('Nothing chosen');
  // The label doubles as the id, so labels must differ. Running an action only writes its label
  // below the button, which shows that the choice arrived.
  const actions = [
    { label: 'Add appointment', icon: CalendarAddIcon },
    { label: 'Add blocked time', icon: ProhibitIcon },
  ].map((action) => ({ ...action, id: action.label, run: () => setChosen(`Chosen: ${action.label}`) }));
  return (
    <div>
      <Button
        variant="secondary"
        onClick={({ currentTarget }) =>
          openQuickActions({ title: 'Priya Nair', actions }, currentTarget.getBoundingClientRect(), {
            startTime: '2:15',
          })
        }
      >
        A free slot
      </Button>
      <p>{chosen}</p>
      <QuickActions />
    </div>
  );
}

export default { 'On a slot': FreeSlot };
