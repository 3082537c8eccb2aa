import { ApiModel } from '#src/core/store/ApiModel.ts';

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
