/** Runs once the present state has been painted, so that a transition has something to start from. */
export const requestDoubleAnimationFrame = (callback: FrameRequestCallback): number =>
  requestAnimationFrame(() => requestAnimationFrame(callback));
