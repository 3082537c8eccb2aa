/*
 * Puts a page's content in front of decoration that stays in place while the content scrolls. The
 * fixed layer cuts off what reaches beyond the window and is hidden from screen readers. Inside
 * it, each wrapper sets a size and position, and `Shape` fills it with colour.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Shape } from '#src/shared-ui/legacy-basics/Shape.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';

const page = css({ minHeight: '[100dvh]', paddingInline: '250', background: 'background.page' });
const layer = css({
  position: 'fixed',
  top: '0',
  left: '0',
  width: '[100vw]',
  height: '[100vh]',
  overflow: 'hidden',
});
const CUT = { position: 'absolute', overflow: 'hidden' } as const;
/**
 * Of the 1002 pixels, 902 lie above the window, so an arc 100 pixels deep remains. The shift by
 * half its own width centres it.
 */
const topCircle = css(CUT, {
  width: '[1002px]',
  height: '[1002px]',
  top: '[-902px]',
  left: '[50%]',
  transform: 'translateX(-50%)',
});
const cornerCircle = css(CUT, { width: '[454px]', height: '[454px]', bottom: '[-252px]', right: '[-176px]' });
/**
 * The width is half the height. Two radii of 412px don't fit on one side, so the browser scales
 * both to 206px, which gives an exact half disc.
 */
const halfDisc = css(CUT, {
  width: '[206px]',
  height: '[412px]',
  left: '[-116px]',
  top: '[20%]',
  borderRadius: '[0 412px 412px 0]',
  transform: 'rotate(138.73deg)',
});
/**
 * The position puts the column above the fixed layer, which would otherwise be painted over the
 * text.
 */
const column = css({ position: 'relative', maxWidth: '[460px]', marginInline: 'auto' });

/** A plain page with three large shapes behind a narrow column. */
export const AuthCirclesBackground = ({ children }: { children: ReactNode }) => (
  <main className={page}>
    <div className={layer} aria-hidden>
      <div className={topCircle}>
        <Shape type="circle" color="blue-400" size="full" />
      </div>
      <div className={cornerCircle}>
        <Shape type="circle" color="green-300" size="full" />
      </div>
      <div className={halfDisc}>
        <Shape color="yellow-300" size="full" />
      </div>
    </div>
    <Core padding="80-0-56-0" className={column}>
      {children}
    </Core>
  </main>
);
