/*
 * Renders the appointment drawer and leads through its steps: services, time and summary. The
 * draft itself lives in the context, while the step, the minimised state and whatever holds up a
 * save are kept here. `save` is the centre: it stops at open clashes, sends the draft, and then
 * tries again, asks the person something or leaves the drawer. The dialogs call it again with the
 * answers. Because the draft can change while it waits, it reads the newest values through a ref.
 */
import { use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useSelector } from 'react-redux';
import { useRegisterScheduleConflictsFetch } from '#src/appointments/availability/scheduleConflictsStore.ts';
import { FindTime } from '#src/appointments/booking-flow/FindTime.tsx';
import { formatDay, useClock } from '#src/appointments/booking-flow/useClock.ts';
import {
  type BookingFlowStep,
  useScrollToTopOnStepChange,
} from '#src/appointments/booking-flow/useScrollToTopOnStepChange.ts';
import { lengthOfItem, spanOfItems } from '#src/appointments/booking-items/itemChanges.ts';
import { describeWithWhom } from '#src/appointments/booking-items/ServiceLine.tsx';
import { useJoinGroupOfAddress } from '#src/appointments/groups/useJoinGroupOfAddress.ts';
import { ItemEditorView } from '#src/appointments/item-editor/ItemEditor.tsx';
import { useAssignAvailableResources } from '#src/appointments/item-editor/resourceRequirements.ts';
import { RepeatSettingsModal } from '#src/appointments/recurrence/RepeatSettingsModal.tsx';
import { ServicePicker } from '#src/appointments/service-picker/ServicePicker.tsx';
import { ServicePickerView } from '#src/appointments/service-picker/ServicePickerView.tsx';
import { pickFromCalendar } from '#src/appointments/shared/calendarPicks.ts';
import { ConfirmRescheduleModal } from '#src/appointments/shared/ConfirmRescheduleModal.tsx';
import { confirmTakenDates } from '#src/appointments/shared/confirmTakenDates.tsx';
import { useDrawerMinimiseControl } from '#src/appointments/shared/drawerControl.ts';
import type { RescheduleAnswers } from '#src/appointments/shared/rescheduleAnswers.ts';
import { __ } from '#src/appointments/texts.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { CustomerRow, useClientSearch } from '#src/clients/shared/CustomerPanel.tsx';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { noop } from '#src/core/values/checks.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DrawerMinimized } from '#src/design-system/drawer-minimized/DrawerMinimized.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { DiscardQuestion } from '#src/shared-ui/unsaved-changes/DiscardQuestion.tsx';
import { UnsavedChangesModal } from '#src/shared-ui/unsaved-changes/UnsavedChangesModal.tsx';
import { useLeavePrompt } from '#src/shared-ui/unsaved-changes/useLeavePrompt.ts';
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';
import { ClashModal } from './ClashModal.tsx';
import { CustomerSidePanel } from './CustomerSidePanel.tsx';
import { useCloseAppointmentDrawer, useLeaveSavedAppointment } from './leaving.ts';
import { StepHeader } from './StepHeader.tsx';
import { SummaryStep } from './SummaryStep.tsx';
import { type OpenQuestions, useSaveAppointment } from './useSaveAppointment.ts';

/** The date, time and length so far, such as "Thursday 16 April, 10:30 AM, 45 min". */
function useWhen() {
  const { appointmentDetails, slot } = useAppointmentDrawer();
  const { bookingItems: items, startDate } = appointmentDetails;
  const { formatTime } = useClock();
  const member = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, slot.employeeId));
  const span = spanOfItems(items);
  // A span from 36000 to 41400 gives 5400 seconds, whatever lies between the items. Without a span
  // the lengths of the items are added up, which gives 0 for an empty list.
  const seconds = span ? span.end - span.start : items.reduce((sum, item) => sum + lengthOfItem(item), 0);
  const date = formatDay(startDate, 'short');
  // Once there are services, the text gives the date and the length. Before that it gives the
  // date, followed by the picked time and employee if a slot was pressed.
  if (items.length)
    return {
      seconds,
      text: __('%{date}, %{duration}', { date: formatDay(startDate), duration: formatDuration({ seconds }) }),
    };
  if (slot.startInSeconds === undefined) return { seconds, text: formatDay(startDate) };
  const time = describeWithWhom(formatTime(slot.startInSeconds), member?.name);
  return { seconds, text: __('%{date}, %{time}', { date, time }) };
}

/** A save that waits until the person has chosen between their own changes and somebody else's. */
interface HeldSave {
  /**
   * Kept so that the save can go on with what the person has already answered.
   */
  answers?: RescheduleAnswers;
  /**
   * The clashes that the dialog shows. Only these are settled by the choice. If others appear in
   * the meantime, they stay open and the next attempt stops at them.
   */
  clashes: readonly string[];
}

/**
 * The drawer for new and existing appointments: first the services, then a time if there is none yet, then a summary to
 * save.
 */
export function BookingDrawer({ firstStep }: { firstStep: BookingFlowStep }) {
  const { appointmentDetails, appointmentId, changeDetails, isDirty, slot, clashes, settleClashes } =
    useAppointmentDrawer();
  const { customerId, bookingItems } = appointmentDetails;
  const { drawerPrefixPath, navigateBackToFirstDrawerInJourney } = use(DrawerContext);
  const hasRoomBeside = useMediaQuery('(min-width: 900px)');
  const when = useWhen();
  useRegisterScheduleConflictsFetch();
  useAssignAvailableResources();

  const [step, setStep] = useState(firstStep);
  // The search for a client is offered only in the service step and only while no client is
  // chosen.
  const { search, content: searchContent } = useClientSearch({
    hasRoomBeside,
    isOffered: step === 'service' && !customerId,
    onCustomerChange: (id) => changeDetails({ customerId: id }),
  });
  // The step is kept only while the draft has changes. Otherwise the drawer opens at `firstStep`
  // again.
  useKeptWork(
    'step of the appointment',
    () => (isDirty ? { step, isSearching: search.isOpen } : undefined),
    (mine) => {
      setStep(mine.step);
      if (!mine.isSearching) search.close();
    },
  );
  const [isMinimized, setMinimized] = useState(false);
  const [questions, setQuestions] = useState<OpenQuestions>();
  const [heldSave, setHeldSave] = useState<HeldSave>();
  const containerRef = useRef<HTMLDivElement>(null);
  // Set before the drawer navigates of its own accord, so that the leave prompt doesn't ask about
  // changes that were just saved or given up. A ref takes effect at once, without waiting for a
  // render.
  const isLeaving = useRef(false);
  const leavePrompt = useLeavePrompt({ promptWhen: isDirty, intentionalNavigationRef: isLeaving });
  useScrollToTopOnStepChange({ containerRef, bookingFlowStep: step });
  useDrawerMinimiseControl({ setMinimized, minimized: isMinimized, isDirty });

  // The button that opened this step is gone, so the drawer takes the focus.
  const shownStep = useRef(step);
  // On the first run both values are equal, so the focus moves only when the step really changes.
  useEffect(() => {
    if (shownStep.current !== step) containerRef.current?.focus({ preventScroll: true });
    shownStep.current = step;
  }, [step]);

  const close = useCloseAppointmentDrawer();
  const saveAppointment = useSaveAppointment();
  const leaveSaved = useLeaveSavedAppointment();
  const joinGroup = useJoinGroupOfAddress();

  // A running `save` belongs to the render in which it was started, and its own variables never
  // change. This ref gives it the send function and the clashes of the newest render.
  const latest = useRef({ saveAppointment, clashes });
  // Without a dependency list this runs after every commit, including those forced by `flushSync`.
  // `save` relies on that when it reads the ref directly afterwards.
  useLayoutEffect(() => {
    latest.current = { saveAppointment, clashes };
  });

  // Makes one attempt and calls itself for the next. `answers` collects what has been confirmed so
  // far, so that a repeated attempt sends it again.
  async function save(answers?: RescheduleAnswers): Promise<void> {
    // The draft may have taken over a colleague's changes while a save was running.
    const { clashes: openClashes, saveAppointment: send } = latest.current;
    // Checked on every attempt, because taking over a colleague's changes can itself bring up
    // clashes. The save ends here, and `settleAndSave` starts it again with the same answers.
    if (openClashes.length) return setHeldSave({ answers, clashes: openClashes });
    const outcome = await send(answers);
    if (outcome.isOutdated) {
      // Renders the colleague's changes, so that the draft contains both.
      flushSync(noop);
      // The ref now holds the merged draft and its clashes, so this attempt either sends both
      // people's changes or stops at the check above.
      return save(answers);
    }
    // The clash dialog stays until an attempt has got past the clashes and the version check, so
    // it closes only now, even if another question follows.
    setHeldSave(undefined);
    if (outcome.takenDates) {
      const isConfirmed = await confirmTakenDates(outcome.takenDates);
      // Declining sends nothing more and leaves the draft open as it is. Confirming repeats the
      // attempt with `isConfirmed` added to the earlier answers.
      return isConfirmed ? save({ ...answers, isConfirmed }) : undefined;
    }
    // The dialog's route is rendered only while `questions` is set, so the state has to be filled
    // along with the navigation. Nothing returns here: an outcome without a primary booking ends
    // at the check below.
    if (outcome.questions) {
      setQuestions(outcome.questions);
      ConfirmRescheduleModal.navigateTo();
    }
    // Joins the group before checking whether the person is still here, so a saved appointment
    // joins even if the drawer was closed in the meantime.
    const groupId = outcome.appointmentId && (await joinGroup(outcome.appointmentId));
    // If the person has moved on in the meantime, they stay where they are.
    if (!outcome.primaryBookingId || !containerRef.current || containerRef.current.inert) return;
    isLeaving.current = true;
    const { upfrontOrderId: orderId } = outcome;
    // An order to be paid up front leads to its payment instead of the usual way out after a save.
    if (orderId) redirectTo(drawerUrl(POINT_OF_SALE_PATHS.UPFRONT_PAYMENTS, { orderId }));
    else leaveSaved(outcome.primaryBookingId, groupId);
    // The button stays busy while the drawer slides out, so that no further press books again.
    await new Promise(() => {});
  }

  function settleAndSave({ answers, clashes: settled }: HeldSave, taken: readonly string[]) {
    // Flushed so that the ref has the chosen values and the shortened list of clashes. Otherwise
    // `save` would still find the old clashes and hold the save again.
    flushSync(() => settleClashes(settled, taken));
    return save(answers);
  }

  // The flag comes before the navigation, or the prompt would ask about the very changes the
  // person is discarding.
  function discard() {
    isLeaving.current = true;
    navigateBackToFirstDrawerInJourney();
  }

  function pickTime() {
    // Clears the time in the address, so that picking the same slot again counts as a change.
    redirectTo(window.location.pathname, {
      keepQueryParams: true,
      queryParams: { appt_startTime: undefined },
    });
    // The callback only moves on to the summary. The picked time comes through the address and
    // reaches the draft as a new slot.
    pickFromCalendar({ durationInSeconds: when.seconds, onPick: () => setStep('summary') });
  }

  const lossText = __('If you close the appointment now, your changes will be lost.');
  const title = appointmentId ? __('Edit appointment') : __('New appointment');
  // Once its checkout has begun, the client can't be changed.
  const clientProps = { customerId, canChangeCustomer: !appointmentDetails.bookingSaleId, search };
  // The client appears in the side panel if there is room beside. Otherwise the service and
  // summary steps show this row, and the time step shows none.
  const client = !hasRoomBeside && <CustomerRow {...clientProps} />;
  // Minimising only switches `isOpen`, and this component stays mounted, so the step and a held
  // save survive while the small bar is shown. The clash dialog has its parts as the key, so
  // another set of clashes starts with fresh choices instead of those made for the previous set.
  return (
    <>
      <Drawer ref={containerRef} isOpen={!isMinimized} onClose={close} layout="pair">
        {hasRoomBeside && <CustomerSidePanel {...clientProps} />}
        <Drawer.View.Primary>
          {step === 'service' && (
            <ServicePicker
              description={when.text}
              client={client}
              onDone={() => setStep(slot.startInSeconds === undefined ? 'time' : 'summary')}
            />
          )}
          {step === 'time' && (
            <>
              <StepHeader
                title={__('Select a time')}
                description={bookingItems.map((item) => item.serviceName).join(comma())}
                onBack={() => setStep('summary')}
              />
              <FindTime onDone={() => setStep('summary')} />
              {drawerPrefixPath.startsWith(CALENDAR_PATHS.ROOT) && (
                <Drawer.Footer>
                  <Button
                    variant="secondary"
                    size="l"
                    icon={CalendarIcon}
                    iconPosition="left"
                    onAction={pickTime}
                  >
                    {__('Pick from calendar')}
                  </Button>
                </Drawer.Footer>
              )}
            </>
          )}
          {step === 'summary' && (
            <>
              <StepHeader title={title} description={when.text} />
              <SummaryStep client={client} onFindTime={() => setStep('time')} onSave={() => save()} />
            </>
          )}
          <ItemEditorView.Route exact />
          <ServicePickerView.Route />
        </Drawer.View.Primary>
        {searchContent}
        <RepeatSettingsModal.Route />
        <UnsavedChangesModal.Route description={lossText} onDiscard={discard} />
        {heldSave && (
          <ClashModal
            key={heldSave.clashes.join()}
            onChoose={(taken) => settleAndSave(heldSave, taken)}
            onClose={() => setHeldSave(undefined)}
          />
        )}
        {questions && <ConfirmRescheduleModal.Route {...questions} onSubmit={save} />}
      </Drawer>
      <DrawerMinimized
        isOpen={isMinimized}
        label={title}
        description={bookingItems.map((item) => item.serviceName).join(comma())}
        onAction={() =>
          redirectTo(window.location.pathname.replace(drawerPrefixPath, CALENDAR_PATHS.ROOT), {
            keepQueryParams: true,
          })
        }
      />
      <DiscardQuestion
        isOpen={leavePrompt.show}
        description={lossText}
        onDiscard={leavePrompt.onConfirm}
        onClose={leavePrompt.onCancel}
      />
    </>
  );
}
