/*
 * Draws a phone-shaped frame with four looping chat bubbles in CSS alone; no video is loaded. The
 * width reaches the stylesheet through a custom property and the aspect ratio gives the height:
 * 270 px, where there is room, makes 390 px.
 */
import { css, keyframes } from '#src/design-system/foundations/css.ts';

const appear = keyframes({
  '0%, 8%': { opacity: '[0]', transform: 'translateY(8px)' },
  '16%, 90%': { opacity: '[1]', transform: 'none' },
  '100%': { opacity: '[0]' },
});

/**
 * Seconds in one round. A bubble stays hidden for 0.48 s (8 %), is fully there at 0.96 s and
 * starts to fade at 5.4 s. As all bubbles share this length, their offsets of 0, 0.8, 1.6 and 2.4
 * s hold in every round.
 */
const LENGTH = 6;

const phone = css({
  display: 'grid',
  alignContent: 'end',
  gap: '100',
  width: '[var(--framed-video-inline-size)]',
  maxWidth: 'fullWidth',
  marginInline: 'auto',
  aspectRatio: '[9 / 13]',
  padding: '250',
  border: '8px solid var(--color-border-neutral)',
  borderRadius: '[32px]',
  background: 'background.elevated',
  overflow: 'hidden',
});
/**
 * The fill mode "both" applies the first keyframe during the delay; without it, later bubbles
 * would be visible before their turn.
 */
const bubble = css({
  width: '[72%]',
  height: '[34px]',
  borderRadius: '[17px]',
  background: 'background.neutralFaded',
  animation: `${appear} ${LENGTH}s ease-out infinite both`,
  '&:nth-child(even)': { marginInlineStart: 'auto', background: 'background.accentFaded' },
});

/** A phone with a conversation that repeats. People who prefer reduced motion see the whole conversation at once. */
export const FramedVideo = ({ width }: { width: number }) => (
  <div
    aria-hidden
    className={phone}
    style={{ '--framed-video-inline-size': `${width}px` } as React.CSSProperties}
  >
    {[0, 1, 2, 3].map((place) => (
      <span key={place} className={bubble} style={{ animationDelay: `${place * 0.8}s` }} />
    ))}
  </div>
);
