import { useEffect, useEffectEvent, useRef } from 'react';
import type { Ampli } from './ampli.ts';
import type { EventProperties } from './trackingPlan.ts';
import { useProductAnalytics } from './useProductAnalytics.ts';

interface TrackOnceOptions {
  trackEvent: (ampli: Ampli, baseEventProps: EventProperties) => void;
  isReady?: boolean;
  isOpen?: boolean;
}

/** Sends the event once for each opening, as soon as both the view and the client are there. */
export function useTrackEventOnce({ trackEvent, isReady = true, isOpen = true }: TrackOnceOptions) {
  const { ampli, getBaseEventProps } = useProductAnalytics();
  const hasTracked = useRef(false);
  const track = useEffectEvent((client: Ampli) => trackEvent(client, getBaseEventProps()));
  useEffect(() => {
    if (!isOpen) hasTracked.current = false;
    if (!isOpen || !isReady || !ampli || hasTracked.current) return;
    hasTracked.current = true;
    track(ampli);
  }, [ampli, isOpen, isReady]);
}
