/*
 * Supplies the pieces laid out in a storyline: full-width slides, a decorative background that
 * drifts with the story, and a column of static content. The background moves by CSS: the
 * component sets --parallax inline, and the shared style multiplies it by an inherited
 * --story-progress, so new progress needs no render here. The static column asks useStoryline
 * whether it stands in a row.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { Background, BackgroundShape } from '#src/shared-ui/legacy-card/Background.tsx';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useStoryline } from './StorylineContext.ts';

/**
 * Without flexShrink 0, a flex row would squeeze the slides to fit side by side instead of keeping
 * each at full width.
 */
export const Slide = styledBox('Quorvel.Storyline.Slide', {
  position: 'relative',
  flexShrink: 0,
  width: 'fullWidth',
});

/** How far each background moves during the whole story, in per cent of the storyline's width. */
const VARIANTS = {
  1: {
    phone: 40,
    wide: 15,
    shapes: (
      <>
        <BackgroundShape type="circle" color="blue-100" size="320" position={{ left: '-8%', top: '-25%' }} />
        <BackgroundShape
          type="square"
          color="blue-100"
          size="240"
          position={{ right: '4%', bottom: '-20%' }}
          rotation="20deg"
        />
      </>
    ),
  },
  2: {
    phone: 60,
    wide: 25,
    shapes: (
      <>
        <BackgroundShape
          type="square"
          color="yellow-100"
          size="240"
          position={{ left: '5%', bottom: '-20%' }}
          rotation="-15deg"
        />
        <BackgroundShape type="circle" color="blue-100" size="320" position={{ right: '0', top: '-30%' }} />
      </>
    ),
  },
};

/**
 * A percentage in translate refers to the element's own width, which inset 0 ties to its
 * positioned ancestor. With --parallax at -40%, a progress of 0.5 shifts it 20% to the left;
 * right-to-left pages flip the sign.
 */
const shifted = classOf({
  position: 'absolute',
  inset: '0',
  zIndex: -1,
  translate: 'calc(var(--story-progress, 0) * var(--parallax))',
  _rtl: { translate: 'calc(var(--story-progress, 0) * var(--parallax) * -1)' },
});

export function ParallaxBackground({ variant = '1' }: { variant?: '1' | '2' }) {
  const { phone, wide, shapes } = VARIANTS[variant];
  // The inner box is wider by exactly the distance it travels: at 40 it is 140% wide and has moved
  // 40% at progress 1, so its far edge meets the frame's and no gap opens.
  const amount = useIsMobile() ? phone : wide;
  return (
    <Core className={shifted} style={{ '--parallax': `-${amount}%` }}>
      <div style={{ width: `${100 + amount}%`, height: '100%' }}>
        <Background inheritParentSize shapes={shapes} />
      </div>
    </Core>
  );
}
ParallaxBackground.displayName = 'Quorvel.Storyline.ParallaxBackground';

// If the two limits contradict each other, the upper one wins.
const minWidths = classTable({ '100p': { width: 'fullWidth' } });
/**
 * The lower limit sets width and not min-width, which CSS would let beat max-width. A 100p column
 * with the default 335 therefore fills a narrower space and stops growing at 335 px.
 */
const maxWidths = pixelTable([335, 400, 480], (maxWidth) => ({ maxWidth }));
const below = classOf({ marginInline: 'auto' });
const beside = classOf({ tablet: { flexShrink: 0, marginInline: '400' } });

interface StaticContentProps {
  justifyContent?: string;
  columnMinWidth?: string;
  columnMaxWidth?: string;
  children?: ReactNode;
}

/** Stays in place while the slides move. */
export function StaticContent({
  justifyContent = 'center',
  columnMinWidth = '100p',
  columnMaxWidth = '335',
  children,
}: StaticContentProps) {
  const { parentAsRow } = useStoryline();
  return (
    <Core
      flex="column"
      space="8"
      padding={useIsMobile() ? '16-se-32-se' : '16-0-32-0'}
      justifyContent={justifyContent}
      className={cx(
        below,
        entryFor(minWidths, columnMinWidth),
        entryFor(maxWidths, columnMaxWidth),
        parentAsRow && beside,
      )}
    >
      {children}
    </Core>
  );
}
StaticContent.displayName = 'Quorvel.Storyline.StaticContent';
