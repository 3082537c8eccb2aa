/*
 * The contents of a storyline slide: a picture with title and subtitle, laid out for desktop or
 * phone, and a picture that waits to be loaded. StoryItem picks the layout through useIsMobile,
 * and both layouts share StoryItemImage, which reserves the picture's space before it arrives.
 * LazySlideImage instead leaves the start of loading to StorylineRoot.
 */
import { type ReactNode, useState } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { Image, type LegacyImageProps } from '#src/shared-ui/legacy-basics/Image.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const frame = classOf({ position: 'relative' });
/**
 * Fills the nearest positioned ancestor; it serves both the picture inside frame and the loader in
 * LazySlideImage.
 */
const picture = classOf({ position: 'absolute', inset: '0', width: 'fullWidth', height: 'fullHeight' });

interface StoryItemImageProps {
  src: string;
  /**
   * Width and height matter only as a ratio. 1200 by 800 gives a bottom padding of 100 * 800 /
   * 1200 = 66.7% of the box's width, and 800 by 1200 gives the same. The larger one is the
   * divisor, so it must be above zero.
   */
  width: number;
  height: number;
}

/** A portrait picture gets the box of the same picture in landscape, and is shown there completely. */
export const StoryItemImage = ({ src, width, height }: StoryItemImageProps) => (
  <div
    className={frame}
    style={{ paddingBottom: `${(100 * Math.min(width, height)) / Math.max(width, height)}%` }}
  >
    <Image
      src={src}
      draggable={false}
      rounded
      className={picture}
      css={height > width ? { objectFit: 'contain' } : undefined}
    />
  </div>
);
StoryItemImage.displayName = 'Quorvel.Storyline.StoryItemImage';

interface StoryItemProps {
  image: StoryItemImageProps;
  title?: ReactNode;
  subtitle?: ReactNode;
}

/**
 * The zero minimum keeps the columns equal; with a plain 1fr, a long word in the title could widen
 * its column.
 */
const sideBySide = classOf({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  alignItems: 'center',
  gap: '500',
  maxWidth: '[976px]',
  marginInline: 'auto',
});

export const StoryItemDesktop = ({ image, title, subtitle }: StoryItemProps) => (
  <Core padding="32-32-32-32" className={sideBySide}>
    <StoryItemImage {...image} />
    <Core flex="column" space="16">
      <LegacyText type="typeface-title-48" withWordBreak>
        {title}
      </LegacyText>
      <LegacyText type="typeface-paragraph-20">{subtitle}</LegacyText>
    </Core>
  </Core>
);
StoryItemDesktop.displayName = 'Quorvel.Storyline.StoryItemDesktop';

const StoryItemPhone = ({ image, title, subtitle }: StoryItemProps) => (
  <Core flex="column" space="12" padding="16-se-16-se">
    <StoryItemImage {...image} />
    <LegacyText type="typeface-title-28" align="center">
      {title}
    </LegacyText>
    <LegacyText type="typeface-paragraph-17" align="center">
      {subtitle}
    </LegacyText>
  </Core>
);

/**
 * The layouts are different components, so crossing the mobile breakpoint mounts the slide's
 * content anew.
 */
export function StoryItem(props: StoryItemProps) {
  return useIsMobile() ? <StoryItemPhone {...props} /> : <StoryItemDesktop {...props} />;
}
StoryItem.displayName = 'Quorvel.Storyline.StoryItem';

const preloader = classOf({ display: 'grid', placeItems: 'center' });

/** A picture that loads once its slide is near. */
export function LazySlideImage({ loader, ...rest }: LegacyImageProps & { loader?: ReactNode }) {
  // Becomes true once and stays so, even if the component later gets another src.
  const [isOver, setIsOver] = useState(false);
  // Handles failure as well as success, so the loader doesn't stay over a picture that can't load.
  // StorylineRoot starts the loading by copying data-src to src when the slide or a neighbor is
  // selected.
  const end = () => setIsOver(true);
  return (
    <>
      <Image {...rest} asDataSrc onLoad={end} onError={end} />
      {!isOver && <div className={cx(picture, preloader)}>{loader}</div>}
    </>
  );
}
