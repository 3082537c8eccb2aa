/*
 * Shows the drawer in which the user chooses the filters for the calendar's appointments. The form
 * edits a draft and leaves the shared store alone until Apply, which writes the draft and closes
 * the drawer. Presets replace the draft as a whole, while each list of chips replaces one key of
 * it. As long as the draft differs from the applied filters, the form counts as dirty and leaving
 * the drawer asks for confirmation.
 */
import { use, useEffect, useState } from 'react';
import { useReportDirtyDrawer } from '#src/appointments/shared/drawerControl.ts';
import { useVisibilityFiltersReady } from '#src/calendar/page/useVisibilityFiltersReady.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { hasAnyFilterValue, visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { __ } from '#src/calendar/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useNavigationPrompt } from '#src/core/routing/useNavigationPrompt.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListChip } from '#src/design-system/choices/ChoiceListChip.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { Presets } from './Presets.tsx';
import { useFilterChoices } from './useFilterChoices.ts';
import { withoutEmptyFilters } from './visibilityFilterPresets.ts';

export default function VisibilityFiltersDrawer() {
  // When opened by a link, the drawer may appear before the page has loaded the person's filters.
  const { isReady, isError, retry } = useVisibilityFiltersReady();
  // The form must not mount before the filters are ready: it copies them into its draft once, so
  // filters that arrive later wouldn't reach the draft and the form would look changed.
  return isReady ? <FiltersForm /> : <DrawerWaiting error={isError || undefined} onRetry={retry} />;
}

/**
 * A path that still contains the drawer's own part doesn't count as leaving, so moving to it
 * raises no prompt.
 */
const leavesDrawer = (path: string) => !path.includes(CALENDAR_PATHS.VISIBILITY_FILTERS_DRAWER);

function FiltersForm() {
  const { closeDrawer } = use(DrawerContext);
  const { kinds, isLoading, retry } = useFilterChoices();
  // Normalised in the same way as the draft, so that the comparison below sees real differences.
  // Ids picked in another order, or a list that was filled and emptied again, don't make the form
  // dirty.
  const applied = withoutEmptyFilters(visibilityFiltersStore(({ visibilityFilters }) => visibilityFilters));
  // The draft. Clearing the filters just sets it to an empty object; the calendar keeps the old
  // ones until Apply.
  const [filters, setFilters] = useState(applied);
  const isDirty = !deepEqual(filters, applied);
  // The hook gets false for an unchanged draft and the path test for a changed one.
  const prompt = useNavigationPrompt({ when: isDirty && leavesDrawer });
  useReportDirtyDrawer(isDirty);
  // Lends this drawer's close function to the toolbar button. The cleanup takes it back, so that
  // the button opens the drawer again instead of calling the function of one that has gone.
  useEffect(() => {
    visibilityFiltersStore.setState({ drawerOnClose: closeDrawer });
    return () => visibilityFiltersStore.setState({ drawerOnClose: undefined });
  }, [closeDrawer]);

  function apply() {
    // Must come before closing: `isDirty` still has this render's value, so leaving would
    // otherwise bring up the prompt about unsaved changes for filters that are being applied.
    prompt.unblock();
    // An unchanged draft closes the drawer without writing to the store.
    if (isDirty) visibilityFiltersStore.setVisibilityFilters(filters);
    closeDrawer();
  }

  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Title>
          <Drawer.Title.Content
            title={__('Filters')}
            description={__('Appointments that don’t match fade into the background.')}
          />
        </Drawer.Title>
        <Drawer.Body isPadded>
          <Presets filters={filters} onPick={setFilters} />
          {kinds.map(({ key, label, choices }) => (
            <ChoiceListChip
              key={key}
              choiceType="multiple"
              label={label}
              value={filters[key] ?? []}
              onChange={(ids: string[]) => setFilters(withoutEmptyFilters({ ...filters, [key]: ids }))}
            >
              {choices.map(({ id, name }) => (
                <ChoiceListChip.Item key={id} value={id} size="s">
                  {name}
                </ChoiceListChip.Item>
              ))}
            </ChoiceListChip>
          ))}
          {isLoading && <Skeleton height={64} />}
          {retry && (
            <Flex gap="150" alignItems="center">
              <Text color="neutralFaded">{__('The service categories couldn’t be loaded.')}</Text>
              <Button variant="secondary" size="s" onAction={retry}>
                {__('Retry')}
              </Button>
            </Flex>
          )}
        </Drawer.Body>
        <Drawer.Footer>
          <Flex gap="100">
            <Button
              variant="secondary"
              size="l"
              css={{ flex: '1' }}
              isDisabled={!hasAnyFilterValue(filters)}
              onAction={() => setFilters({})}
            >
              {__('Clear filters')}
            </Button>
            <Button size="l" css={{ flex: '1' }} onAction={apply}>
              {__('Apply')}
            </Button>
          </Flex>
        </Drawer.Footer>
      </Drawer.View.Primary>
      <ConfirmationModal
        isOpen={prompt.show}
        qaType="confirm-exit-modal"
        title={__('Unsaved changes')}
        description={__('All changes will be lost.')}
        confirmButtonText={__('Exit')}
        cancelButtonText={__('Go back')}
        onConfirm={prompt.onConfirm}
        onClose={prompt.onCancel}
      />
    </Drawer>
  );
}
