import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { Session } from '#src/core/store/Session.ts';

/** What the older calendar drags at the moment, and how it was before: one row, always there. */
export interface DraggingEvent {
  id: '0';
  draggingEvent: unknown;
  initialDraggingEvent: unknown;
}

const NOTHING = { draggingEvent: null, initialDraggingEvent: null };

export const DraggingEvent = new ApiModel<DraggingEvent>({
  modelName: 'DraggingEvent',
  jsonApiType: 'dragging-event',
  prepareInitialState: () => [{ id: '0', ...NOTHING }],
});

export const resetDraggingEvent = (session: Session) => session.update(DraggingEvent, '0', NOTHING);
