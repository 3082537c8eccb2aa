import { create } from 'zustand';
import { createDragStateActions, NO_DRAG } from './dragStateActions.ts';

const store = create(() => NO_DRAG);

/** The event that is being moved or resized, and where it began. */
export const calendarDragStore = Object.assign(store, createDragStateActions(store.getState, store.setState));
