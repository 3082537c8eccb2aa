import { create } from 'zustand';

const store = create(() => ({ allowDragAndDrop: false }));

/** Whether boxes can be picked up at the moment. */
export const dragPermissionStore = Object.assign(store, {
  setAllowDragAndDrop: (allowDragAndDrop: boolean) => store.setState({ allowDragAndDrop }),
});
