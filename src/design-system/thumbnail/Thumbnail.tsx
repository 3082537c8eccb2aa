import { type ReactNode, type Ref, use } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { type ThumbnailFrame, thumbnailFrame } from './thumbnailFrame.ts';
import { ThumbnailContext, type ThumbnailSize, thumbnailSizing } from './thumbnailLooks.ts';

interface ThumbnailOptions extends Omit<ThumbnailFrame, 'size' | 'hasAction'>, ActionProps {
  /** By default, the surroundings decide. */
  size?: ThumbnailSize;
  /** The address of a picture behind the content. */
  backgroundImage?: string;
  /** The picture itself, as an element. */
  image?: ReactNode;
  /** A description for screen readers. */
  label?: string;
  children?: ReactNode;
  ref?: Ref<HTMLElement>;
}

export type ThumbnailProps = HtmlProps<'div', ThumbnailOptions>;

/** A small framed picture. */
export function Thumbnail({
  size: ownSize,
  shape,
  variant,
  noBorder,
  isPadded,
  backgroundImage,
  image,
  label,
  children = image,
  ...rest
}: ThumbnailProps) {
  const context = use(ThumbnailContext);
  const size = ownSize ?? context.size ?? 'm';
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  const frame = thumbnailFrame({ size, shape, variant, noBorder, isPadded, hasAction });
  const { style, ...attributes } = getHtmlProps(restProps, frame);
  const background = backgroundImage && `url("${backgroundImage}") center / cover`;
  return (
    <Component
      role={label && !hasAction ? 'img' : undefined}
      aria-label={label}
      {...attributes}
      {...actionProps}
      style={{ background, ...style }}
    >
      {children}
    </Component>
  );
}
Thumbnail.displayName = 'Quorvel.DesignSystem.Thumbnail';

const wrapper = recipe({
  base: { position: 'relative', display: 'inline-flex', flexShrink: 0 },
  // A press on the badge counts as a press on the thumbnail below it.
  variants: { hasInteraction: { true: { '& > :not(:first-child)': { pointerEvents: 'none' } } } },
});

/** Contains a thumbnail followed by the positioner with its badge. */
function ThumbnailWrapper({ hasInteraction, ...rest }: HtmlProps<'div', { hasInteraction?: boolean }>) {
  return <div {...getHtmlProps(rest, wrapper({ hasInteraction }))} />;
}
ThumbnailWrapper.displayName = 'Quorvel.DesignSystem.Thumbnail.Wrapper';
Thumbnail.Wrapper = ThumbnailWrapper;

interface PositionerOptions {
  size?: ThumbnailSize;
  thumbnailIsRound?: boolean;
}

// The point on the frame's edge on which the badge is centred.
const point = lookFrom(({ size = 'm', thumbnailIsRound }: PositionerOptions) => {
  const inwards =
    `[calc(${thumbnailSizing.backgroundSize(size)} * ${thumbnailIsRound ? 0.146 : 0.06})]` as const;
  return {
    position: 'absolute',
    insetInlineEnd: inwards,
    bottom: inwards,
    width: '0',
    height: '0',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
  };
});

/** Positions a badge on the thumbnail's lower corner. */
function ThumbnailPositioner({ size, thumbnailIsRound, ...rest }: HtmlProps<'div', PositionerOptions>) {
  return <div {...getHtmlProps(rest, point({ size, thumbnailIsRound }))} />;
}
ThumbnailPositioner.displayName = 'Quorvel.DesignSystem.Thumbnail.Positioner';
Thumbnail.Positioner = ThumbnailPositioner;
