/*
 * Asks what a dropped blocked time should change before the drop is saved. There can be two
 * questions in one dialog: for whom, if several people or resources share it, and for which days,
 * if it repeats. The answers go to the save together with the places before and after the drag,
 * and the drag ends when the save is through or the dialog is closed.
 */
import { useState } from 'react';
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import {
  ApplyChangesToEmployeeChoice,
  ApplyChangesToResourceChoice,
} from '#src/calendar/drag/ApplyChangesToChoice.tsx';
import { calendarDragActions } from '#src/calendar/drag/calendarDragEngine.ts';
import { describeDragged } from '#src/calendar/drag/describeDragged.ts';
import { blockedTimeScope } from '#src/calendar/rules/eventFacts.ts';
import type { BlockedTimeEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import type { BlockedTimeUpdateScope } from '#src/calendar/wire.ts';
import { isRepeating } from './blockedTimes.ts';
import { saveBlockedTimeDrop } from './saveBlockedTimeDrop.ts';
import { EVERY_SCOPE, ScopeQuestion } from './ScopeQuestion.tsx';

/** Asks which days, and which people, a dropped blocked time should move for. */
export function BlockedTimeDropQuestion({ event, to }: { event: BlockedTimeEvent; to: DraggedEvent }) {
  // The place where the drag began. If the calendar holds none, the place of the drop stands in,
  // so that there is always a timeline to read below.
  const from = useCalendar('drag', ({ initialDraggingEvent }) => initialDraggingEvent) ?? to;
  const afterChange = useAfterWorkingTimeChange();
  // The first choice is the one whose timeline it was dragged from, not the one it was dropped on.
  const [applyChangesTo, onChange] = useState(from.timeline.id);
  const isShared = blockedTimeScope(event) === 'multiple';
  const choice = { applyChangesTo, onChange };

  async function save(scope: BlockedTimeUpdateScope | undefined) {
    // Undefined means no restriction: either nobody shares the blocked time or "all" was chosen.
    // If it is shared and one member is picked, that member's id is sent.
    const onlyFor = isShared && applyChangesTo !== 'all' ? applyChangesTo : undefined;
    await saveBlockedTimeDrop(event, { from, to }, afterChange, { scope, onlyFor });
    calendarDragActions.stopDrag();
  }

  return (
    <ScopeQuestion
      title={isShared ? __('Apply changes to') : __('Update repeating blocked time')}
      description={describeDragged(to)}
      scopes={isRepeating(event.record) ? EVERY_SCOPE : []}
      onConfirm={save}
      onClose={calendarDragActions.stopDrag}
    >
      {isShared &&
        ('resourceId' in event.record ? (
          <ApplyChangesToResourceChoice {...choice} resourceId={from.timeline.id} />
        ) : (
          <ApplyChangesToEmployeeChoice {...choice} employeeId={from.timeline.id} />
        ))}
    </ScopeQuestion>
  );
}
