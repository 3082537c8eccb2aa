/*
 * Edits the hours of one resource on one date, in a modal whose route holds both. The stored day
 * and the location's opening hours become a list of ranges, and `useEdited` keeps the user's
 * version next to the one it started from. Saving reads the day again, joins the three versions
 * and writes the result as an override; the other button deletes the override instead. Both writes
 * go through `send`, which closes the modal on success.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { AddButton } from '#src/catalog/lists/rowButtons.tsx';
import { runResourceChange } from '#src/catalog/resource-list/resourceChanges.ts';
import { useLocationOpeningHoursRanges } from '#src/catalog/resources/resourceReads.ts';
import {
  deleteResourceAvailabilityOverride,
  setResourceAvailabilityOverride,
} from '#src/catalog/resources/resourcesMutations.graphql.ts';
import { getTimeRangeErrors } from '#src/catalog/resources/resourceTimes.ts';
import { TimeRangeRows } from '#src/catalog/resources/TimeRangeRows.tsx';
import { useFailureToast } from '#src/catalog/resources/useResourceTypes.ts';
import { RESOURCE_DAY_KEY } from '#src/catalog/shared/resourceAddresses.ts';
import { __ } from '#src/catalog/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { buildTimeOfDayOptions } from '#src/core/dates/timeOfDayOptions.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { resources_resourceDayQuery } from '#src/core/graphql/types.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { useEdited } from '#src/shared-ui/clashes/useEdited.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type DayRange, getAfterHoursWarning, nextTimeRange, toDayAvailability } from './dayRanges.ts';
import { resources_resourceDay } from './resourceDay.graphql.ts';

function ResourceDay({ match, closeModal }: RoutedModalProps) {
  const { resourceId = '', date = '' } = match.params;
  // The same day is both ends of the period, so the answer covers one date. `save` uses these
  // variables again for its second read.
  const variables = { resourceId, fromDate: date, toDate: date };
  // `network-only` skips cached answers, so that editing starts from what the server has now.
  const [answer, retry] = useGatewayQuery({
    query: resources_resourceDay,
    variables,
    requestPolicy: 'network-only',
  });
  useFailureToast(answer, __('Failed to fetch resource availability'));
  const resource = answer.data?.resources[0];
  const { openingHours, isFetching } = useLocationOpeningHoursRanges(resource?.locationId);
  const is24Hours = useSelector(providerSelectors.isProviderTimeFormat24h);
  const times = useMemo(() => buildTimeOfDayOptions(is24Hours, 'timeString'), [is24Hours]);

  // Stays undefined until the resource has arrived, which also leaves the header without a date.
  const day = resource && Temporal.PlainDate.from(date);
  // Temporal counts Monday as 1 to Sunday as 7, while the weekday list in `dayRanges.ts` starts
  // with Sunday at 0. The remainder turns 7 into 0 and leaves 1 to 6 as they are.
  const dayIndex = (day?.dayOfWeek ?? 0) % 7;
  // The opening hours have to be there too, because they stand in for a day without ranges of its
  // own. Without this wait, the usual working day could appear first and then change.
  const isReady = Boolean(resource) && !isFetching;
  // Used for the first answer and for the second read in `save`, so both get the same fallbacks
  // and a filled-in default doesn't look like a change by somebody else.
  const rangesOf = (data?: resources_resourceDayQuery) =>
    toDayAvailability(data?.resourceScheduleDays ?? [], openingHours, dayIndex);
  // `before` is the starting point and `ranges` the edited state. `save` needs both to tell the
  // user's changes from those made elsewhere.
  const { before, mine: ranges, edit: setRanges } = useEdited(rangesOf(answer.data));
  const timeRanges = ranges.map(([startTime, endTime]) => ({ startTime, endTime }));
  const errors = getTimeRangeErrors(timeRanges);
  const next = nextTimeRange(ranges);
  // The rows may be in any order, so the latest end is found by sorting. Plain text order is
  // enough for HH:MM:SS: of 17:00:00 and 12:00:00, the last is 17:00:00. Without rows the end is
  // undefined, and there is no warning.
  const warning = getAfterHoursWarning(
    ranges
      .map(([, end]) => end)
      .toSorted()
      .at(-1),
    openingHours,
    dayIndex,
  );

  const timeFormat = is24Hours ? '24h' : '12h';
  // Puts a version of the hours into words for the join. An empty list gives an empty string, so
  // the word for an unavailable day takes its place.
  const joinWithStored = useJoinWithStored<{ hours: readonly DayRange[] }>((_name, hours) => ({
    label: __('Availability'),
    words:
      (hours as readonly DayRange[])
        .map(([start, end]) => formatTimeRange(start, end, { timeFormat }))
        .join(comma()) || __('Unavailable'),
  }));

  // The modal closes only if the change succeeded. After a failure it stays open with the edited
  // ranges, so the user can try again.
  async function send(write: Parameters<typeof runResourceChange>[0]) {
    if (
      await runResourceChange(
        write,
        __('Availability saved'),
        __('The availability couldn’t be saved. Please try again.'),
      )
    )
      closeModal();
  }
  async function save() {
    // A failed read is reported here and ends the save before anything is written.
    const stored = await readOrThrow(resources_resourceDay, variables).then(rangesOf, (error: unknown) =>
      reportAndToastError(error, __('The availability couldn’t be saved. Please try again.')),
    );
    if (!stored) return;
    const joined = await joinWithStored({
      before: { hours: before },
      mine: { hours: ranges },
      stored: { hours: stored },
    });
    // Without a joined result nothing is sent, and the modal stays open.
    if (!joined) return;
    const hours = joined.hours.map(([startTime, endTime]) => ({ startTime, endTime }));
    await send(
      mainGraphqlClient.mutation(setResourceAvailabilityOverride, {
        input: { resourceId, date, timeRanges: hours },
      }),
    );
  }

  // Saving is possible only when the day has loaded and no row has an error. Going back to the
  // regular hours needs just the loaded day, because that request sends no ranges.
  return (
    <Modal isOpen title={resource?.name ?? __('Availability')} mobileHeight="hug" onClose={closeModal}>
      <Modal.Header description={day && formatDate(day, { format: 'weekday-long-date' })} />
      <Modal.Body>
        <Modal.Body.Section>
          {!isReady &&
            (answer.error ? (
              <LoadFailure isWhole error={answer.error} onRetry={() => retry()} />
            ) : (
              <Skeleton height={96} />
            ))}
          {isReady && (
            <Flex direction="vertical" gap="150">
              <TimeRangeRows
                ranges={timeRanges}
                options={{ startTime: times, endTime: times }}
                onChange={(changed) =>
                  setRanges(changed.map(({ startTime, endTime }) => [startTime, endTime]))
                }
              />
              {!ranges.length && <Text color="neutralFaded">{__('Unavailable')}</Text>}
              {warning && <Callout aria-live="polite" variant="warning" description={warning} />}
              {next && (
                <AddButton onAction={() => setRanges([...ranges, next])}>{__('Add time range')}</AddButton>
              )}
            </Flex>
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button
          variant="secondary"
          isDisabled={!isReady}
          onAction={() =>
            send(
              mainGraphqlClient.mutation(deleteResourceAvailabilityOverride, { input: { resourceId, date } }),
            )
          }
        >
          {__('Use regular hours')}
        </Button>
        <Button isDisabled={!isReady || errors.some(Boolean)} onAction={save}>
          {__('Save')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The parameter names have to match those that `ResourceDay` reads from `match.params`.
 */
const ResourceDayModal = createModalRoute(ResourceDay, RESOURCE_DAY_KEY, 'resourceId', 'date');

export default function ResourceDayHost() {
  return <ResourceDayModal.Route />;
}
