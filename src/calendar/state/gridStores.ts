import { create } from 'zustand';

// The release that ends a drag must not count as a click on the grid.
const CLICKS_BLOCKED_FOR = 250;

const dragStore = create(() => ({ isDraggingReal: false, isDragging: false }));
let release: ReturnType<typeof setTimeout> | undefined;

/** Whether something is being dragged over the grid. `isDragging` stays true until clicks count again. */
export const gridDragStateStore = Object.assign(dragStore, {
  setIsDragging(isOn: boolean) {
    clearTimeout(release);
    if (isOn) return dragStore.setState({ isDraggingReal: true, isDragging: true });
    dragStore.setState({ isDraggingReal: false });
    release = setTimeout(() => dragStore.setState({ isDragging: false }), CLICKS_BLOCKED_FOR);
  },
});

type ArrowHandler = (() => void) | undefined;
const arrowStore = create(() => ({
  onArrowLeft: undefined as ArrowHandler,
  onArrowRight: undefined as ArrowHandler,
}));

/** What the grid's arrows do. The view that turns the pages sets this. */
export const gridArrowHandlersStore = Object.assign(arrowStore, {
  setOnArrowLeft: (onArrowLeft: ArrowHandler) => arrowStore.setState({ onArrowLeft }),
  setOnArrowRight: (onArrowRight: ArrowHandler) => arrowStore.setState({ onArrowRight }),
});
