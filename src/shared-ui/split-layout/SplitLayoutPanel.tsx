/*
 * Lays out the two halves of the split page and the centered column inside the first. On mobile
 * the picture half isn't rendered at all, so its image isn't requested either.
 */
import { type ReactNode, use } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { SplitLayoutContext } from './SplitLayoutContexts.tsx';

/**
 * A zero basis with equal growth makes both halves the same width whatever they contain.
 */
const panel = classOf({
  display: 'flex',
  flexDirection: 'column',
  flexGrow: 1,
  flexBasis: '0',
  minWidth: '0',
});
/**
 * Once half the page falls below 440px, the content keeps its width and the picture gives way: at
 * 800px they get 440px and 360px, not 400px each.
 */
const split = classOf({ minWidth: '[440px]' });
const picturePanel = classOf({
  position: 'relative',
  flexGrow: 1,
  flexBasis: '0',
  borderInlineStart: DIVIDING_LINE,
  background: 'background.pageFaded',
});
/**
 * Absolute positioning keeps the image's own size from stretching the half, and relies on
 * picturePanel being positioned.
 */
const picture = classOf({ position: 'absolute', inset: '0', width: 'fullWidth', height: 'fullHeight' });

export interface SplitLayoutPanelProps {
  background: Pick<ImageProps, 'src' | 'alt'>;
  children?: ReactNode;
}

/** The content and, on a wide screen, the picture beside it. */
export function SplitLayoutPanel({ background, children }: SplitLayoutPanelProps) {
  const { isMobile } = use(SplitLayoutContext).layoutData;
  return (
    <>
      <div className={cx(panel, !isMobile && split)}>{children}</div>
      {!isMobile && (
        <div className={picturePanel}>
          <Image src={background.src} alt={background.alt} loading="eager" className={picture} />
        </div>
      )}
    </>
  );
}
SplitLayoutPanel.displayName = 'Quorvel.SplitLayoutPanel';

/**
 * In SplitLayout's flex column, the auto margins center this block both ways, and it stops growing
 * at 440px.
 */
const content = classOf({ width: 'fullWidth', maxWidth: '[440px]', margin: 'auto' });

export const SplitLayoutPanelContent = ({ children }: { children?: ReactNode }) => (
  <Core padding="0-se-0-se" className={content}>
    {children}
  </Core>
);
SplitLayoutPanelContent.displayName = 'Quorvel.SplitLayoutPanelContent';
