import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { Session } from '#src/core/store/Session.ts';

/** What is being dragged in the older calendar, and its state before: always a single row. */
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
