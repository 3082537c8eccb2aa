/*
 * Loads product analytics once the browser is idle and hands it to the views through
 * `AnalyticsContext`. The children are drawn at once. Until loading has succeeded, `ampli` in the
 * context is undefined, and it stays so without `AMPLITUDE_ENV` or after a failure.
 * `trackingStore` decides twice whether events may go out: `connect` passes its state to the
 * client as an opt-out, and the provider mounts `PageViews` only while sending is allowed.
 */
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import type { Ampli } from '#src/core/analytics/ampli.ts';
import { enrichPageUrlPlugin } from '#src/core/analytics/enrichPageUrlPlugin.ts';
import { PAGE_VIEWED } from '#src/core/analytics/trackingPlan.ts';
import { sendsProductEvents, trackingStore } from '#src/core/analytics/trackingStore.ts';
import { AnalyticsContext } from '#src/core/analytics/useProductAnalytics.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { currentIdentity } from '#src/core/session/identity.ts';
import { getAppVersion, settings } from '#src/core/startup/settings.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getDeviceClass } from '#src/shared-ui/viewport/deviceClass.ts';

/**
 * Shared as a function, because path, language and workspace can change between two events.
 */
const getBaseEventProps = () => ({
  provider_id: currentIdentity().workspaceId,
  page_path: location.pathname,
  platform: deviceDetails.platformDetails.getName(),
  device_class: getDeviceClass(),
  language: getCurrentLanguage(),
  app_version: getAppVersion(),
});

async function startAnalytics(environment: string) {
  await whenIdle();
  const { amplitudeLoader } = await import('#src/core/analytics/amplitudeLoader.ts');
  const { ampli } = await amplitudeLoader.getInstance();
  // With a client already there, the plugin and the subscription aren't added a second time.
  if (ampli.client) return ampli;
  void ampli.load({ environment });
  // Must follow `load`, because `connect` takes `client` from the object just once.
  connect(ampli);
  return ampli;
}

function connect({ client }: Ampli) {
  const follow = () => client?.setOptOut(!sendsProductEvents(trackingStore.getState()));
  client?.add(enrichPageUrlPlugin());
  // `subscribe` reports only later changes, so the present state has to be applied here.
  follow();
  trackingStore.subscribe(follow);
}

function PageViews({ ampli }: { ampli: Ampli }) {
  const path = usePathWithoutModals();
  // The effect doesn't read `path`; it is a dependency so that a new path counts as another view.
  useEffect(() => ampli.track(PAGE_VIEWED, getBaseEventProps()), [ampli, path]);
  return null;
}

/** No page waits for analytics or depends on it. */
export function AnalyticsProvider({ children }: { children: ReactNode }) {
  const [ampli, setAmpli] = useState<Ampli>();
  const isSending = useStore(trackingStore, sendsProductEvents);
  useEffect(() => {
    // The loader has already logged the reason.
    if (settings.AMPLITUDE_ENV) startAnalytics(settings.AMPLITUDE_ENV).then(setAmpli, () => {});
  }, []);

  const analytics = useMemo(() => ({ ampli, getBaseEventProps }), [ampli]);
  return (
    <AnalyticsContext value={analytics}>
      {children}
      {ampli && isSending && <PageViews ampli={ampli} />}
    </AnalyticsContext>
  );
}
