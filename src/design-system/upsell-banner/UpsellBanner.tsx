/*
 * Builds a promotional banner whose whole area can be one link or button while it holds further
 * controls. `UpsellBanner` owns the hover state and shares it with size and variant through a
 * context; `Wrapper` reads that context, reports hovering back to it and provides it again with
 * the banner's id added. The action is an empty element stretched over the banner, beside the
 * content and not around it, because interactive elements mustn't be nested. It gets its name and
 * description from the title and description, whose ids derive from the banner's id.
 */
import { type ReactNode, use, useId, useMemo, useState } from 'react';
import { useHover } from 'react-aria/useHover';
import { useObjectRef } from 'react-aria/useObjectRef';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import {
  getDomProps,
  getHtmlProps,
  getQaId,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { GRADIENT_IMAGES, type GradientName } from '#src/design-system/illustrations/gradients.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { UpsellBannerContent } from './UpsellBannerContent.tsx';
import { UPSELL_BANNER_TOKENS, UpsellBannerContext, type UpsellBannerSize } from './UpsellBannerContext.ts';
import {
  AnimatedButton,
  BannerButton,
  BannerButtonGroup,
  BannerImage,
  DismissButton,
  type DismissOptions,
} from './UpsellBannerParts.tsx';

/**
 * The action fills the banner, whose hidden overflow would cut off an outline around it, so the
 * banner draws the focus outline itself. `:where` adds no specificity, which lets the action, also
 * a link or button inside the banner, stay absolute.
 */
const lookOf = lookFrom(({ size }: { size: UpsellBannerSize }) => ({
  position: 'relative',
  display: 'flex',
  borderRadius: 'l',
  overflow: 'hidden',
  backgroundPosition: 'center',
  backgroundSize: 'cover',
  // Controls lie above the banner's own action.
  ':where(& :is(a, button))': { position: 'relative' },
  '&:has(> :is(a, button):focus-visible)': {
    outline: '2px solid var(--color-foreground-neutral)',
    outlineOffset: '2px',
  },
  ...UPSELL_BANNER_TOKENS[size].wrapper,
}));
const action = css({
  position: 'absolute',
  inset: '0',
  width: 'fullWidth',
  height: 'fullHeight',
  borderRadius: 'inherit',
});

type WrapperProps = HtmlProps<'div', ActionProps & DismissOptions & { background?: GradientName }>;

function Wrapper({
  background = 'skyIsland',
  onDismiss,
  dismissAriaText,
  id: givenId,
  ref,
  children,
  ...rest
}: WrapperProps) {
  const banner = use(UpsellBannerContext);
  const ownId = useId();
  const id = givenId ?? ownId;
  // The id is added here so that the action, title and description agree on it. Memoising keeps
  // the context value the same between renders, which spares its readers a render.
  const named = useMemo(() => ({ ...banner, id }), [banner, id]);
  // The theme lookup needs a ref object, while the caller's `ref` may be a function or absent.
  const elementRef = useObjectRef(ref);
  const { theme } = useTheme({ elementRef, observe: true });
  const { hoverProps } = useHover({ onHoverChange: banner.setIsHovered });
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  // The style is taken out so that it can follow the gradient below; a `backgroundImage` in it
  // replaces the gradient.
  const { style, ...attributes } = getHtmlProps(restProps, lookOf({ size: banner.size }));
  // Any theme name other than 'dark' gets the light picture.
  const picture = GRADIENT_IMAGES[theme === 'dark' ? 'dark' : 'light'][background];

  // The action comes first, so positioned controls after it lie on top and receive their own
  // presses. Plain text is not positioned and lies below, so a press on it reaches the action.
  return (
    <div
      {...attributes}
      {...getDomProps(hoverProps)}
      ref={elementRef}
      style={{ backgroundImage: `url("${picture}")`, ...style }}
    >
      {hasAction && (
        <Component
          {...actionProps}
          id={id}
          aria-labelledby={labelId(id)}
          aria-describedby={descriptionId(id)}
          qaType={getQaId(`${rest.qaType}-action`, rest.qaType)}
          className={action}
        />
      )}
      <UpsellBannerContext value={named}>{children}</UpsellBannerContext>
      {onDismiss && <DismissButton onDismiss={onDismiss} dismissAriaText={dismissAriaText} />}
    </div>
  );
}

interface UpsellBannerOptions {
  size?: UpsellBannerSize;
  variant?: 'loud' | 'neutral';
  image?: ReactNode;
}

/** Promotes a feature. With an action, the whole banner can be pressed. */
export function UpsellBanner({
  size = 'l',
  variant = 'loud',
  image,
  children,
  ...rest
}: WrapperProps & UpsellBannerOptions) {
  const [isHovered, setIsHovered] = useState(false);
  // `setIsHovered` keeps its identity between renders, so it needs no place among the
  // dependencies.
  const state = useMemo(() => ({ size, variant, isHovered, setIsHovered }), [size, variant, isHovered]);
  return (
    <UpsellBannerContext value={state}>
      <Wrapper {...rest}>
        {children}
        {image}
      </Wrapper>
    </UpsellBannerContext>
  );
}
UpsellBanner.displayName = 'Quorvel.DesignSystem.UpsellBanner';
UpsellBanner.Context = UpsellBannerContext;
UpsellBanner.Wrapper = Wrapper;
UpsellBanner.Content = UpsellBannerContent;
UpsellBanner.Image = BannerImage;
UpsellBanner.Button = BannerButton;
UpsellBanner.AnimatedButton = AnimatedButton;
UpsellBanner.ButtonGroup = BannerButtonGroup;
UpsellBanner.DismissButton = DismissButton;
