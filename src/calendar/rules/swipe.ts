interface Track {
  /** How far the finger has moved along the reading direction, in pixels: negative towards later days. */
  delta: number;
  /** In pixels per millisecond. */
  speed: number;
  /** The width of the visible part of the page. */
  parentWidth: number;
  timelineWidth: number;
  /** The view of three days can also move by single days. */
  snapToTimelines: boolean;
}

const QUICK = 0.4;

/**
 * Where the track comes to rest after a swipe, and how many timelines it passes. It stays when the swipe was neither
 * far nor fast.
 */
export function getNextTranslateValue({ delta, speed, parentWidth, timelineWidth, snapToTimelines }: Track) {
  const isMeant = Math.abs(delta) > parentWidth / 4 || Math.abs(speed) > QUICK;
  if (!isMeant) return { nextTranslate: 0, timelinesOffset: 0 };
  const timelines = Math.max(Math.round(Math.abs(delta) / timelineWidth), 1);
  const step = snapToTimelines ? Math.min(timelines * timelineWidth, parentWidth) : parentWidth;
  return { nextTranslate: Math.sign(delta) * step, timelinesOffset: Math.round(step / timelineWidth) };
}
