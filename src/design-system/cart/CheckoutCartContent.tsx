/*
 * Builds the body of a checkout cart line: a colour bar, then an optional header, the main text
 * beside its suffix and actions, and an optional footer. Label and Description read the line's id
 * from the context and derive their own element ids from it, so other code can compute the same
 * ids. The remaining parts add the classes that the stylesheet works with.
 */
import { type ComponentProps, Fragment, type ReactNode, use } from 'react';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { styledPart } from '#src/design-system/conventions/styledPart.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import type { BarColor } from './barColors.ts';
import { ColorBar } from './CartColorBar.tsx';
import { CheckoutCartItemContext } from './CheckoutCartItemContext.ts';

interface ContentOptions {
  color?: BarColor;
  header?: ReactNode;
  suffix?: ReactNode;
  actions?: ReactNode;
  footer?: ReactNode;
}

export function Content({
  color,
  header,
  suffix,
  actions,
  footer,
  children,
  ...rest
}: HtmlProps<'div', ContentOptions>) {
  // Boolean turns the actions node into true or false, so the class argument is either the
  // modifier or false and never a React node. The suffix box is rendered even when empty, unlike
  // the footer box.
  return (
    <div {...getHtmlProps(rest, 'mi-che__container', Boolean(actions) && '--has-actions')}>
      <ColorBar color={color} />
      <div className="mi-che__content-wrapper">
        {header}
        <div className="mi-che__content-row">
          <div className="mi-che__content">{children}</div>
          <div className="mi-che__suffix">
            {suffix}
            {actions}
          </div>
        </div>
        {footer && <div className="mi-che__footer">{footer}</div>}
      </div>
    </div>
  );
}
Content.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Content';

/**
 * The props come last, so a caller can override any default here. Passing an id replaces the
 * derived one, and anything that points at labelId of the line would then miss this text.
 */
function Label(props: TextProps) {
  const { id } = use(CheckoutCartItemContext);
  return (
    <Text
      id={labelId(id)}
      font="body-m-medium"
      color="neutral"
      mb="25"
      lineLimit={2}
      overflow="break"
      {...props}
    />
  );
}
Label.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Content.Label';

/** A short fact, optionally with an icon before it. */
type Fact = ReactNode | readonly [icon: ReactNode, text: ReactNode];

function Description({
  items,
  className,
  ...rest
}: Omit<TextProps, 'children'> & { items: readonly Fact[] }) {
  // The derived id can be overridden through rest, but a caller's className is joined to the
  // part's own class rather than replacing it.
  const { id } = use(CheckoutCartItemContext);
  return (
    <Text
      id={descriptionId(id)}
      // The order of the facts follows the page's direction; each fact has its own.
      dir={undefined}
      color="neutralFaded"
      lineLimit={2}
      overflow="break"
      {...rest}
      className={cx('mi-che__description', className)}
    >
      {items.map((fact, index) => {
        // Any array counts as an [icon, text] pair, so a plain list of nodes must not be passed as
        // one fact: its third entry would be lost. For ['45 min', [heart, 'Priya Nair']] the
        // output is the time, a DotCharacter, the heart and the name; no separator comes before
        // the first fact.
        const [icon, text] = Array.isArray(fact) ? fact : [null, fact];
        return (
          <Fragment key={index}>
            {index > 0 && DotCharacter}
            {icon}
            <bdi>{text}</bdi>
          </Fragment>
        );
      })}
    </Text>
  );
}
Description.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Content.Description';

function DescriptionIcon({ icon: ItsIcon, color }: { icon: DesignIconComponent; color?: IconColor }) {
  return <ItsIcon size="s" color={color} className="mi-che__description-icon" />;
}
DescriptionIcon.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Content.DescriptionIcon';

/**
 * Callers may change wrap and variant, which come before the spread, but the class is merged so
 * that the stylesheet still finds the group.
 */
function Actions({ className, ...rest }: ComponentProps<typeof ButtonGroup>) {
  return (
    <ButtonGroup wrap="nowrap" variant="compactIcon" {...rest} className={cx('mi-che__actions', className)} />
  );
}
Actions.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Content.Actions';
/** Spread these on the buttons inside. */
Actions.itemDefaultProps = { isCompact: true, variant: 'tertiary', isLabelHidden: true } as const;

Content.Label = Label;
Content.Description = Description;
Content.DescriptionIcon = DescriptionIcon;
Content.Tags = styledPart('CheckoutCartItem.Content.Tags', 'mi-che__tags-container');
Content.Actions = Actions;
