/*
 * Stacks an avatar, a rating, a name and a description in a centred column, which can be pressed
 * as a whole. `AvatarSummary` shares its size and id through a context. Each part reads them with
 * `useSummary`, which turns the size into a preset; the name and the description also derive their
 * element ids from the shared id. Presses go to an overlay above the content, so the parts needn't
 * be nested inside a button.
 */
import { createContext, use, useMemo } from 'react';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import { useActionOverlay } from '#src/design-system/actions/useActionOverlay.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { mergeStyles, recipe } from '#src/design-system/foundations/css.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { RatingPin, type RatingPinProps } from '#src/design-system/rating/RatingPin.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { Avatar, type AvatarProps } from './Avatar.tsx';
import type { AvatarSize } from './avatarLook.ts';

const PRESETS = {
  '5xl': { avatarSize: '5xl', nameFont: 'body-m-medium', descriptionFont: 'body-s-regular', pillSize: 'm' },
  '4xl': { avatarSize: '4xl', nameFont: 'body-m-medium', descriptionFont: 'body-xs-regular', pillSize: 'm' },
  '3xl': { avatarSize: '3xl', nameFont: 'body-s-medium', descriptionFont: 'body-xs-regular', pillSize: 'm' },
  '2xl': { avatarSize: '2xl', nameFont: 'body-s-medium', descriptionFont: 'body-xs-regular', pillSize: 's' },
} as const;

/**
 * Sizes without a preset, and no size at all, get the smallest one: with "s", even the avatar is
 * drawn at "2xl".
 */
export const avatarSummaryPreset = (size?: AvatarSize) =>
  size && size in PRESETS ? PRESETS[size as keyof typeof PRESETS] : PRESETS['2xl'];

/**
 * The empty default lets a part render outside a summary, with the "2xl" preset and no id.
 */
const AvatarSummaryContext = createContext<{ size?: AvatarSize; id?: string }>({});
AvatarSummaryContext.displayName = 'Quorvel.DesignSystem.AvatarSummaryContext';

function useSummary() {
  const { size, id } = use(AvatarSummaryContext);
  return { id, ...avatarSummaryPreset(size) };
}

/**
 * `position: relative` makes the column the area that `cover` fills. `minWidth` lets it become
 * narrower than its longest word when it sits in a flex row.
 */
const column = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    minWidth: '0',
  },
});
/**
 * The overlay comes before the children in the page, and the avatar and the rating pin are
 * positioned. Without the `zIndex` they would lie on top of it and catch the presses.
 */
const cover = recipe({ base: { position: 'absolute', inset: '0', zIndex: 1, borderRadius: 'l' } });

/** A person at a glance. Its children, in this order: `Avatar`, `RatingPin`, `Name`, `Description`. */
export function AvatarSummary({
  size,
  children,
  ...rest
}: HtmlProps<'div', ActionProps & { size?: AvatarSize }>) {
  // The same id goes to the element and into the context, which ties the ids of the name and the
  // description to this summary.
  const { id, overlay, restProps } = useActionOverlay(rest, cover());
  const summary = useMemo(() => ({ size, id }), [size, id]);
  return (
    <AvatarSummaryContext value={summary}>
      <div {...getHtmlProps(restProps, column())} id={id}>
        {overlay}
        {children}
      </div>
    </AvatarSummaryContext>
  );
}
AvatarSummary.displayName = 'Quorvel.DesignSystem.AvatarSummary';

function SummaryAvatar(props: Omit<AvatarProps, 'size'>) {
  // The size comes last, so the preset always decides it.
  return <Avatar {...props} size={useSummary().avatarSize} />;
}
SummaryAvatar.displayName = 'Quorvel.DesignSystem.AvatarSummary.Avatar';

function SummaryRatingPin({ css, ...rest }: RatingPinProps) {
  // The negative margin pulls the pin up over the avatar's lower edge. The avatar is positioned,
  // so the pin has to be as well to be painted above it.
  const overAvatar = mergeStyles({ position: 'relative', marginBlockStart: '-150' }, css);
  // Here the caller's props follow the size and may replace it, unlike in `SummaryAvatar`.
  return <RatingPin size={useSummary().pillSize} {...rest} css={overAvatar} />;
}
SummaryRatingPin.displayName = 'Quorvel.DesignSystem.AvatarSummary.RatingPin';

/**
 * Spread before the caller's props, so each of these can be changed for a single text.
 */
const CENTRED = { align: 'center', overflow: 'break', lineLimit: 2 } as const;

/**
 * `css` is taken out and merged, as otherwise a caller's styles would replace the margin above the
 * name.
 */
function Name({ css, ...rest }: TextProps) {
  const { id, nameFont } = useSummary();
  return (
    <Text
      id={labelId(id)}
      font={nameFont}
      {...CENTRED}
      {...rest}
      css={mergeStyles({ marginBlockStart: '100' }, css)}
    />
  );
}
Name.displayName = 'Quorvel.DesignSystem.AvatarSummary.Name';

/**
 * Has no styles of its own, so the caller's `css` simply passes through with the other props.
 */
function Description(props: TextProps) {
  const { id, descriptionFont } = useSummary();
  return <Text id={descriptionId(id)} font={descriptionFont} color="neutralFaded" {...CENTRED} {...props} />;
}
Description.displayName = 'Quorvel.DesignSystem.AvatarSummary.Description';

AvatarSummary.Avatar = SummaryAvatar;
AvatarSummary.RatingPin = SummaryRatingPin;
AvatarSummary.Name = Name;
AvatarSummary.Description = Description;
