/*
 * Draws a small card, fixed to the lower corner of the page, that asks for two minutes for a
 * survey. Answering closes the card through `onLeave` and opens the survey's page, declining calls
 * `onDismiss`, and a press outside it counts as leaving. One distance from the bottom edge places
 * the card and is also given to the toasts.
 */
import { useCallback } from 'react';
import { useClickOutsideWithExclusions } from '#src/core/components/ClickOutside.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import { surveyPath } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { useTipOffset } from '#src/shared-ui/tours/tipPlacement.ts';
import { useIsPhoneLayout } from '#src/shared-ui/viewport/useIsPhoneLayout.ts';

const card = css({
  position: 'fixed',
  insetInlineEnd: '200',
  zIndex: 2,
  display: 'grid',
  gap: '100',
  width: '[min(320px, calc(100vw - 32px))]',
  padding: '200',
  borderRadius: 'l',
  background: 'background.elevated',
  boxShadow: '[0 0 0 1px {colors.border.neutralFaded}, {shadows.elevated}]',
});

interface SurveyPromptCardProps {
  id: string;
  /** Closes the card for now. */
  onLeave: () => void;
  /** Dismisses the survey for good. */
  onDismiss: () => void;
}

export default function SurveyPromptCard({ id, onLeave, onDismiss }: SurveyPromptCardProps) {
  const title = __('Do you have two minutes?');
  const barHeight = useTipOffset(false);
  const isPhone = useIsPhoneLayout();
  // On a phone the bar's height comes on top of the margin: a bar of 56 gives 72, while a wide
  // layout stays at 16 whatever `barHeight` is.
  const bottom = (isPhone ? barHeight : 0) + 16;
  // The card may cover a button, so it disappears when the person continues working.
  const watch = useClickOutsideWithExclusions(onLeave, { eventType: 'pointerdown' });
  // React detaches and attaches a ref again when its function changes. Memoising it keeps that to
  // a new `bottom` or `watch`, and a changed `bottom` thereby reaches the toasts too.
  const keepInSight = useCallback(
    (element: HTMLElement | null) => {
      watch(element);
      return keepToastsAbove(element, bottom);
    },
    [bottom, watch],
  );

  function answer() {
    onLeave();
    navigateTo(surveyPath(id));
  }
  return (
    <section ref={keepInSight} className={card} style={{ bottom }} aria-label={title}>
      <Text font="body-s-semibold">{title}</Text>
      {!isPhone && (
        <Text font="body-s-regular" color="neutralFaded">
          {__('Answer a few questions to help us improve the tools you use every day.')}
        </Text>
      )}
      <ButtonGroup css={{ marginBlockStart: '50' }}>
        <Button size="s" onAction={answer}>
          {__('Answer')}
        </Button>
        <Button size="s" variant="secondary" onAction={onDismiss}>
          {__('No, thanks')}
        </Button>
      </ButtonGroup>
    </section>
  );
}
