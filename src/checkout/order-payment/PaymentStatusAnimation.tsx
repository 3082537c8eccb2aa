/*
 * Draws a round of payment icons in which the current status decides which icon, size and
 * background gradient are shown. A helper builds the states, and the component slides from one to
 * the next.
 */
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { GradientName } from '#src/design-system/illustrations/gradients.ts';
import { type SlideContent, VerticalSlide } from '#src/design-system/motion/Slide.tsx';
import { IconSplash } from '#src/design-system/splash/IconSplash.tsx';
import type { ThumbnailSize } from '#src/design-system/thumbnail/thumbnailLooks.ts';

export interface PaymentStepState {
  id: string;
  status: string;
  icon: SlideContent;
  size?: ThumbnailSize;
  gradient?: GradientName;
}

/**
 * The status doubles as the ID for the slide, so each status may occur only once in a list of
 * states.
 */
export const paymentStepState = (
  status: string,
  icon: DesignIconComponent,
  gradient?: GradientName,
): PaymentStepState => ({
  id: status,
  status,
  gradient,
  size: '6xl',
  // The slide supplies the ref and the props, and both have to land on this wrapper for it to
  // control the element.
  icon: ({ ref, passedProps }) => (
    <div ref={ref} {...passedProps}>
      <IconSplash.Icon icon={icon} />
    </div>
  ),
});

export function PaymentStatusAnimation({
  status,
  states,
}: {
  status: string;
  states: readonly PaymentStepState[];
}) {
  // A status that isn't in the list is no error: the size falls back to '6xl' and the background
  // gets no gradient. All icons go to the slide together, and isNext is constantly true, so every
  // change moves in the same direction.
  const state = states.find((one) => one.status === status);
  return (
    <IconSplash
      qaType="payment-processing-animation"
      size={state?.size ?? '6xl'}
      background={<IconSplash.Background gradient={state?.gradient} />}
      icon={
        <VerticalSlide
          items={states.map(({ id, icon }) => ({ id, content: icon }))}
          itemToShow={state?.id ?? ''}
          isNext={() => true}
          distance="150%"
        />
      }
    />
  );
}
