/** Runs once the current state has been painted, so that a transition has a starting point. */
export const requestDoubleAnimationFrame = (callback: FrameRequestCallback): number =>
  requestAnimationFrame(() => requestAnimationFrame(callback));
