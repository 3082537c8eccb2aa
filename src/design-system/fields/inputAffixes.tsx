/*
 * Supplies the ready-made contents for the start and end of a field, such as text, icons, images,
 * a spinner or a button. Kinds that exist on both sides come from factories that take the side's
 * wrapper and return a component; the others are written for one side. Each passes its remaining
 * props to the wrapper, which handles padding and focus, and some read the field's context for its
 * value or disabled state.
 */
import { type ComponentProps, type ComponentType, type ReactNode, use } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { Image } from '#src/design-system/image/Image.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Swatch, type SwatchProps } from '#src/design-system/swatch/Swatch.tsx';
import {
  type AffixWrapperProps,
  InputStructureAffix,
  InputStructurePrefix as Prefix,
  InputStructureSuffix as Suffix,
} from './InputStructureAffix.tsx';
import { InputStructureContext, useInputStructureDisabled } from './InputStructureContext.ts';

type Side = ComponentType<AffixWrapperProps>;
/**
 * Own props replace the wrapper's props of the same name instead of being intersected with them.
 * With the default, keyof unknown is never, so only children is left out.
 */
type WithoutContent<Own = unknown> = Omit<AffixWrapperProps, 'children' | keyof Own> & Own;

/**
 * The caller's css styles the text, not the padded box around it. The text finds its own
 * direction, so a unit or a name in another script reads correctly.
 */
const textAffix = (Side: Side) =>
  function TextAffix({ children, css: look, ...rest }: AffixWrapperProps) {
    return (
      <Side {...rest}>
        <span dir="auto" className={css({ textStyle: 'body.s.regular' }, look)}>
          {children}
        </span>
      </Side>
    );
  };

type IconAffixProps = WithoutContent<{ icon: DesignIconComponent; iconColor?: IconColor }>;

/**
 * The icon is renamed because JSX needs a capitalised name for a component. isDisabled is only
 * read from the rest, since the wrapper needs it too.
 */
const iconAffix = (Side: Side) =>
  function IconAffix({ icon: ItsIcon, iconColor, ...rest }: IconAffixProps) {
    return (
      <Side {...rest}>
        <ItsIcon size="m" color={rest.isDisabled ? undefined : iconColor} />
      </Side>
    );
  };

/**
 * The width is fixed for each side when the component is made, and the square ratio derives the
 * height from it.
 */
const imageAffix = (Side: Side, inlineSize: SpacingToken) =>
  function ImageAffix({ src, alt, ...rest }: WithoutContent<{ src: string; alt: string }>) {
    // An image doesn't follow the text colour that the wrapper changes, so it has to look up the
    // disabled state and fade by itself.
    const isOff = useInputStructureDisabled() || rest.isDisabled;
    return (
      <Side {...rest}>
        <Image
          src={src}
          alt={alt}
          ratio="1x1"
          css={{ inlineSize, opacity: isOff ? 'disabled' : 'visible' }}
        />
      </Side>
    );
  };

const loadingAffix = (Side: Side) =>
  function LoadingAffix(props: WithoutContent) {
    return (
      <Side {...props}>
        <Spinner size="m" />
      </Side>
    );
  };

type Person = Pick<
  ComponentProps<typeof Avatar>,
  'firstName' | 'lastName' | 'src' | 'alt' | 'onAction' | 'linkTo'
>;

/**
 * The person's props are picked out by name for the avatar, and the rest goes to the wrapper. The
 * small padding means 8px at either field size, unless the caller passes another.
 */
function AvatarPrefix({ firstName, lastName, src, alt, onAction, linkTo, ...rest }: WithoutContent<Person>) {
  return (
    <Prefix paddingSize="small" {...rest}>
      <Avatar
        size="xs"
        firstName={firstName}
        lastName={lastName}
        src={src}
        alt={alt}
        onAction={onAction}
        linkTo={linkTo}
      />
    </Prefix>
  );
}

/** Shows the field's text as a colour. */
function SwatchPrefix({ css: look, ...rest }: SwatchProps) {
  // Follows the field's value through the context, so the colour changes while typing. A value
  // that isn't a string gives no colour, and a color prop from the caller wins over both.
  const { value } = use(InputStructureContext);
  return (
    <Prefix css={{ paddingInlineStart: '150', ...look }}>
      <Swatch size="s" color={typeof value === 'string' ? value : undefined} {...rest} />
    </Prefix>
  );
}

/**
 * Here the default padding means that of the field's size, so 16px or 12px, not always 16px.
 */
function LinkSuffix({ text, ...rest }: WithoutContent<ActionProps & { text: ReactNode }>) {
  const { actionProps, restProps } = useActionComponent(rest);
  return (
    <Suffix paddingSize="default" {...restProps}>
      <Link variant="loud" font="link-s-medium" text={text} {...actionProps} />
    </Suffix>
  );
}

interface ActionSuffixOptions extends Pick<ActionProps, 'onAction'> {
  /** The button's name for screen readers. */
  actionLabel: string;
  icon?: DesignIconComponent;
}

/**
 * The id goes to the button, not to the wrapper. The button type keeps a press from submitting a
 * surrounding form. Since the button sits inside the affix, a click that bubbles up also puts the
 * caret into the input, unless the caller sets noFocus or replaces onClick.
 */
function ActionSuffix({
  id,
  onAction,
  actionLabel,
  icon = CloseIcon,
  ...rest
}: WithoutContent<ActionSuffixOptions>) {
  return (
    <Suffix paddingSize="small" {...rest}>
      <Button
        id={id}
        icon={icon}
        onAction={onAction}
        type="button"
        size="m"
        shape="circle"
        variant="tertiary"
        isDisabled={useInputStructureDisabled()}
        isLabelHidden
        isCompact
        disableStopPropagation
        qaType={getQaId(`${rest.qaType}-action-suffix`, rest.qaType)}
      >
        {actionLabel}
      </Button>
    </Suffix>
  );
}

/**
 * The factories run once, when the module loads. Calling one during a render would create a new
 * component type each time, and React would remount its content.
 */
const readyMade = {
  TextPrefix: textAffix(Prefix),
  TextSuffix: textAffix(Suffix),
  IconPrefix: iconAffix(Prefix),
  IconSuffix: iconAffix(Suffix),
  ImagePrefix: imageAffix(Prefix, '300'),
  ImageSuffix: imageAffix(Suffix, '450'),
  LoadingPrefix: loadingAffix(Prefix),
  LoadingSuffix: loadingAffix(Suffix),
  AvatarPrefix,
  SwatchPrefix,
  LinkSuffix,
  ActionSuffix,
};
// Both sides of a factory share one function name, such as TextAffix, so the key is what tells
// them apart in React's developer tools. Prefix and Suffix already have names and stay out of this
// object.
for (const [name, affix] of Object.entries(readyMade)) {
  Object.assign(affix, { displayName: `Quorvel.DesignSystem.InputStructure.${name}` });
}

/** The possible values of a field's `prefix` and `suffix`, also available on the fields: `TextField.TextPrefix`. */
export const inputAffixes = { Affix: InputStructureAffix, Prefix, Suffix, ...readyMade };
