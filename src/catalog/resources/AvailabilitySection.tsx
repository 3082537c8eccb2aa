/*
 * Edits when a resource can be booked, as one form value with three states. Null means the
 * resource follows its location, an array of days means custom hours, and an empty array means
 * custom hours were chosen but the location's hours haven't been copied in yet. The section
 * switches between these states and fills the empty one. The list of days then reports each edit
 * as a whole new week through onChange, and the day modal, opened by index through the route,
 * reads from and writes to that same week.
 */
import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { CopyToAllDaysBanner } from '#src/shared-ui/banners/CopyToAllDaysBanner.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { RESOURCE_FORM_FIELDS as FIELD } from './resourceFormConstants.ts';
import { toScheduleDays, type ResourceFormValues, type ScheduleDay } from './resourceFormValues.ts';
import { useLocationOpeningHoursRanges } from './resourceReads.ts';
import { minutesToTimeValue, rotateWeekDays, totalAvailabilityTime, USUAL_RANGE } from './resourceTimes.ts';
import { useResourceTimeOptions } from './useResourceTimeOptions.ts';
import { WeeklyScheduleDayModal } from './WeeklyScheduleDayModal.tsx';

const Fields = FormBinding.of<ResourceFormValues>();

const { Section } = FormStructure;

const dayBlock = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '150',
  borderBlockStart: '[1px solid {colors.border.neutralFaded}]',
});
/**
 * Spans all three columns of the day block, so the copy offer gets a line of its own below the
 * day.
 */
const wholeRow = css({ gridColumn: '[1 / -1]' });

type Week = readonly ScheduleDay[];

export function AvailabilitySection() {
  const { locationId } = Fields.useFormContext().values;
  const {
    value: week,
    error,
    setValue,
  } = Fields.useFormField(FIELD.RESOURCE_AVAILABILITY, { alwaysShowError: true });
  // Undefined when the business has no locations. The `||` below also passes over an empty
  // locationId, which `??` would let through.
  const firstLocationId = useSelector(locationSelectors.getExistingLocationList)[0]?.id;
  // Until a location is chosen, the hours of the first one are the best guess.
  const { openingHours, isFetching } = useLocationOpeningHoursRanges(locationId || firstLocationId);
  // The week to bring back when the user returns to custom hours. Undefined or null means there is
  // none, and then the location's hours are copied.
  const [setAside, setSetAside] = useState<Week | null>();

  // Opening hours come in seconds and are rounded to whole minutes first: 32400 becomes 540.
  const timeOf = (seconds: number) => minutesToTimeValue(Math.round(seconds / 60));
  // With no opening hours at all, every day gets the usual range. As soon as there are some, a day
  // without hours of its own gets an empty list, not the usual range.
  const weekOfLocation = () =>
    toScheduleDays((day) =>
      openingHours.length
        ? openingHours
            .filter(({ dayOfWeek }) => dayOfWeek === day)
            .map(({ startTime, endTime }) => ({ startTime: timeOf(startTime), endTime: timeOf(endTime) }))
        : [USUAL_RANGE],
    );

  function choose(kind: string) {
    // The setter doesn't change `setAside` within this render, so the next line still reads the
    // older week. For a custom week W, choosing 'location' sets W aside and stores null, and
    // choosing 'custom' again stores W. With nothing set aside it stores [], which starts the
    // copying below.
    setSetAside(week);
    setValue(kind === 'custom' ? (setAside ?? []) : null);
  }
  // A resource's own hours start as a copy of the location's, which may still be loading.
  const isComing = week?.length === 0;
  // An effect event, so it reads the opening hours of the latest render without making them a
  // dependency that would rerun the effect.
  const begin = useEffectEvent(() => setValue(weekOfLocation()));
  useEffect(() => {
    // Waits for the fetch to end, because copying earlier could store the usual range in place of
    // the location's real hours. Storing a filled week makes isComing false, so the copy isn't
    // repeated over the user's edits.
    if (isComing && !isFetching) begin();
  }, [isComing, isFetching]);

  return (
    <Section>
      <Section.Header title={__('Availability')} description={__('When this resource can be booked.')} />
      <Section.Body>
        <ChoiceListRadio
          aria-label={__('Availability')}
          value={week ? 'custom' : 'location'}
          onChange={choose}
        >
          <ChoiceListRadio.Item value="location" label={__('Whenever the location is open')} />
          <ChoiceListRadio.Item value="custom" label={__('Custom hours')} />
        </ChoiceListRadio>
        {isComing && <Skeleton height={400} />}
        {error && !isComing && <Callout role="alert" variant="error" description={error} />}
        {week && !isComing && <WeekDays week={week} onChange={setValue} />}
      </Section.Body>
    </Section>
  );
}

/**
 * Holds no copy of the week, only the index of the day whose hours are on offer for copying. Each
 * change goes to onChange as a new array.
 */
export function WeekDays({ week, onChange }: { week: Week; onChange: (week: Week) => void }) {
  const firstDay = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  const [offeringIndex, setOfferingIndex] = useState<number>();

  // Closed days keep their own ranges and stay closed. If Monday is copied while Sunday is off,
  // Sunday is left as it was.
  const copy = ({ timeRanges }: ScheduleDay) =>
    onChange(week.map((day) => (day.enabled ? { ...day, timeRanges } : day)));
  function apply(index: number, day: ScheduleDay) {
    onChange(week.with(index, day));
    // The offer follows the day last applied in the modal, and a day applied as unavailable
    // withdraws it.
    setOfferingIndex(day.enabled ? index : undefined);
  }

  // Days are paired with their indexes before the rotation, so a row's index still points into
  // `week` whichever day is shown first.
  return (
    <div>
      {rotateWeekDays([...week.entries()], firstDay).map(([index, day]) => (
        <DayRow
          key={index}
          day={day}
          index={index}
          onToggle={(enabled) => onChange(week.with(index, { ...day, enabled }))}
        >
          <CopyOffer
            day={day}
            index={index}
            offeringIndex={offeringIndex}
            copy={copy}
            done={() => setOfferingIndex(undefined)}
          />
        </DayRow>
      ))}
      <WeeklyScheduleDayModal.Route getDayData={(index) => week[index]} onApply={apply} />
    </div>
  );
}

type Copy = (day: ScheduleDay) => void;

/**
 * The offer belongs to one row at a time. An undefined offeringIndex matches no row.
 */
const useCopyDayToAllDays = (
  day: ScheduleDay,
  offeringIndex: number | undefined,
  index: number,
  copy: Copy,
  done: () => void,
) => ({
  isCopyAble: offeringIndex === index,
  cloneToAllDays() {
    copy(day);
    done();
  },
});

function CopyOffer(props: {
  day: ScheduleDay;
  index: number;
  offeringIndex?: number;
  copy: Copy;
  done: () => void;
}) {
  const { isCopyAble, cloneToAllDays } = useCopyDayToAllDays(
    props.day,
    props.offeringIndex,
    props.index,
    props.copy,
    props.done,
  );
  return isCopyAble && <CopyToAllDaysBanner className={wholeRow} onCopy={cloneToAllDays} />;
}

interface DayRowProps {
  day: ScheduleDay;
  index: number;
  /**
   * Changes only `enabled`, so a day switched off and on again gets its former ranges back.
   */
  onToggle: (enabled: boolean) => void;
  children: ReactNode;
}

function DayRow({ day: { dayNamePlural, enabled, timeRanges }, index, onToggle, children }: DayRowProps) {
  const { textOf } = useResourceTimeOptions();
  // Spaces inside a time become non-breaking, so a narrow row wraps around the dash and not within
  // a time.
  return (
    <fieldset aria-label={dayNamePlural} className={dayBlock}>
      <Checkbox
        label={dayNamePlural}
        description={
          enabled ? formatDuration(totalAvailabilityTime(timeRanges), { style: 'long' }) : undefined
        }
        isChecked={enabled}
        onChange={({ target }) => onToggle(target.checked)}
      />
      <div>
        {!enabled && <Text color="neutralFaded">{__('Unavailable')}</Text>}
        {enabled &&
          timeRanges.map(({ startTime, endTime }) => (
            <Text key={startTime}>
              {[startTime, endTime].map((time) => textOf(time).replaceAll(' ', '\u00a0')).join(' - ')}
            </Text>
          ))}
      </div>
      <Button
        variant="tertiary"
        icon={EditIcon}
        isLabelHidden
        onAction={() => WeeklyScheduleDayModal.navigateTo([index])}
      >
        {__('Edit %{days}', { days: dayNamePlural })}
      </Button>
      {children}
    </fieldset>
  );
}
