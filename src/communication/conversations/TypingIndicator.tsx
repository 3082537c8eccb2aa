/*
 * Shows three pulsing dots on the client's side, with a hidden sentence that tells screen readers
 * who is typing.
 */
import { __ } from '#src/communication/texts.ts';
import { css, keyframes } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

/**
 * Each dot is brightest at 30% and rests from 60% on, which leaves a pause before the next round.
 */
const hop = keyframes({ '0%, 60%, 100%': { opacity: '[0.35]' }, '30%': { opacity: '[1]' } });

const bubble = css({
  alignSelf: 'flex-start',
  display: 'flex',
  alignItems: 'center',
  gap: '50',
  height: '400',
  marginBlockEnd: '200',
  paddingInline: '150',
  borderRadius: 'l',
  borderEndStartRadius: 's',
  background: 'background.neutralFaded',
});
/**
 * The delays make a wave: in a round of 1200 ms the dots peak at 360, 520 and 680 ms.
 */
const dot = css({
  width: '75',
  height: '75',
  borderRadius: 'rounded',
  background: 'foreground.neutralFaded',
  animation: `${hop} 1200ms ease-in-out infinite`,
  '&:nth-child(2)': { animationDelay: '160ms' },
  '&:nth-child(3)': { animationDelay: '320ms' },
});

/** The client is writing. */
export const TypingIndicator = ({ name }: { name: string }) => (
  <div className={bubble} data-qa="typing-indicator">
    <span className={dot} />
    <span className={dot} />
    <span className={dot} />
    <VisuallyHidden>{__('%{name} is typing', { name })}</VisuallyHidden>
  </div>
);
