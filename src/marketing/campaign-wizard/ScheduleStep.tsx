/*
 * Asks whether a campaign goes out now or at a chosen day and time, and saves the answer.
 * useSchedule translates between the stored moment and the form's separate date and time, both in
 * the business's time zone. On save the form values become a moment again, are checked against the
 * earliest one allowed, and are sent as an instant, or as null for sending now. Problems with the
 * time or the deal are put on the matching field.
 */
import { useSelector } from 'react-redux';
import { Temporal } from '#src/core/dates/temporal.ts';
import { buildTimeOfDayOptions } from '#src/core/dates/timeOfDayOptions.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { saveSchedule } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { dealProblem } from './campaignCost.ts';
import { CampaignStepForm } from './CampaignStepForm.tsx';
import { CampaignTypeTile } from './CampaignTypeTile.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';
import { storedCampaign } from './storedCampaign.ts';

/**
 * The date and time are filled in even for "now", so choosing "later" starts from usable values.
 */
interface Schedule {
  when: 'now' | 'later';
  /** Both as the salon's clocks show them. */
  scheduledAtDate: string;
  scheduledAtTime: string;
}

const Fields = FormBinding.of<Schedule>();

const pair = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fit, minmax(176px, 1fr))]',
  alignItems: 'start',
  gap: '200',
});

/**
 * The error text in ScheduleStep names this number in words of its own, so both have to change
 * together.
 */
const LEAST_MINUTES = 5;

/** Moments are those of the business, wherever the browser is. */
function useSchedule() {
  const moment = useSelector(providerSelectors.providerMoment);
  const momentOf = useSelector(providerSelectors.providerMomentTZ);
  return {
    // These are functions, so that each call reads the clock again; a step left open past midnight
    // would otherwise keep the old day.
    today: () => moment().toPlainDate().toString(),
    lastDay: () => moment().toPlainDate().add({ years: 1 }).toString(),
    initialValues(scheduledAt: string | null): Schedule {
      // With nothing scheduled, it suggests nine in the morning of the next day: opened on Tuesday
      // at 16:20, it offers Wednesday 09:00.
      const at = scheduledAt ? moment(scheduledAt) : moment().add({ days: 1 }).with({ hour: 9, minute: 0 });
      return {
        when: scheduledAt ? 'later' : 'now',
        scheduledAtDate: at.toPlainDate().toString(),
        scheduledAtTime: at.toPlainTime().toString({ smallestUnit: 'minute' }),
      };
    },
    toMoment({ when, scheduledAtDate, scheduledAtTime }: Schedule) {
      // Null stands for sending now, both here and in what is saved.
      if (when === 'now') return null;
      const { year, month, day } = Temporal.PlainDate.from(scheduledAtDate);
      const { hour, minute } = Temporal.PlainTime.from(scheduledAtTime);
      // Puts the parts together in the business's zone. Building the moment from the browser's own
      // clock would shift it for somebody working elsewhere.
      return momentOf({ year, month, day, hour, minute });
    },
    earliest: () => moment().add({ minutes: LEAST_MINUTES }),
  };
}

function WhenField() {
  const { value, setValue } = Fields.useFormField('when');
  return (
    <ChoiceListTile<Schedule['when']>
      choiceType="single"
      label={__('When')}
      isLabelHidden
      columnCount={1}
      value={value}
      onChange={setValue}
    >
      <CampaignTypeTile
        value="now"
        qaType="send-now-option"
        icon={PaperPlaneIcon}
        title={__('Send now')}
        description={__('Goes out as soon as we’ve reviewed it')}
      />
      <CampaignTypeTile
        value="later"
        qaType="send-later-option"
        icon={CalendarClockIcon}
        title={__('Send later')}
        description={__('Choose a day and a time')}
      />
    </ChoiceListTile>
  );
}

function ScheduleDateTimeRow() {
  const { today, lastDay } = useSchedule();
  const is24Hours = useSelector(providerSelectors.isProviderTimeFormat24h);
  const firstDayOfWeek = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  // Bound by hand because DateSelect takes its value and error as props, unlike the time field
  // below.
  const date = Fields.useFormField('scheduledAtDate', { alwaysShowError: true });
  return (
    <div className={pair}>
      <DateSelect
        name="scheduledAtDate"
        qaType="scheduled-at-date-input"
        label={__('Date')}
        value={date.value}
        error={date.error}
        currentDate={today()}
        disableBeforeDate={today()}
        disableAfterDates={lastDay()}
        firstDayOfWeek={firstDayOfWeek}
        onChange={date.setValue}
      />
      <Fields.Select name="scheduledAtTime" qaType="scheduled-at-time-input" label={__('Time')}>
        {buildTimeOfDayOptions(is24Hours, '24hformat').map(({ value, text }) => (
          <Select.Option key={value} value={value}>
            {text}
          </Select.Option>
        ))}
      </Fields.Select>
    </div>
  );
}

/**
 * The row is mounted only for "later", while its values stay in the form either way.
 */
const ScheduleFields = () => (
  <>
    <WhenField />
    {Fields.useFormContext().values.when === 'later' && <ScheduleDateTimeRow />}
  </>
);

/** When a campaign goes out. */
export function ScheduleStep() {
  const { campaign } = useCampaignWizard();
  const { initialValues, toMoment, earliest } = useSchedule();
  return (
    <CampaignStepForm<Schedule>
      title={__('When should your message go out?')}
      initialValues={initialValues(campaign.scheduledAt)}
      stored={storedCampaign(campaign.id, ({ scheduledAt }) => initialValues(scheduledAt))}
      save={async (schedule, { isExiting, setFieldError }) => {
        // Worked out once, so the check and the request below use the same moment.
        const moment = toMoment(schedule);
        // Compares points in time, not clock texts. At 10:00 sharp, 10:04 is too early and 10:05
        // is accepted. Sending now is null and passes.
        const isTooEarly = moment !== null && moment.epochMilliseconds < earliest().epochMilliseconds;
        // The chosen time is too early for a campaign. The draft keeps its earlier one.
        if (isTooEarly && isExiting) return true;
        // Going on is refused, with the message on the time field, where it can be put right.
        if (isTooEarly) {
          setFieldError('scheduledAtTime', __('Choose a time at least 5 minutes from now'));
          return false;
        }
        try {
          // Sent in UTC: 09:00 in a zone two hours ahead goes out as 07:00Z.
          await saveSchedule(campaign.id, moment && moment.toInstant().toString());
          return true;
        } catch (error) {
          const aboutDeal = dealProblem(error);
          // Only problems with the deal belong to a field; other errors go on to the form that
          // called save.
          if (!aboutDeal) throw error;
          // Somebody leaving isn't held back by the deal, so the exit goes ahead although this
          // schedule was not accepted.
          if (isExiting) return true;
          setFieldError('scheduledAtDate', aboutDeal);
          return false;
        }
      }}
    >
      <ScheduleFields />
    </CampaignStepForm>
  );
}
