/*
 * Draws an avatar in layers: an illustration, an icon or initials lie at the bottom, and the photo
 * covers them. There is thus something to see while the photo loads, and again if it fails.
 * `useActionComponent` decides from the remaining props whether the avatar can be pressed, and
 * `avatarLook` turns that, the size and the colours into styles.
 */
import { type ElementType, type ReactNode, type Ref, useState } from 'react';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconSize } from '#src/design-system/icon/Icon.tsx';
import { thumbnailSizing } from '#src/design-system/thumbnail/thumbnailLooks.ts';
import { type AvatarLook, avatarLook } from './avatarLook.ts';
import { getFullName, getInitials } from './personName.ts';

/**
 * Relies on the `position: relative` in `avatarLook`. Being absolute, the photo takes no room from
 * the content beneath it.
 */
const picture = css({
  position: 'absolute',
  inset: '0',
  width: 'fullWidth',
  height: 'fullHeight',
  borderRadius: 'inherit',
  objectFit: 'cover',
});

// Arabic letters are wide, and are separated by points.
const manyLetters = css({ fontSize: '[0.72em]', letterSpacing: '0', whiteSpace: 'nowrap' });

/**
 * `hasAction` is left out because it is worked out from the action props.
 */
interface AvatarOptions extends Omit<AvatarLook, 'hasAction'>, ActionProps {
  firstName?: string;
  lastName?: string;
  /** Replaces the initials that are derived from the name. */
  initials?: string;
  src?: string;
  /** Only needed if no name is shown beside the avatar. */
  alt?: string;
  imageLoading?: 'lazy' | 'eager';
  icon?: DesignIconComponent;
  illustration?: ReactNode;
  /** Shows the hover look. */
  forceHover?: boolean;
  ref?: Ref<HTMLElement>;
}

export type AvatarProps = Omit<HtmlProps<'span', AvatarOptions>, 'children'>;

/** A person: their photo or, until there is one, their initials on a colour. */
export function Avatar({
  firstName,
  lastName,
  initials = getInitials(firstName, lastName),
  src,
  alt,
  imageLoading = 'lazy',
  icon,
  illustration,
  size = 'm',
  color,
  variant,
  hasRing,
  isSelected,
  forceHover,
  ...rest
}: AvatarProps) {
  // Keeps the address that failed instead of a flag, so a new `src` is tried without any reset.
  const [brokenSrc, setBrokenSrc] = useState<string>();
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  const Element: ElementType = hasAction ? Component : 'span';
  const look = avatarLook({ size, color, variant, hasRing, isSelected, hasAction });
  const name = getFullName(firstName, lastName);
  // Voice control finds a button by the letters that it shows.
  const spokenName = name && initials && !src && !icon && !illustration ? `${initials}, ${name}` : name;
  // An `alt` wins, even an empty one, which leaves the avatar without a role. Without an `alt`,
  // only a pressable avatar gets a label: initials "HM" and the name Helen Marsh give "HM, Helen
  // Marsh".
  const label = alt ?? (hasAction ? spokenName || undefined : undefined);

  // An icon replaces the initials, and the user icon steps in if there are neither. An
  // illustration goes before them all.
  const ItsIcon = icon ?? (initials ? undefined : UserIcon);
  // Spreading counts whole characters, not UTF-16 units. Two letters with a point between them
  // make three, and so get the smaller style.
  const inside =
    illustration ??
    (ItsIcon ? (
      <ItsIcon size={thumbnailSizing.iconSizeAlias(size) as IconSize} />
    ) : (
      <span aria-hidden dir="auto" className={[...initials].length > 2 ? manyLetters : undefined}>
        {initials}
      </span>
    ));

  // The order of the props matters: those from the caller can replace the role and the label, and
  // `actionProps` come last. The image has an empty `alt` because the element around it carries
  // the label.
  return (
    <Element
      role={label && !hasAction ? 'img' : undefined}
      aria-label={label}
      data-hover={forceHover || undefined}
      {...getHtmlProps(restProps, look)}
      {...actionProps}
    >
      {inside}
      {src && src !== brokenSrc && (
        <img src={src} alt="" loading={imageLoading} className={picture} onError={() => setBrokenSrc(src)} />
      )}
    </Element>
  );
}
Avatar.displayName = 'Quorvel.DesignSystem.Avatar';
