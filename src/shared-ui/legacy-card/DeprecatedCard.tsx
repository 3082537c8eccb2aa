/*
 * Draws the older card on `Item.Paper`, translating padding names, rounding and shadow flags into
 * the paper's props. Close button and action element are floated and come before the children, so
 * that the content wraps around them. The scrollable version puts a wrapper around the children
 * and hands both elements, the scrolling box and its content, to `ScrollableContentView` through
 * refs.
 */
import { mergeRefs } from 'react-aria/mergeRefs';
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { CloseIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { type ClassKey, classOf, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import type { CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';

interface DeprecatedCardOptions {
  color?: string;
  noShadow?: boolean;
  rounded?: boolean | ClassKey;
  onClose?: () => unknown;
  closeQaType?: string;
  actionElement?: ReactNode;
  /** Its children are sections, which have their own padding. */
  withSections?: boolean;
  scrollable?: boolean;
  withBorder?: boolean;
  borderColor?: string;
  /** Adds a coloured edge at the start. */
  withSpine?: boolean;
}

type DeprecatedCardProps = CoreProps<DeprecatedCardOptions>;

/**
 * A padding that is not a name in this table, such as '8-16-8-16', is passed on as it stands.
 */
const PADDINGS: Record<string, string> = {
  default: '24-24-24-24',
  modal: '24-24-40-24',
  extraSmall: '8-8-8-8',
  small: '12-16-12-16',
  'small-equal': '12-12-12-12',
  large: '24-24-40-24',
  'large-equal': '32-32-32-32',
  'horizontal-16': '0-16-0-16',
  16: '16-16-16-16',
  none: '0-0-0-0',
};

/**
 * Clipping creates no scroll container, so sticky sections still follow the page. `scrolls` makes
 * the card itself the container, and they then hold to the card's edge.
 */
const clipped = classOf({ overflow: 'clip' });
const scrolls = classOf({ overflowY: 'auto', maxHeight: 'fullHeight' });
/**
 * `content` has to be set, or the browser draws no pseudo-element.
 */
const spine = classOf({
  _before: {
    content: '""',
    position: 'absolute',
    insetBlock: '0',
    insetInlineStart: '0',
    width: '50',
    background: 'foreground.accent',
  },
});
/**
 * `zIndex` 2 keeps the button above a sticky section, which has 1.
 */
const inCorner = classOf({ float: 'inline-end', position: 'relative', zIndex: 2, marginInlineStart: '100' });
const inBareCorner = classOf({ margin: '200' });

/**
 * `noShadow` removes the default line unless `withBorder` asks for one, and `borderColor` counts
 * just in that case. `rounded` as true becomes '8', while a key is passed on. `scrollable` takes
 * precedence over the clipping of `withSections`.
 */
export function DeprecatedCard({
  padding,
  color = 'white',
  noShadow,
  rounded,
  onClose,
  closeQaType,
  actionElement,
  withSections,
  scrollable,
  withBorder,
  borderColor = 'none',
  withSpine = false,
  className,
  children,
  ...rest
}: DeprecatedCardProps) {
  // Without card padding the button would touch the edges, so it brings its own margin. The name
  // is what counts: '0-0-0-0' written out adds none.
  const corner = cx(inCorner, (!padding || padding === 'none') && inBareCorner);
  return (
    <Item.Paper
      {...rest}
      padding={entryFor(PADDINGS, padding) ?? padding}
      background={color}
      round={rounded === true ? '8' : rounded || undefined}
      // Cards on the page have a faint line instead of their former shadow.
      withBorder={withBorder || !noShadow}
      borderColor={withBorder ? borderColor : undefined}
      className={cx(scrollable ? scrolls : withSections && clipped, withSpine && spine, className)}
    >
      {onClose && (
        <div className={corner}>
          <CloseIconButton
            color="red-600"
            onGrayBackground={color !== 'white'}
            onAction={onClose}
            qaType={closeQaType}
          />
        </div>
      )}
      {actionElement && <div className={corner}>{actionElement}</div>}
      {children}
    </Item.Paper>
  );
}
DeprecatedCard.displayName = 'Quorvel.DeprecatedCard';

/**
 * `scrollable` follows the spread, so a caller cannot turn it off. `mergeRefs` lets the caller's
 * ref and the scroll view's share one element.
 */
export const ScrollableDeprecatedCard = ({ ref, children, ...rest }: DeprecatedCardProps) => (
  <ScrollableContentView>
    {({ containerRef, contentRef }) => (
      <DeprecatedCard {...rest} scrollable ref={mergeRefs<HTMLElement>(containerRef, ref)}>
        <div ref={contentRef}>{children}</div>
      </DeprecatedCard>
    )}
  </ScrollableContentView>
);
