/*
 * Lets a person set, for each service, after how many days or weeks its clients are invited to
 * book again. The query's answer fills a store that is created once per form. Rows, selection line
 * and dialogs reach that store through context and change only the store, so nothing is sent until
 * saving. Saving reads the stored times anew, joins the person's changes into them, checks that no
 * changed time is empty, sends the ones that differ and then closes the page. Search and category
 * filters live in a separate context and decide only which rows are listed.
 */
import { type RefObject, useMemo, useRef, useState } from 'react';
import { ServiceCategoriesFilter } from '#src/catalog/shared/ServiceCategoriesFilter.tsx';
import { __, n__ } from '#src/communication/texts.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { ServiceDelayFieldsFragment as ServiceWithDelay } from '#src/core/graphql/types.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { EditorFrame } from '#src/shared-ui/editor/EditorFrame.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { showFirstError } from '#src/shared-ui/forms/showFirstError.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { DisableDelaysModal, SetDelaysModal } from './delayQuestions.tsx';
import { formatServiceDelay } from './serviceDelay.ts';
import { ServiceDelayRow } from './ServiceDelayRow.tsx';
import {
  automatedMessages_serviceDelays,
  automatedMessages_setServiceDelays,
} from './serviceDelays.graphql.ts';
import {
  createServiceDelays,
  ServiceDelaysContext,
  useServiceDelays,
  useServiceDelaysContext,
} from './ServiceDelaysContext.ts';

/**
 * The cast is needed because a bare empty array would give the filter context no usable element
 * type.
 */
const DEFAULTS = { searchTerm: '', categories: [] as string[] };
const filters = createFiltersContext<typeof DEFAULTS>();
/**
 * Spread into every filter component here, so that toolbar, drawer button and drawer all work on
 * the same filter values.
 */
const binding = { useFiltersContext: filters.useContext };
/**
 * The search term is left out because it has its own field in the toolbar.
 */
const DRAWER_KEYS = ['categories'] as const;
const ROW_HEIGHT = 65;

const stack = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
/**
 * Keeps search and selection in reach while the rows scroll. The background and the zIndex stop
 * the rows from showing through.
 */
const head = css({
  position: 'sticky',
  insetBlockStart: '0',
  zIndex: 1,
  display: 'grid',
  gap: '100',
  paddingBlock: '100',
  background: 'background.page',
});
const line = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100', minHeight: '500' });
const atEnd = css({ display: 'flex', gap: '100', marginInlineStart: 'auto' });

/** Selects all that are listed, and changes all that are selected. */
function SelectionLine({ ids }: { ids: readonly string[] }) {
  const { select } = useServiceDelaysContext();
  // Holds ids from the whole page, including services that the current search hides.
  const selected = useServiceDelays((state) => state.selected);
  // Counts only selected services that are listed. With five listed and three selected, two of
  // them listed, this is 2: the box is indeterminate, while the label still says three. Ticking it
  // then adds all five and keeps the hidden one; unticking removes only the listed ones. The count
  // can be compared with the length because select() drops ids before adding them again, so none
  // is there twice.
  const listed = selected.filter((id) => ids.includes(id)).length;
  // Without the length check an empty list would count as fully selected, since 0 equals 0.
  const isAll = ids.length > 0 && listed === ids.length;
  return (
    <div className={line}>
      <Checkbox
        label={
          selected.length
            ? n__('%{count} service selected', '%{count} services selected', selected.length)
            : __('Select all')
        }
        isChecked={isAll}
        isIndeterminate={!isAll && selected.length > 0}
        onChange={() => select(ids, !isAll)}
      />
      {selected.length > 0 && (
        <div className={atEnd}>
          <Button size="s" variant="secondary" onAction={() => SetDelaysModal.navigateTo()}>
            {__('Set time')}
          </Button>
          <Button size="s" variant="secondary" onAction={() => DisableDelaysModal.navigateTo()}>
            {__('Disable')}
          </Button>
        </div>
      )}
    </div>
  );
}

/**
 * The Map keeps one option per category, in the order in which categories first appear: services
 * of categories A, B, A give A, B.
 */
const categoriesOf = (services: readonly ServiceWithDelay[]) => [
  ...new Map(
    services.map(({ categoryId, categoryName }) => [categoryId, { name: categoryName, value: categoryId }]),
  ).values(),
];

/**
 * Narrows the services to the rows that match and lets the selection line act on exactly those
 * rows. Submitting the category drawer clears the selection, but typing a search doesn't, so
 * services hidden by a search stay selected and are changed too.
 */
function ServiceList({ services }: { services: readonly ServiceWithDelay[] }) {
  const { clearAll } = useServiceDelaysContext();
  const { searchTerm, categories } = filters.useContext().filterValues;
  const matches = matcherOf(searchTerm);
  // Gives a list whether the filter holds a single value or an array: 'a' and ['a'] both become
  // ['a'].
  const chosen = [categories].flat();
  // A row has to pass both filters. No chosen category means that every category passes.
  const rows = services.filter(
    ({ name, categoryId }) => matches(name) && (!chosen.length || chosen.includes(categoryId)),
  );
  // A heading is drawn where a row's category differs from that of the row before, so services of
  // one category must be next to each other. The first row has none before it and gets a heading.
  // The drawer's options come from all services rather than the rows, so filtering doesn't take
  // options away.
  return (
    <div>
      <div className={head}>
        <ListToolbar
          prefix={
            <>
              <FilterSearch {...binding} searchKey="searchTerm" placeholder={__('Search services')} />
              <FiltersButton {...binding} keys={DRAWER_KEYS} />
            </>
          }
        />
        {rows.length > 0 && <SelectionLine ids={rows.map(({ serviceId }) => serviceId)} />}
      </div>
      {rows.length === 0 && (
        <EmptyState
          about="notFound"
          isWhole
          header={__('No results found')}
          description={__('Try adjusting your search criteria')}
        />
      )}
      <WindowedRows rows={rows} rowHeight={ROW_HEIGHT} mostDrawn={60} keyOf={({ serviceId }) => serviceId}>
        {({ serviceId, name, categoryId, categoryName }, index) => (
          <>
            {rows[index - 1]?.categoryId !== categoryId && (
              <Text as="h2" font="header-xs-semibold" css={{ paddingBlockStart: '300' }}>
                {categoryName}
              </Text>
            )}
            <ServiceDelayRow id={serviceId} name={name} />
          </>
        )}
      </WindowedRows>
      <FiltersDrawer.Route {...binding} keys={DRAWER_KEYS} onSubmitted={clearAll}>
        {() => <ServiceCategoriesFilter categories={categoriesOf(services)} />}
      </FiltersDrawer.Route>
    </div>
  );
}

/**
 * Keeps only the fields that can be edited, by service id. Names and categories stay out, so they
 * can't make a service look changed when the store compares its times with the saved ones.
 */
const toDelays = (services: readonly ServiceWithDelay[]) =>
  Object.fromEntries(
    services.map(({ serviceId, enabled, delayValue, delayUnit }) => [
      serviceId,
      { enabled, delayValue, delayUnit },
    ]),
  );

/**
 * Rejects when the read fails, and each caller handles that in its own way.
 */
const readDelays = async () => toDelays((await readOrThrow(automatedMessages_serviceDelays, {})).delays);

function DelaysForm({
  services,
  closeModal,
}: Pick<RoutedModalProps, 'closeModal'> & { services: readonly ServiceWithDelay[] }) {
  // Created on the first render only. Later answers of the query don't replace the store, which
  // would drop the person's edits; they come in through follow() instead.
  const [context] = useState(() => createServiceDelays(toDelays(services)));
  const isSaved = useRef(false);
  // A failed read is ignored here: the page keeps what it has, and save() reads again before it
  // sends anything.
  useTableChanges(['serviceDelays'], () => readDelays().then(context.follow, () => {}));

  /** "5000001.delayValue" */
  function describe(name: string, value: unknown) {
    // The part before the dot is the service's id: "5000001.delayValue" gives "5000001".
    const id = name.split('.')[0];
    // The number alone doesn't tell its unit, so the unit in the person's own version is used: 3
    // with 'Weeks' is worded as three weeks. Values that aren't numbers get no words.
    const unit = context.getItemDelay(id!)?.delayUnit ?? 'Days';
    return {
      label: services.find(({ serviceId }) => serviceId === id)?.name,
      words: typeof value === 'number' ? formatServiceDelay(unit, value) : undefined,
    };
  }

  // The order matters: join with what is stored, then check, then send. A failure or a refusal at
  // any step leaves the page open with its times.
  async function save() {
    const failed = __('The times couldn’t be saved. Your changes are still here. Please try again.');
    try {
      // False means the person wants to look again, so nothing is sent.
      if (!(await context.join(await readDelays(), describe))) return;
    } catch (error) {
      return reportAndToastError(error, failed);
    }
    // Read only after join(), which has just replaced both the times and the saved state they are
    // compared with.
    const { delays } = context.store.getState();
    // Compared with the times read a moment ago, so a service that already has the wanted time
    // there isn't sent.
    const changed = context.changedIds().map((serviceId) => ({ serviceId, ...delays[serviceId]! }));
    // A time is null while its field is empty, and the mutation is given numbers only.
    const without = changed.find(({ delayValue }) => delayValue === null);
    if (without) {
      // The joined times may include a service that wasn't in the list when the page loaded; its
      // name is then empty.
      const { name = '' } = services.find(({ serviceId }) => serviceId === without.serviceId) ?? {};
      showFirstError(document);
      return toastService.addErrorToast(__('Enter a rebooking time for %{name}.', { name }));
    }
    // The check above has returned if any time was null, so the assertion holds.
    const input = { delays: changed.map((delay) => ({ ...delay, delayValue: delay.delayValue! })) };
    await withOutcome(orFail(mainGraphqlClient.mutation(automatedMessages_setServiceDelays, { input })), {
      done: __('Rebooking times saved'),
      failed,
    }).then(
      () => {
        // Set before closing, because the store still counts the sent times as changes and the
        // prompt would otherwise see unsaved work. A ref is enough, as nothing has to be drawn
        // again.
        isSaved.current = true;
        closeModal();
      },
      () => {},
    );
  }
  // The dialogs and the prompt have to be inside the provider: useServiceDelaysContext throws
  // outside it.
  return (
    <ServiceDelaysContext value={context}>
      <EditorFrame
        save={
          <Button size="l" qaType="save-button" onAction={save}>
            {__('Save')}
          </Button>
        }
      >
        <div className={stack}>
          <Text color="neutralFaded">
            {__('Clients who haven’t booked again are invited back at the right time for each service.')}
          </Text>
          <ServiceList services={services} />
        </div>
        <DisableDelaysModal.Route />
        <SetDelaysModal.Route />
        <LeavingPrompt isSaved={isSaved} />
      </EditorFrame>
    </ServiceDelaysContext>
  );
}

/** Unsaved times would be lost anywhere except in the page's own drawer and dialogs. */
function LeavingPrompt({ isSaved }: { isSaved: RefObject<boolean> }) {
  const { changedIds } = useServiceDelaysContext();
  // The selector ignores its argument, but it runs on every change of the store and changedIds()
  // reads that same store. It returns a boolean, so the prompt is drawn again only when that
  // flips. Changing 3 to 4 and back to 3 leaves nothing unsaved.
  const isDirty = useServiceDelays(() => changedIds().length > 0);
  return (
    <UnsavedChangesPrompt
      promptWhen={isDirty}
      basePath={AUTOMATED_MESSAGES_PATHS.SERVICE_DELAYS}
      intentionalNavigationRef={isSaved}
    />
  );
}

/** When clients of each service are asked to come back. */
export default function ServiceDelays({ closeModal }: RoutedModalProps) {
  // Data is looked at before the error, so a form that is already open isn't replaced by the
  // failure message while data is still there.
  const { data, error, retry } = useNewestQuery(automatedMessages_serviceDelays, {});
  // Drops whatever arguments onClose is called with, and stays the same function as long as
  // closeModal does.
  const close = useMemo(() => () => closeModal(), [closeModal]);
  return (
    <FiltersProvider ContextInstance={filters.Context} prefix="service-delays" defaultValues={DEFAULTS}>
      <Editor title={__('Rebooking times')} onClose={close}>
        {data ? (
          <DelaysForm services={data.delays} closeModal={closeModal} />
        ) : error ? (
          <EditorFrame>
            <EmptyState
              about="failed"
              header={__('Unable to load data')}
              description={__(
                'Your request couldn’t be processed at this point. Please try again later or contact our support.',
              )}
              action={{ text: __('Retry'), onAction: retry }}
            />
          </EditorFrame>
        ) : (
          <Editor.Waiting error={undefined} onRetry={retry} />
        )}
      </Editor>
    </FiltersProvider>
  );
}
