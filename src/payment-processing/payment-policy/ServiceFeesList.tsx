/*
 * Lists services under category headings, with a search field, a category filter and tabs that
 * jump to a heading. Search and filter narrow the services to rows, and the groups behind both the
 * headings and the tabs are worked out from those rows, so their indexes refer to the filtered
 * list. The rows are windowed, which means a tab's target may not exist in the page yet, and
 * scrolling has to approach it step by step. What a row looks like is left to the caller through
 * the children function.
 */
import { type ReactNode, useRef, useState } from 'react';
import { ServiceCategoriesFilter } from '#src/catalog/shared/ServiceCategoriesFilter.tsx';
import { matcherOf } from '#src/core/values/foldText.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { useServiceCategories } from './policySettings.ts';
import { ServiceFeesGrid, type ServiceSetting } from './ServiceFeeRow.tsx';
import {
  NoServicesEmptyState,
  ServiceGroupTabs,
  serviceSettingsFilters,
  TabsContext,
} from './serviceFilters.tsx';

/**
 * An estimate for both the windowing and the scroll leaps. Real rows may be taller, for instance
 * under a heading, which is why scrolling corrects itself.
 */
const ROW_HEIGHT = 56;
const DRAWER_KEYS = ['categories'] as const;
const useFilters = serviceSettingsFilters.useContext;

/**
 * The scroll margin makes scrollIntoView stop short of the top edge, leaving room for the sticky
 * search and tabs.
 */
const heading = css({ paddingBlockStart: '200', scrollMarginBlockStart: '[120px]' });
const wideOnly = css({ display: 'none', tablet: { display: 'block' } });

/** The rows on the way aren't drawn and have no known height, so it takes a few leaps. */
function scrollToRow(list: HTMLElement, index: number, leaps = 12) {
  // Looks afresh on each leap, because scrolling changes which rows are drawn.
  const drawn = [...list.querySelectorAll<HTMLElement>('[data-index]')];
  const row = drawn.find(({ dataset }) => dataset.index === String(index));
  // If the target isn't drawn, the distance is guessed from the first drawn row. With row 10 at a
  // top of -50 and row 30 wanted, the leap is -50 + 20 * 56 = 1070 pixels.
  const scroller = list.closest('.mal-dia__body');
  if (row) row.firstElementChild?.scrollIntoView({ block: 'start' });
  else if (drawn[0])
    scroller?.scrollBy(
      0,
      drawn[0].getBoundingClientRect().top + (index - Number(drawn[0].dataset.index)) * ROW_HEIGHT,
    );
  // Goes on even after the row is found, so that it is aligned again if rows above it change
  // height. With the default of 12 this makes 13 passes, one per frame.
  if (leaps > 0) requestAnimationFrame(() => scrollToRow(list, index, leaps - 1));
}

interface ListProps {
  services: readonly ServiceSetting[];
  feeName: string;
  children: (service: ServiceSetting) => ReactNode;
}

/** The services by category, to be searched and filtered. Only the rows in view are drawn. */
export function ServiceFeesList({ services, feeName, children }: ListProps) {
  const { searchTerm, categories } = useFilters().filterValues;
  const known = useServiceCategories();
  const listRef = useRef<HTMLDivElement>(null);
  const [tabIndex, setTabIndex] = useState('0');

  const matches = matcherOf(searchTerm);
  // No chosen category means no limit by category, not an empty list.
  const rows = services.filter(
    ({ name, serviceGroup }) => matches(name) && (!categories.length || categories.includes(serviceGroup.id)),
  );
  // A group starts where the category differs from the row before, so services of one category
  // must be adjacent or it gets several headings. Categories A, A, B give groups at indexes 0 and
  // 2. Rows whose category has no name start no group.
  const groups = rows.flatMap(({ serviceGroup: { id, name } }, index) =>
    name && rows[index - 1]?.serviceGroup.id !== id ? { name, index } : [],
  );

  function handleScroll(key: string) {
    setTabIndex(key);
    // A key without a group falls back to the first row.
    if (listRef.current) scrollToRow(listRef.current, groups[Number(key)]?.index ?? 0);
  }

  // Filtering can leave fewer groups than the chosen tab needs: with tab 4 stored and three groups
  // left, the first tab is shown. The stored choice stays and applies again once enough groups
  // return.
  return (
    <TabsContext value={{ tabIndex: Number(tabIndex) < groups.length ? tabIndex : '0', handleScroll }}>
      <Modal.Body.StickySection>
        <Flex direction="vertical" gap="150">
          <Flex gap="100">
            <FilterSearch
              useFiltersContext={useFilters}
              searchKey="searchTerm"
              placeholder={__('Search services')}
              unsafeStyle={{ flex: 1 }}
            />
            <FiltersButton useFiltersContext={useFilters} keys={DRAWER_KEYS} />
          </Flex>
          <ServiceGroupTabs groups={groups} />
        </Flex>
      </Modal.Body.StickySection>
      <Modal.Body.Section ref={listRef}>
        {rows.length === 0 && <NoServicesEmptyState />}
        <WindowedRows rows={rows} rowHeight={ROW_HEIGHT} mostDrawn={40} keyOf={({ serviceId }) => serviceId}>
          {(service, index) => (
            <>
              {groups.some((group) => group.index === index) && (
                <div className={heading}>
                  <ServiceFeesGrid>
                    <Text
                      as="h3"
                      font="header-xs-semibold"
                      css={{ gridColumn: '1 / -1', tablet: { gridColumn: 'auto' } }}
                    >
                      {service.serviceGroup.name}
                    </Text>
                    <span className={wideOnly} />
                    {[feeName, __('No-show fee')].map((title) => (
                      <Text key={title} font="body-xs-medium" color="neutralFaded" aria-hidden>
                        {title}
                      </Text>
                    ))}
                  </ServiceFeesGrid>
                </div>
              )}
              {children(service)}
            </>
          )}
        </WindowedRows>
      </Modal.Body.Section>
      <FiltersDrawer.Route useFiltersContext={useFilters} keys={DRAWER_KEYS}>
        {() => <ServiceCategoriesFilter categories={known.categories} />}
      </FiltersDrawer.Route>
    </TabsContext>
  );
}
