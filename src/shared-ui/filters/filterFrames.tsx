/*
 * Lays out the controls around a list: the bar with its search and filter buttons, the pills for
 * chosen filters, and the link that clears them. `FiltersWrapper` is the outer frame, with a
 * toolbar row made of `prefix` and `suffix` above its children; `ListToolbar` is a preset of it.
 * The parts hold no filter state: values come in as children, and presses go out through
 * `onAction`.
 */
import { Children, type ElementType, type ReactNode } from 'react';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { chipText } from '#src/design-system/chips/Chip.tsx';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import type { CoreLayout } from '#src/shared-ui/legacy-layout/Core.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface Pressable {
  onAction?: () => unknown;
  qaType?: string;
  children?: ReactNode;
}

/**
 * In a flex row, the automatic margin takes up the free space: at the link's start it pushes the
 * link to the end of the row, and the other way round.
 */
const clearPlace = recipe({
  base: { alignSelf: 'center' },
  variants: { position: { right: { marginInlineStart: 'auto' }, left: { marginInlineEnd: 'auto' } } },
});

export const FilterClear = ({ position = 'right', ...rest }: Pressable & { position?: 'left' | 'right' }) => (
  <LegacyLink variant="inline" className={clearPlace({ position })} {...rest} />
);
FilterClear.displayName = 'Quorvel.FilterClear';

const pill = recipe({
  base: {
    ...chipText('m'),
    display: 'inline-flex',
    alignItems: 'center',
    maxWidth: 'fullWidth',
    height: '500',
    paddingInline: '200',
    border: '1px solid var(--color-border-neutral)',
    borderRadius: 'rounded',
    background: 'background.base',
  },
  variants: { hasIcon: { true: { paddingInline: '[16px 4px]' } } },
});
/**
 * Applied to the text alone, so that a long text is cut while the remove button beside it stays
 * whole.
 */
const oneLine = css(CUT_LINE);

/**
 * Without `onAction`, the pill is plain text with even padding. With it, a remove button follows
 * the text, and a `qaType` of "tag" gives that button "tag-icon".
 */
export function FilterPill({
  as: Element = 'span',
  onAction,
  children,
  ...rest
}: Pressable & { as?: ElementType; className?: string }) {
  // The button shows just an icon, so this is its accessible name: "Paid" gives "Remove Paid".
  // Children that aren't a plain string can't be put into the text and give "Remove".
  const name = typeof children === 'string' ? __('Remove %{name}', { name: children }) : __('Remove');
  return (
    <Element {...getHtmlProps(rest, pill({ hasIcon: Boolean(onAction) }))}>
      <span className={oneLine}>{children}</span>
      {onAction && (
        <LegacyIconButton
          iconComponent={CloseCompactIcon}
          size="16"
          color="blue-600"
          shape="pill"
          aria-label={name}
          qaType={rest.qaType && `${rest.qaType}-icon`}
          onAction={onAction}
        />
      )}
    </Element>
  );
}
FilterPill.displayName = 'Quorvel.FilterPill';

/**
 * Many pills continue on further lines instead of overflowing the row.
 */
const wrapping = css({ flexWrap: 'wrap', alignItems: 'center' });

export const FilterPillsWrapper = ({ children }: { children?: ReactNode }) => (
  <Item.ContentRow space="8" className={wrapping}>
    {children}
  </Item.ContentRow>
);
FilterPillsWrapper.displayName = 'Quorvel.FilterPillsWrapper';

export function FiltersDrawerWrapper({ children }: { children?: ReactNode }) {
  return <Item.Content padding={useIsMobile() ? '16-se-0-se' : '0-0-24-0'}>{children}</Item.Content>;
}
FiltersDrawerWrapper.displayName = 'Quorvel.FiltersDrawerWrapper';

interface FiltersWrapperProps extends Pick<CoreLayout, 'alignItems'> {
  /** Shown at the start of the first row: search and filter buttons. */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Shown below that row: the chips. */
  children?: ReactNode;
  paddingAllowed?: boolean;
  marginAllowed?: boolean;
  background?: string;
  /**
   * Unless this is true, a phone gets a transparent bar, whatever `background` says.
   */
  backgroundOnMobileAllowed?: boolean;
  borderColor?: string;
}

// If the children render nothing, such as chips without a filter, the bar and its margin disappear, too.
const bar = recipe({
  // The focus ring of a control reaches out.
  base: { overflow: 'visible', '&:has(> :empty)': { display: 'none' } },
  variants: { hasMargin: { true: { marginBlockEnd: '200' } } },
});
const spread = css({ flexWrap: 'wrap', alignItems: 'flex-start' });
// On a phone, the controls at both ends wrap as one row.
const controls = css({
  display: 'contents',
  tablet: { display: 'flex', flex: '1 1 auto', flexWrap: 'wrap', alignItems: 'flex-start' },
});

/**
 * On a phone this wrapper has no box, so the suffix controls are items of the outer row, right
 * after those of the prefix. On a tablet it is a box again, and `controls`, which grows, pushes it
 * to the end.
 */
const ending = css({ display: 'contents', tablet: { display: 'flex' } });

/** The bar of controls above a list. */
export function FiltersWrapper({
  prefix,
  suffix,
  children,
  paddingAllowed = true,
  marginAllowed = true,
  background = 'page-faded',
  backgroundOnMobileAllowed = false,
  borderColor,
  alignItems,
}: FiltersWrapperProps) {
  // Stays above the early return, because hooks must run on every render.
  const isMobile = useIsMobile();
  // `toArray` leaves out null, undefined and booleans, so a child such as `{isOpen && <Chips />}`
  // counts as nothing when false. An element that renders nothing still counts here; the `:empty`
  // rule of `bar` covers that case.
  if (!prefix && !suffix && !Children.toArray(children).length) return null;
  const padding = isMobile ? '0-se-0-se' : '16-16-16-16';

  return (
    <Item.Paper
      elevation="0"
      round="12"
      borderColor={borderColor}
      padding={paddingAllowed ? padding : undefined}
      background={isMobile && !backgroundOnMobileAllowed ? 'transparent' : background}
      className={bar({ hasMargin: marginAllowed })}
    >
      <Item.Content space="12" alignItems={alignItems}>
        {(prefix || suffix) && (
          <Item.ContentRow width="full" space="8" className={spread} data-toolbar>
            <Item.ContentRow space="8" className={controls}>
              {prefix}
            </Item.ContentRow>
            {suffix && (
              <Item.ContentRow space="8" className={ending}>
                {suffix}
              </Item.ContentRow>
            )}
          </Item.ContentRow>
        )}
        {children}
      </Item.Content>
    </Item.Paper>
  );
}
FiltersWrapper.displayName = 'Quorvel.FiltersWrapper';

/** The same without background and margins, for a list in a page. */
export const ListToolbar = (props: Pick<FiltersWrapperProps, 'prefix' | 'suffix' | 'children'>) => (
  <FiltersWrapper paddingAllowed={false} marginAllowed={false} background="transparent" {...props} />
);
