/*
 * Makes a slide of each step's view and shows the current one. The direction follows the order of
 * the steps, not of the visits: tips to payment goes forward, tips to cart goes back.
 */
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Slide, type SlideContent } from '#src/design-system/motion/Slide.tsx';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { isLaterStep } from './stepOrder.ts';
import { STEP_VIEWS } from './stepViews.ts';

const column = css({ display: 'flex', flexDirection: 'column' });

/**
 * Built once, when the module loads, so that Slide gets the same list on each render.
 */
const ITEMS = Object.entries(STEP_VIEWS).map(([id, View]) => {
  const content: SlideContent = ({ ref, passedProps }) => (
    <div ref={ref} {...passedProps} className={cx(passedProps.className, column)}>
      <View />
    </div>
  );
  return { id, content };
});

/** Slides in the current step: a later one from the end, an earlier one from the start. */
export const StepSlide = ({ step }: { step: CheckoutStepKey }) => (
  <Slide
    items={ITEMS}
    itemToShow={step}
    isNext={(from, to) => isLaterStep(from as CheckoutStepKey, to as CheckoutStepKey)}
    distance="8%"
    css={{ flex: '1 0 auto' }}
  />
);
