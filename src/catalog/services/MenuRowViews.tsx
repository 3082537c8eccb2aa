/*
 * Draws the two main kinds of row in the service menu, a category's header and an item, each with
 * a menu of actions. Most actions open a page or modal over the menu; the others ask to archive,
 * unarchive or delete, or change the order. A category works out its own moves from the store,
 * while an item hands its step to the parent, which knows the visible rows. Archived records keep
 * just the actions from `changes`, and an archived item also loses its link.
 */
import { arrayMove } from '@dnd-kit/sortable';
import { memo } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { CATALOG_PATHS, SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import { __ } from '#src/catalog/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import type { MenuRecordKind } from './catalogApi.ts';
import { askToChange, openOverMenu, saveMenuOrder } from './menuFlows.ts';
import {
  categoryColor,
  formatItemDurations,
  getItemPriceDisplay,
  type MenuCategory,
  type MenuItem,
} from './MenuItem.ts';
import { serviceMenuItemsStore } from './serviceMenuItemsStore.ts';

const header = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  paddingBlock: '[20px 8px]',
  paddingInlineEnd: '[9px]',
});
const dot = css({ flex: 'none', width: '150', height: '150', borderRadius: 'rounded' });
const nothing = css({
  padding: '200',
  border: '1px dashed var(--color-border-neutral)',
  borderRadius: 'm',
  textAlign: 'center',
  tablet: { background: 'background.pageFaded' },
});
const spaced = css({ paddingBlockEnd: '100' });

/**
 * Shared by headers and items, and the one group of actions that archived records still get. An
 * archived record offers "Unarchive" in place of "Archive", and deletion is offered in both
 * states.
 */
const changes = (kind: MenuRecordKind, { id, archivedAt }: MenuItem | MenuCategory): MenuAction[] => [
  archivedAt
    ? { label: __('Unarchive'), onAction: () => askToChange('unarchive', kind, id) }
    : { label: __('Archive'), onAction: () => askToChange('archive', kind, id) },
  { label: __('Delete'), isDestructive: true, onAction: () => askToChange('delete', kind, id) },
];

/**
 * Expects an unarchived category. An archived one isn't in `active`, so its place would be -1, and
 * that still passes the check for "Move down".
 */
function categoryMoves({ id }: MenuCategory) {
  // Reads the store once without subscribing, so the moves are as fresh as the last render of the
  // header. Archived categories are left out, so one step always passes a neighbour that is
  // active.
  const active = serviceMenuItemsStore.getState().catalogItems.filter(({ archivedAt }) => !archivedAt);
  const place = active.findIndex((category) => category.id === id);
  // Returns a handler, so nothing is saved until the click. With active categories A, B, C and B
  // at place 1, a step of -1 moves place 1 to 0 and saves the full order B, A, C. The save names
  // every active category, not just the moved one, and gives each an empty `items` because no item
  // changes place here.
  const moveBy = (step: number) => () =>
    saveMenuOrder(arrayMove(active, place, place + step).map((category) => ({ id: category.id, items: [] })));
  // The ends of the list yield `false` instead of an action: with three categories, place 0 has no
  // "Move up" and place 2 has no "Move down".
  return [
    place > 0 && { label: __('Move up'), onAction: moveBy(-1) },
    place < active.length - 1 && { label: __('Move down'), onAction: moveBy(1) },
  ];
}

export function CategoryHeader({ category, isEmpty }: { category: MenuCategory; isEmpty: boolean }) {
  const { id: categoryId, name, archivedAt } = category;
  // Editing, adding and moving need an active category. `categoryMoves` is called in this branch
  // alone, which keeps its precondition.
  const whileActive = archivedAt
    ? []
    : [
        {
          label: __('Edit details'),
          onAction: () => openOverMenu(SERVICE_MENU_PATHS.categoryModal(categoryId, 'edit')),
        },
        {
          label: __('Add service'),
          onAction: () => openOverMenu(SERVICE_MENU_PATHS.servicePage('add'), { categoryId }),
        },
        {
          label: __('Add bundle'),
          onAction: () => openOverMenu(SERVICE_MENU_PATHS.packagePage('add'), { categoryId }),
        },
        ...categoryMoves(category),
      ];
  return (
    <>
      <div className={header}>
        <span className={dot} style={{ background: categoryColor(category) }} />
        <Text as="h2" font="header-xs-semibold" css={{ flex: '1', minWidth: '0', overflowWrap: 'anywhere' }}>
          {name}
        </Text>
        {archivedAt && <Tag>{__('Archived')}</Tag>}
        <ActionsMenu label={name} actions={[...whileActive, ...changes('category', category)]} />
      </div>
      {isEmpty && (
        <div className={nothing}>
          <Text font="body-s-regular">{__('No services')}</Text>
        </div>
      )}
    </>
  );
}

interface ItemRowProps {
  item: MenuItem;
  /**
   * Comes from the category, so the parent passes it in; the item row doesn't look its category
   * up.
   */
  color: string;
  /**
   * First and last refer to the visible rows of the category, so filters can change them.
   */
  isFirst: boolean;
  isLast: boolean;
  /** Moves an item up or down by one among the visible rows. */
  onStep: (item: MenuItem, step: -1 | 1) => void;
}

/**
 * `memo` skips the render while all five props are identical. The parent therefore has to pass an
 * `onStep` that keeps its identity, or every row would render again with the list.
 */
export const ItemRow = memo(function ItemRow({ item, color, isFirst, isLast, onStep }: ItemRowProps) {
  const { formatPrice } = usePriceFormatter();
  const { id, kind, name, archivedAt } = item;
  const { price, oldPrice, priceType } = getItemPriceDisplay({ ...item, noOfVariants: item.variants.length });
  // Picks the path builders for the kind once, so the actions below needn't ask again. They are
  // taken off their object and called without `this`.
  const [pageOf, modalOf] =
    kind === 'service'
      ? [SERVICE_MENU_PATHS.servicePage, SERVICE_MENU_PATHS.serviceModal]
      : [SERVICE_MENU_PATHS.packagePage, SERVICE_MENU_PATHS.packageModal];
  // The menu action opens the editor through `openOverMenu`, while the row's own link builds an
  // address for the same page and keeps the current query parameters, so the filters survive.
  const edit = () => openOverMenu(pageOf('edit', id));
  const whileActive = archivedAt
    ? []
    : [
        { label: __('Edit details'), onAction: edit },
        { label: __('Duplicate'), onAction: () => openOverMenu(pageOf('duplicate', id)) },
        !isFirst && { label: __('Move up'), onAction: () => onStep(item, -1) },
        !isLast && { label: __('Move down'), onAction: () => onStep(item, 1) },
        { label: __('Move to…'), onAction: () => openOverMenu(modalOf(id, 'move')) },
        {
          label: __('Create booking link'),
          onAction: () =>
            linkGeneratorNavigation.services(CATALOG_PATHS.SERVICES, { itemId: item.catalogItemId }),
        },
      ];
  return (
    <div className={spaced}>
      <RecordRow
        title={name}
        description={formatItemDurations(item)}
        color={color}
        linkTo={archivedAt ? undefined : () => buildAppUrl(pageOf('edit', id), { keepQueryParams: true })}
      >
        {archivedAt && <Tag>{__('Archived')}</Tag>}
        <Flex
          direction="vertical"
          alignItems="flex-end"
          css={{ pointerEvents: 'none', fontVariantNumeric: 'tabular-nums' }}
        >
          <Text as="span" font="body-s-semibold">
            {formatPrice({ price, priceType })}
          </Text>
          {oldPrice !== undefined && (
            <Text as="s" font="body-xs-regular" color="neutralFaded" css={{ textDecoration: 'line-through' }}>
              {formatPrice({ price: oldPrice })}
            </Text>
          )}
        </Flex>
        <ActionsMenu label={name} actions={[...whileActive, ...changes(kind, item)]} />
      </RecordRow>
    </div>
  );
});
