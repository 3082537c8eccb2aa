/*
 * Renders one small view again and again into the same root, so that the hook's memory of having
 * tracked lasts from step to step, and counts the calls.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { createAmpli } from './ampli.ts';
import { AnalyticsContext } from './useProductAnalytics.ts';
import { useTrackEventOnce } from './useTrackEventOnce.ts';

test('each opening counts once, as soon as the view and the client are there', () => {
  // React warns about `act` unless this flag is set.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const trackEvent = vi.fn();
  const root = createRoot(document.createElement('div'));
  function View(options: { isReady?: boolean; isOpen?: boolean }) {
    useTrackEventOnce({ trackEvent, ...options });
    return null;
  }
  const show = (ampli: ReturnType<typeof createAmpli> | undefined, view: React.ReactNode) =>
    act(() =>
      root.render(
        <AnalyticsContext value={{ ampli, getBaseEventProps: () => ({}) }}>{view}</AnalyticsContext>,
      ),
    );
  const ampli = createAmpli();
  show(undefined, <View />);
  show(ampli, <View isReady={false} />);
  expect(trackEvent).not.toHaveBeenCalled();
  // The first render with both client and view ready counts. The next passes the default `isReady`
  // explicitly, so it adds nothing.
  show(ampli, <View />);
  show(ampli, <View isReady />);
  expect(trackEvent).toHaveBeenCalledOnce();
  // Closing clears the hook's mark, which lets the following opening count as the second.
  show(ampli, <View isOpen={false} />);
  show(ampli, <View />);
  expect(trackEvent).toHaveBeenCalledTimes(2);
});
