/*
 * Lays out the draft appointment on one page: day, time and repeat rule, services with their
 * prices, discount, rewards, protection and note, with the total and the save button below. Day
 * and note are written straight to the shared draft, while services, time and repetition open
 * other views that edit them. Whether there are items, and whether they have a time span, decides
 * which sections appear and what the main button does.
 */
import { type ReactNode, useRef } from 'react';
import { BookingHintWarning } from '#src/appointments/availability/BookingHints.tsx';
import { scheduleConflictsStore } from '#src/appointments/availability/scheduleConflictsStore.ts';
import { DayButton } from '#src/appointments/booking-flow/DayButton.tsx';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import { AddServiceAction } from '#src/appointments/booking-items/AddServiceAction.tsx';
import { isBelowEntryLimit } from '#src/appointments/booking-items/bookingItems.ts';
import { spanOfItems } from '#src/appointments/booking-items/itemChanges.ts';
import { ServiceCard } from '#src/appointments/booking-items/ServiceLine.tsx';
import { describeEnd } from '#src/appointments/data/describeEnd.ts';
import { ItemEditorView } from '#src/appointments/item-editor/ItemEditor.tsx';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { DraftTotal } from '#src/appointments/prices/DraftTotal.tsx';
import { focusRefusedField } from '#src/appointments/prices/PriceFields.tsx';
import { WholeDiscount } from '#src/appointments/prices/WholeDiscount.tsx';
import { ProtectionSection } from '#src/appointments/protection/ProtectionSection.tsx';
import { RepeatSettingsModal } from '#src/appointments/recurrence/RepeatSettingsModal.tsx';
import { AddRewards } from '#src/appointments/rewards/AddRewards.tsx';
import { AddServiceEmptyState } from '#src/appointments/service-picker/AddServiceEmptyState.tsx';
import { openServicePicker } from '#src/appointments/service-picker/ServicePickerView.tsx';
import { repeatSummary } from '#src/appointments/shared/repeatSummary.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { PreviewV2ErrorBanner } from '#src/appointments/view-drawer/PreviewV2ErrorBanner.tsx';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { NOTE_MAX_LENGTH } from '#src/appointments/wire.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';
import { BookingItemCard } from './BookingItemCard.tsx';

/**
 * Shared look of the day, time and repeat buttons. The const assertion keeps the literal types,
 * which the spread into typed props relies on.
 */
const PILL = { variant: 'secondary', shape: 'pill', iconPosition: 'left' } as const;

/**
 * The pills wrap onto a second line when a long repeat summary leaves no room.
 */
const when = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

interface SummaryStepProps {
  /** Where there is no room for the client beside it. */
  client?: ReactNode;
  /**
   * Used by the time pill, and by the footer button while the services have no time yet.
   */
  onFindTime: () => void;
  /**
   * Reached only when the items have a span and no refused discount field took the focus.
   */
  onSave: () => unknown;
}

/** The whole appointment. Pressing a part opens it for editing. */
export function SummaryStep({ client, onFindTime, onSave }: SummaryStepProps) {
  const { appointmentDetails, appointmentId, changeDetails } = useAppointmentDrawer();
  // Both edits on this page go through changeDetails with just the changed field. The counter
  // under the note stays hidden until fewer than 100 characters are left.
  const { bookingItems: items, startDate, bookingSequence, bookingNotes } = appointmentDetails;
  const { formatTime } = useClock();
  const prices = useAppointmentPrices();
  // Lets the footer button look for a refused discount field before it goes on. It is null while
  // the discount section isn't rendered, for instance without items.
  const discountRef = useRef<HTMLDivElement>(null);
  // Set when the conflict check itself failed. The warning then says that availability is unknown,
  // which differs from a conflict having been found.
  const isUnchecked = scheduleConflictsStore(({ hasFailed }) => hasFailed);
  // Missing while there is no time for the items. Three cases follow: no items gives a disabled
  // "Save"; items without a span give "Select a time", which calls onFindTime; items with a span
  // give "Save", which calls onSave.
  const span = spanOfItems(items);
  // Undefined for an appointment that doesn't repeat; the pill then reads "Repeat" instead of a
  // summary.
  const rule = bookingSequence?.attributes;
  // With skipFetch this view asks for no load of its own. A new appointment has no id, so the
  // summary may be missing and is tested before use.
  const { appointmentSummary } = useAppointmentSummary({ appointmentId, skipFetch: true });
  // When there is text, it becomes the title of a warning that changes can no longer be saved. The
  // draft stays visible under it.
  const end = appointmentSummary && describeEnd(appointmentSummary);
  // Gathers the services of a package into one card, even if they aren't next to each other, and
  // puts all items without a package into one shared card. Cards follow the order of their first
  // item: A in package P, B in none, C in P gives A and C, then B. A group exists only once it has
  // an item, so reading the first item of a card for its name can't fail.
  const cards = Map.groupBy(items, ({ packageInstanceId }) => packageInstanceId ?? '');

  // The empty state and the add button exclude each other: the first needs zero items, the second
  // at least one and room below the entry limit. The footer button first tries to focus a refused
  // discount field, and if that succeeds, neither saving nor the search for a time begins.
  return (
    <>
      <Drawer.Body isPadded css={{ paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } }}>
        {appointmentId && <PreviewV2ErrorBanner />}
        {end && (
          <Callout
            role="alert"
            variant="warning"
            title={end}
            description={__('You can still see your changes here, but they can’t be saved.')}
          />
        )}
        {client}
        <div className={when}>
          <DayButton
            {...PILL}
            qaType="appointment-day"
            day={startDate}
            onChange={(day) => changeDetails({ startDate: day })}
          >
            {formatDay(startDate, 'short')}
          </DayButton>
          {items.length > 0 && (
            <Button {...PILL} qaType="appointment-time" icon={CalendarClockIcon} onAction={onFindTime}>
              {span ? formatTime(span.start) : __('Find a time')}
            </Button>
          )}
          <Button
            {...PILL}
            qaType="appointment-repeat"
            icon={RepeatIcon}
            onAction={() => RepeatSettingsModal.navigateTo()}
          >
            {rule ? repeatSummary({ ...rule, intervalBase: rule.intervalBase.toUpperCase() }) : __('Repeat')}
          </Button>
        </div>
        <Section title={__('Services')}>
          {[...cards].map(([id, ofCard]) => (
            <ServiceCard key={id} bundleName={ofCard[0]!.packageInstanceName}>
              {ofCard.map((item) => (
                <BookingItemCard
                  key={item.key}
                  item={item}
                  prices={prices}
                  onEdit={() => ItemEditorView.navigateTo([item.key])}
                />
              ))}
            </ServiceCard>
          ))}
          <BookingHintWarning>
            {isUnchecked && __('We couldn’t check whether this time is available')}
          </BookingHintWarning>
          {items.length === 0 && <AddServiceEmptyState onAction={() => openServicePicker()} />}
          {items.length > 0 && isBelowEntryLimit(items) && (
            <AddServiceAction onAction={() => openServicePicker()} />
          )}
          {prices.order?.priceNotices.map((notice) => (
            <Callout key={notice} variant="warning" description={notice} />
          ))}
        </Section>
        {items.length > 0 && prices.canDiscount && <WholeDiscount ref={discountRef} />}
        <AddRewards />
        {items.length > 0 && <ProtectionSection />}
        <Section title={__('Note')}>
          <TextArea
            aria-label={__('Note')}
            placeholder={__('Only your team can see this note')}
            rows={2}
            maxLength={NOTE_MAX_LENGTH}
            showCounter={bookingNotes.length > NOTE_MAX_LENGTH - 100}
            value={bookingNotes}
            onChange={({ target }) => changeDetails({ bookingNotes: target.value })}
          />
        </Section>
      </Drawer.Body>
      <Drawer.Footer>
        <DraftTotal />
        <OnboardingGuideAnchor
          id="saveAppointment"
          isDone={!items.length}
          triggerComponent={({ ref }) => (
            <Button
              ref={ref}
              size="l"
              qaType="save-appointment"
              isDisabled={!items.length}
              onAction={() => focusRefusedField(discountRef.current) || (span ? onSave() : onFindTime())}
            >
              {span || !items.length ? __('Save') : __('Select a time')}
            </Button>
          )}
        />
      </Drawer.Footer>
    </>
  );
}
