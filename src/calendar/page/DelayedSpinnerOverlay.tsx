import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { __ } from '#src/calendar/texts.ts';

const place = css({
  position: 'absolute',
  // The heads and the hours stay readable.
  insetBlock: '[56px 0]',
  insetInline: '[48px 0]',
  zIndex: 100,
  display: 'grid',
  placeItems: 'center',
  pointerEvents: 'none',
  // White means free, and of a day on its way nobody knows that yet.
  background:
    '[color-mix(in srgb, light-dark({colors.background.pageHover}, {colors.background.pageFaded}) 80%, transparent)]',
});

const CalendarSpinnerOverlay = () => (
  <div className={place}>
    <Spinner size="4xl" qaType="spinner" aria-label={__('Loading')} />
  </div>
);

/** A day that comes at once needs no spinner. */
export const DelayedSpinnerOverlay = () => useDelayedFlag(300) && <CalendarSpinnerOverlay />;
