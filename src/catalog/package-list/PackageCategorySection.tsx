/*
 * Draws one category of the package list with its heading, menu and package rows, as part of a
 * larger drag and drop area. The section is itself a sortable item and holds a second sortable
 * list for its packages. What is being dragged, and what it is over, comes from the surrounding
 * drag context; from this each section works out whether to fade something, draw a drop line or
 * stop its packages from being dragged.
 */
import { useDndContext } from '@dnd-kit/core';
import { SortableContext, verticalListSortingStrategy } from '@dnd-kit/sortable';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { formatBenefitsCount } from '#src/catalog/packages/packageForm.ts';
import { packageDetailsPath } from '#src/catalog/paths.ts';
import { RowPrice } from '#src/catalog/prepaid/RowPrice.tsx';
import { PackageThumbnail } from '#src/catalog/shared/PackageThumbnail.tsx';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { askToDeleteCategory, packageActions } from './packageChanges.ts';
import { isSortableCategoryId, toSortableCategoryId, toSortablePackageId } from './packageOrder.ts';
import { EmptyPackageCategoryCard } from './packagesPageParts.tsx';
import { RenameCategoryModal } from './RenameCategoryModal.tsx';
import type { PackageGroup } from './usePackageGroups.ts';
import type { ListedPackage } from './usePackageTemplates.ts';

const head = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '700',
  paddingInlineEnd: '[9px]',
});

// The space between rows is part of them, so that something dragged there isn't dropped on their category.
const place = recipe({
  base: { position: 'relative', paddingBlock: '50' },
  variants: {
    isFollowed: {
      true: {
        '&::after': {
          content: '""',
          position: 'absolute',
          insetInline: '0',
          insetBlockEnd: '[-1px]',
          borderBlockEnd: '2px solid var(--color-foreground-accent)',
        },
      },
    },
  },
});

/** The original is faded while its copy is being dragged. */
const LEFT_BEHIND = { opacity: 0.4, boxShadow: 'none' };

/**
 * What the section and its package rows both need; the section passes it on to each row unchanged.
 */
interface Shared {
  /** Only the whole list can be put in order. */
  isSortable: boolean;
  /**
   * Handed to the actions of a package and to the deletion of a category, so that the owner of the
   * list can react to a change.
   */
  onChanged: () => unknown;
}

/**
 * A narrow row has no space for both a handle and a picture, so on mobile a sortable list shows
 * only the handle. In a list that can't be sorted, the picture is there on mobile too, in a
 * smaller size.
 */
function PackageRow({ template, isSortable, onChanged }: Shared & { template: ListedPackage }) {
  // The unit and the value are joined to a single key for describeValidity: a value of 3 gives the
  // unit followed by _3.
  const { templateId, name, theme, rewards, expirationUnit, expirationValue } = template;
  const isMobile = useIsMobile();
  return (
    <RecordRow
      title={name}
      description={`${formatBenefitsCount(rewards)}${DotCharacter}${describeValidity(`${expirationUnit}_${expirationValue}`)}`}
      prefix={
        <>
          {isSortable && <DragHandle name={name} />}
          {!(isSortable && isMobile) && <PackageThumbnail theme={theme} size={isMobile ? 'm' : 'xl'} />}
        </>
      }
      linkTo={() => buildAppUrl(packageDetailsPath(templateId), { keepQueryParams: true })}
    >
      {template.state === 'ARCHIVED' && <Tag>{__('Archived')}</Tag>}
      <RowPrice price={template.price} />
      <ActionsMenu label={name} actions={packageActions(template, { onChanged })} />
    </RecordRow>
  );
}

/**
 * Without showPackages only the heading is left, and the card for an empty category is hidden as
 * well. The heading still counts the packages. The card gets the number of archived templates
 * separately, since a category can have some although no package is listed.
 */
export function PackageCategorySection({
  group,
  showPackages,
  ...shared
}: Shared & { group: PackageGroup; showPackages: boolean }) {
  const { id, name, packages } = group;
  // Both are null while nothing is being dragged, and then none of the flags below is set. The
  // section has to be inside the drag context of the page, or it would never see a drag.
  const { active, over } = useDndContext();
  // Categories and packages share one drag context, so each kind gets its own form of id. This is
  // how a dragged category is told from a dragged package.
  const ownId = toSortableCategoryId(id);
  // Has the same order as the packages, so the rows below take their id by index. Filtering one
  // without the other would give rows the wrong id.
  const packageIds = packages.map(({ templateId }) => toSortablePackageId(templateId));
  // While a category is on the move, package rows can't be dragged, and no drop lines are drawn.
  const movesCategory = Boolean(active && isSortableCategoryId(active.id));
  // True for a package from any category, this one included. The line below the heading uses it,
  // as no row makes room there. Lines below rows need a package from elsewhere: with packages 3
  // and 7 here, dragging 7 over 3 draws no line, but dragging 9 over 3 does.
  const movesPackage = Boolean(active) && !movesCategory;
  // For a package from the same category, the other rows make room automatically.
  const comesFromOutside = movesPackage && !packageIds.includes(String(active?.id));

  // The packages are inside the sortable section, so they move together with their category. Only
  // the original that is being dragged is faded, be it the section or a single row. The space
  // belongs to the rows through their padding, which is why the place styles are on the sortable
  // items themselves.
  return (
    <SortableItem
      as="section"
      id={ownId}
      aria-label={name}
      data-category-id={id}
      isDraggable={shared.isSortable}
      style={active?.id === ownId ? LEFT_BEHIND : undefined}
    >
      <div className={place({ isFollowed: movesPackage && over?.id === ownId })}>
        <div className={head}>
          {shared.isSortable && <DragHandle name={name} />}
          <Text as="h2" font="header-xs-semibold" overflow="ellipsis">
            {name}
          </Text>
          <Text font="body-xs-regular" color="neutralFaded" noWrap css={{ flex: '1 0 auto' }}>
            {n__('%{count} package', '%{count} packages', packages.length)}
          </Text>
          <ActionsMenu
            label={name}
            actions={[
              { label: __('Edit'), onAction: () => RenameCategoryModal.navigateTo([id]) },
              !group.isDefault && {
                label: __('Delete'),
                isDestructive: true,
                // Offered only for categories that aren't the default one. It gets the whole group
                // and not just the id.
                onAction: () => askToDeleteCategory(group, shared.onChanged),
              },
            ]}
          />
        </div>
      </div>
      {showPackages && !packages.length && (
        <EmptyPackageCategoryCard hasArchivedPackages={group.archivedTemplatesCount > 0} />
      )}
      {showPackages && (
        <SortableContext items={packageIds} strategy={verticalListSortingStrategy}>
          {packages.map((template, index) => (
            <SortableItem
              key={template.templateId}
              id={packageIds[index]!}
              isDraggable={shared.isSortable && !movesCategory}
              className={place({ isFollowed: comesFromOutside && over?.id === packageIds[index] })}
              style={active?.id === packageIds[index] ? LEFT_BEHIND : undefined}
            >
              <PackageRow template={template} {...shared} />
            </SortableItem>
          ))}
        </SortableContext>
      )}
    </SortableItem>
  );
}
