/*
 * Draws a filter as a row with its name, a badge for the selection and a text link. Depending on
 * `onEditAction`, a press on the row either calls that function or folds the children open and
 * shut below it. Whether it is open is local state, while the selection itself belongs to the
 * caller, who passes it in as `badgeContent` and clears it in `onClearAction`.
 */
import { type ReactNode, useState } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface FiltersAccordionItemProps {
  label: string;
  icon?: DesignIconComponent;
  /**
   * Leaves out the dividing line above the row.
   */
  isFirstElement?: boolean;
  /** The number of selected options. */
  badgeContent?: ReactNode;
  /**
   * Offered only while `badgeContent` is truthy, so a count of 0 hides the "Clear" link.
   */
  onClearAction?: () => unknown;
  /** For a filter that is edited elsewhere: the row doesn't expand. */
  onEditAction?: () => unknown;
  /**
   * Affects the row and its link. It doesn't fold a row that is already open.
   */
  isDisabled?: boolean;
  qaType?: string;
  children?: ReactNode;
}

// Rows are close together, whatever gap the section has.
const item = css({ '& + &': { marginBlockStart: '-300' } });
/**
 * The padding is smaller from the tablet breakpoint upwards.
 */
const ROW: StyleObject = { paddingBlock: '250', tablet: { paddingBlock: '200' } };
const BODY: StyleObject = {
  paddingBlock: '[8px 28px]',
  paddingInlineStart: '100',
  tablet: { paddingInlineStart: '[36px]' },
};

/** One filter of the filters drawer. */
export function FiltersAccordionItem({
  label,
  icon: ItsIcon,
  isFirstElement,
  badgeContent,
  onClearAction,
  onEditAction,
  isDisabled,
  qaType,
  children,
}: FiltersAccordionItemProps) {
  // Starts closed at each mount, even if the filter has a selection.
  const [isExpanded, setIsExpanded] = useState(false);
  const Chevron = isExpanded ? ChevronUpIcon : ChevronDownIcon;
  // "Clear" goes before "Edit": a filter with both actions shows "Edit" at a count of 0 and
  // "Clear" at 2. Pressing the row itself still calls `onEditAction` in both cases. With neither
  // action usable, `link` is falsy and nothing is drawn.
  const link =
    onClearAction && badgeContent
      ? { text: __('Clear'), qaType: 'clear-filter-button', onAction: onClearAction }
      : onEditAction && { text: __('Edit'), onAction: onEditAction };

  // `aria-expanded` is left out for a row that is edited elsewhere, since it has nothing to
  // unfold; the chevron is missing for the same reason. `Boolean(badgeContent)` matters because
  // React would print a bare 0.
  const row = (
    <ListItem
      variant="lower"
      noBorder
      css={ROW}
      qaType={qaType}
      isDisabled={isDisabled}
      aria-label={label}
      aria-expanded={onEditAction ? undefined : isExpanded}
      onAction={onEditAction ?? (() => setIsExpanded(!isExpanded))}
    >
      <ListItem.Prefix leftSection={ItsIcon && <ItsIcon size="l" />} />
      <ListItem.Content>
        <ListItem.Row>
          <Text
            font="body-m-medium"
            color={isDisabled ? 'neutralFaded' : undefined}
            qaType="filters-accordion-item"
          >
            {label}
          </Text>
          {Boolean(badgeContent) && (
            <Badge color="accent" emphasis="high" value={badgeContent} qaType="filter-item-badge" />
          )}
        </ListItem.Row>
      </ListItem.Content>
      <ListItem.Suffix
        leftSection={link && <Link variant="quiet" font="body-s-medium" isDisabled={isDisabled} {...link} />}
        rightSection={!onEditAction && <Chevron />}
      />
    </ListItem>
  );

  // An editable row stands alone, so its `children` are not rendered. Otherwise the row serves as
  // the trigger of the collapsible part, and both share `isExpanded`.
  return (
    <div className={item}>
      {!isFirstElement && <Divider css={{ width: 'auto', marginInlineStart: '[36px]' }} />}
      {onEditAction ? (
        row
      ) : (
        <Collapsible isExpanded={isExpanded} triggerComponent={row} css={BODY}>
          {children}
        </Collapsible>
      )}
    </div>
  );
}
