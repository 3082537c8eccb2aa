import { getVisitorId } from '#src/core/session/visitorId.ts';
import { postAnalytics } from './analyticsApi.ts';
import { trackingStore } from './trackingStore.ts';

/** Measures how long pages are looked at by a regular signal, while tracking is allowed. Times are in seconds. */
export function startWebTracker(trackerId: string, appId?: string, firstHeartbeat = 30, interval = 30) {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function beat() {
    timer = setTimeout(beat, interval * 1000);
    if (document.hidden) return;
    postAnalytics({
      event_type: 'page_ping',
      tracker_id: trackerId,
      app_id: appId,
      device_id: getVisitorId(),
      page_path: location.pathname,
      time: Date.now(),
    });
  }

  function follow({ isAllowed }: { isAllowed: boolean }) {
    clearTimeout(timer);
    if (isAllowed) timer = setTimeout(beat, firstHeartbeat * 1000);
  }
  follow(trackingStore.getState());
  trackingStore.subscribe(follow);
}
