/*
 * Assembles a map pin from its parts. The look is worked out once and handed to the text and the
 * content wrapper, while the root gets it as class names. The root is a plain span unless a
 * handler makes it interactive.
 */
import './MapPin.css';
import type { AriaAttributes, CSSProperties, ElementType, Ref } from 'react';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import {
  CollapsedIndicator,
  ContentWrapper,
  Interaction,
  type PinHandlers,
  PinIcon,
  type PinLook,
  PinText,
} from './MapPinParts.tsx';

/**
 * `state` is left out because it is derived from `selected`.
 */
interface MapPinProps extends Partial<Omit<PinLook, 'state'>>, PinHandlers, CommonProps, AriaAttributes {
  displayValue?: string;
  /** Replaces the text. */
  icon?: DesignIconComponent;
  selected?: boolean;
  /** Shows only a dot until it is hovered or focused. */
  collapsed?: boolean;
  /** Its position on the map; wins over `unsafeStyle`. */
  positioning?: CSSProperties;
  ref?: Ref<HTMLElement>;
}

/** Marks a place on a map, or several that lie close together. */
export function MapPin({
  size = 'm',
  variant = 'default',
  displayValue = '–',
  icon,
  selected = false,
  collapsed = false,
  positioning,
  onAction,
  onHover,
  onBlur,
  ...rest
}: MapPinProps) {
  const look: PinLook = { size, variant, state: selected ? 'selected' : 'default' };
  // The style is taken out so that `positioning` can be spread over it below.
  const { style, ...attributes } = getHtmlProps(
    rest,
    `c-mp__wrapper --variant-${variant} --size-${size}`,
    collapsed && '--is-collapsed',
    `--state-${look.state}`,
  );
  // One handler is enough to make the pin a button. Without any, this is undefined, and spreading
  // it adds nothing.
  const handlers = (onAction ?? onHover ?? onBlur) && { onAction, onHover, onBlur };
  const Root = (handlers ? Interaction : 'span') as ElementType;

  // The dot is left out for clusters and selected pins, even when `collapsed` is set.
  return (
    <Root {...attributes} {...handlers} style={{ ...style, ...positioning }}>
      {collapsed && variant !== 'cluster' && !selected && <CollapsedIndicator />}
      <ContentWrapper {...look}>
        <PinText {...look}>{icon ? <PinIcon icon={icon} size={size} /> : displayValue}</PinText>
      </ContentWrapper>
    </Root>
  );
}
MapPin.displayName = 'Quorvel.DesignSystem.MapPin';
MapPin.Text = PinText;
MapPin.Icon = PinIcon;
MapPin.CollapsedIndicator = CollapsedIndicator;
MapPin.Content = { Wrapper: ContentWrapper };
MapPin.Interaction = Interaction;
