/*
 * Holds the modal forms for upselling, reassignment, notifications, the booking window, the
 * booking page and the team display. They share one path: a mapping turns stored settings into
 * form values, FormBinding gets these as initialValues along with a stored source that uses the
 * same mapping, and submit turns the values into what the API takes. Forms over the main settings
 * save through useSaving, while upselling and reassignment have their own save functions.
 * createModalRoute wraps each form into an exported modal, which the settings page mounts and
 * opens by navigation.
 */
import { useSelector } from 'react-redux';
import { toastService } from '#src/core/notices/toastService.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { pick } from '#src/core/values/records.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { type ServicesSettingsValues, STICKY_BOOKING_SETTINGS } from '#src/marketing/wire.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import {
  readPackagesUpselling,
  readReassignment,
  type Reassignment,
  savePackagesUpselling,
  saveReassignment,
} from './bookingRules.ts';
import type { OnlineBookingSettings } from './OnlineBookingSettings.ts';
import {
  readServicesSettings,
  updateOnlineBookingsSettings,
  updateUpsellingServicesSettings,
} from './onlineBookingSettingsApi.ts';
import {
  ADVANCE_NOTICE_SECONDS,
  CANCELLATION_MINUTES,
  MONTHS_AHEAD,
  REASSIGNMENT_OPTIONS,
  STICKY_OPTIONS,
  type SwitchSetting,
  TEAM_DISPLAY_FIELDS,
  UPSELLING_FIELDS,
  WIDGET_DISPLAY_FIELDS,
  withPresent,
} from './settingFields.ts';
import {
  getLeadTimeLabel,
  getMembershipUpsellingLabel,
  monthsAhead,
  spanBeforeStart,
} from './settingLabels.ts';
import { SETTINGS_TABLES, storedPart } from './storedPart.ts';
import { TeamMemberSelectRow } from './TeamMemberSelectRow.tsx';
import type { useOnlineMemberships } from './useOnlineMemberships.ts';
import { useTeamMemberPicker } from './useTeamMemberPicker.ts';

/**
 * Bound to a loose record so that the shared helpers below can serve different forms. Field names
 * are checked through the helpers' Values parameter instead.
 */
const { Select, SwitchField } = FormBinding.of<Record<string, unknown>>();
const saved = () => toastService.addSuccessToast(__('Settings saved'));

/**
 * Callers write the form's value type out, as in Switches<UpsellingValues>, so the field names are
 * checked against that form. The comma in the type parameter list keeps the TSX parser from
 * reading it as an element. Labels and descriptions are functions called at render, and a missing
 * description stays undefined.
 */
const Switches = <Values,>({ fields }: { fields: readonly SwitchSetting<FieldName<Values>>[] }) =>
  fields.map(({ name, label, description }) => (
    <SwitchField key={name} name={name} label={label()} description={description?.()} />
  ));

/**
 * Offers numbers through a select that works with strings. The choice 120 gets the value "120" and
 * the words of write(120), so the form field must hold a string and be turned back with Number on
 * submit.
 */
const NumberSelect = <Values,>({
  choices,
  write,
  ...field
}: {
  name: FieldName<Values>;
  label: string;
  choices: readonly number[];
  write: (value: number) => string;
}) => (
  <Select {...field}>
    {choices.map((value) => (
      <Select.Option key={value} value={String(value)}>
        {write(value)}
      </Select.Option>
    ))}
  </Select>
);

/**
 * Joins two separately stored sources in one form: the packages switch has its own read and save,
 * and the rest belongs to the services settings.
 */
interface UpsellingValues {
  serviceUpsellingEnabled: boolean;
  paidPlansUpsellingEnabled: boolean;
  /** A membership's id, or the choice of one by its price. */
  offeredPaidPlan: string;
  packagesUpsellingEnabled: boolean;
}

/**
 * Folds the stored type and plan id into one select value: the id if there is one, otherwise the
 * type. Type "chosen" with id "42" gives "42", and "cheapest" with a null id gives "cheapest". The
 * save in EditUpselling splits the value again, so the two must change together. The settings page
 * calls this as well, to build the initial values.
 */
export const toUpsellingValues = (
  services: ServicesSettingsValues,
  packagesUpsellingEnabled: boolean,
): UpsellingValues => ({
  serviceUpsellingEnabled: services.serviceUpsellingEnabled,
  paidPlansUpsellingEnabled: services.paidPlansUpsellingEnabled,
  offeredPaidPlan: services.paidPlansUpsellingPlanId ?? services.paidPlansUpsellingType,
  packagesUpsellingEnabled,
});

/**
 * Reads both sources in parallel for the form's stored side. If either read fails the whole
 * promise rejects, so half-filled values are never returned.
 */
async function readUpselling(): Promise<UpsellingValues> {
  const [services, packages] = await Promise.all([readServicesSettings(), readPackagesUpselling()]);
  return toUpsellingValues(services, packages.packagesUpsellingEnabled);
}

const UpsellingForm = FormBinding.of<UpsellingValues>();
/**
 * Offers that name no particular membership. They share a field with membership ids, so a value
 * counts as an id when it is neither of these words.
 */
const BY_PRICE = ['cheapest', 'most_expensive'] as const;
/**
 * Gives back the matching word, not true, so that save can use it as the type directly. Undefined
 * means the choice is a membership id.
 */
const isByPrice = (choice: string) => BY_PRICE.find((type) => type === choice);

interface UpsellingProps {
  upselling: UpsellingValues;
  memberships: ReturnType<typeof useOnlineMemberships>;
  onSaved: () => unknown;
}

/**
 * A component of its own because it reads live form values from the context, which exists only
 * inside the FormBinding that EditUpselling renders. The select follows the membership switch at
 * once, before anything is saved.
 */
function OfferedMembership({
  memberships: { data: memberships, error, retry },
}: Pick<UpsellingProps, 'memberships'>) {
  const { offeredPaidPlan: chosen, paidPlansUpsellingEnabled } = UpsellingForm.useFormContext().values;
  if (!paidPlansUpsellingEnabled) return null;
  // Loaded data wins over an error, so a failed refresh keeps the select usable. Without data, an
  // error offers a retry and anything else shows the skeleton.
  if (!memberships) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={68} />;
  // A stored plan may have dropped out of the online memberships. With "42" chosen and only "7"
  // and "9" in the list this is true, and an extra option then keeps the current choice visible in
  // the select. "cheapest" gives false whatever the list holds.
  const isGone = !isByPrice(chosen) && !memberships.some(({ id }) => id === chosen);
  return (
    <UpsellingForm.Select name="offeredPaidPlan" label={__('Membership to offer')}>
      {BY_PRICE.map((upsellingType) => (
        <Select.Option key={upsellingType} value={upsellingType}>
          {getMembershipUpsellingLabel({ isUpsellingEnabled: true, upsellingType })}
        </Select.Option>
      ))}
      {memberships.map(({ id, name }) => (
        <Select.Option key={id} value={id}>
          {name}
        </Select.Option>
      ))}
      {isGone && <Select.Option value={chosen}>{__('No longer sold online')}</Select.Option>}
    </UpsellingForm.Select>
  );
}

function EditUpselling({ upselling, memberships, onSaved, closeModal }: RoutedModalProps & UpsellingProps) {
  // Saves in two steps, services first and packages second, because they go through different
  // calls. There is no rollback: a failure in the second step leaves the first one saved.
  async function save({ packagesUpsellingEnabled, offeredPaidPlan, ...switches }: UpsellingValues) {
    const byPrice = isByPrice(offeredPaidPlan);
    // The reverse of toUpsellingValues: "42" becomes type "chosen" with that id, and "cheapest"
    // becomes that type with a null id. The remaining switches are spread in, so a new key in
    // UpsellingValues goes to the services settings unless it is taken out in the parameter list.
    const services: ServicesSettingsValues = {
      ...switches,
      paidPlansUpsellingType: byPrice ?? 'chosen',
      paidPlansUpsellingPlanId: byPrice ? null : offeredPaidPlan,
    };
    // A falsy result ends the save here: the packages switch is not sent, nothing is reloaded, and
    // the modal stays open without a success toast.
    if (!(await updateUpsellingServicesSettings(services))) return;
    try {
      await savePackagesUpselling(packagesUpsellingEnabled);
    } catch (error) {
      // Returning skips the toast and the closing below, so the person can try again from the open
      // form. The finally block still runs first.
      return reportAndToastError(error, __('Could not update upselling settings.'));
    } finally {
      // Needed after a failure too, since the services settings have changed by then and the cards
      // would show old values. Awaiting it holds back the success toast and the closing until the
      // reload is done.
      await onSaved();
    }
    saved();
    closeModal();
  }
  return (
    <FormBinding
      initialValues={upselling}
      stored={{ read: readUpselling, tables: SETTINGS_TABLES }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Upselling')}
        description={__('Choose what else to offer clients while they book.')}
        isEdit
        width="medium"
        onClose={closeModal}
      >
        <Switches<UpsellingValues> fields={UPSELLING_FIELDS} />
        <OfferedMembership memberships={memberships} />
      </SettingsModalForm>
    </FormBinding>
  );
}
export const UpsellingModal = createModalRoute<UpsellingProps>(EditUpselling, 'upselling');

/**
 * The lead time is a string here because NumberSelect works with string values.
 */
interface ReassignmentValues {
  shouldReassignOnlineBookings: boolean;
  shouldReassignTeamBookings: boolean;
  leadTimeMinutes: string;
}

/**
 * Names the fields one by one instead of spreading the reassignment. That keeps
 * allowedLeadTimeMinutes out of the form values, and so out of the saved input, which spreads
 * them.
 */
const toReassignmentValues = ({
  shouldReassignOnlineBookings,
  shouldReassignTeamBookings,
  leadTimeMinutes,
}: Reassignment): ReassignmentValues => ({
  shouldReassignOnlineBookings,
  shouldReassignTeamBookings,
  leadTimeMinutes: String(leadTimeMinutes),
});

/**
 * The lead times on offer come with the loaded settings, unlike the booking window's choices,
 * which start from constants.
 */
function EditReassignment({ reassignment, closeModal }: RoutedModalProps & { reassignment: Reassignment }) {
  async function save(values: ReassignmentValues) {
    // Number undoes the String of toReassignmentValues, turning "30" back into 30; it stands after
    // the spread so that it replaces the string. If the save rejects, neither the toast nor the
    // closing below is reached.
    await saveReassignment({ ...values, leadTimeMinutes: Number(values.leadTimeMinutes) });
    saved();
    closeModal();
  }
  // REASSIGNMENT_OPTIONS keeps the setting's key under "value", whereas Switches expects "name",
  // so each option is renamed on its way in. The stored read passes through the same mapping as
  // the initial values, which keeps the lead time a string on both sides.
  return (
    <FormBinding
      initialValues={toReassignmentValues(reassignment)}
      stored={{ read: async () => toReassignmentValues(await readReassignment()), tables: SETTINGS_TABLES }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Dynamic reassignment')}
        description={__('If a client asked for someone by name, that person keeps the appointment.')}
        isEdit
        width="medium"
        onClose={closeModal}
      >
        <Switches<ReassignmentValues>
          fields={REASSIGNMENT_OPTIONS.map(({ value: name, ...words }) => ({ name, ...words }))}
        />
        <NumberSelect<ReassignmentValues>
          name="leadTimeMinutes"
          label={__('Lead time')}
          choices={reassignment.allowedLeadTimeMinutes}
          write={getLeadTimeLabel}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}
export const ReassignmentModal = createModalRoute<{ reassignment: Reassignment }>(
  EditReassignment,
  'dynamic-reassignment',
);

type SettingsProps = { settings: OnlineBookingSettings };

/**
 * The save shared by the forms over the main settings. Toast and closing sit in the callback, so
 * they happen only when updateOnlineBookingsSettings calls it. Its result is returned, so the form
 * receives whatever the update gives back.
 */
function useSaving({ closeModal }: RoutedModalProps) {
  return (values: Parameters<typeof updateOnlineBookingsSettings>[0]) =>
    updateOnlineBookingsSettings(values, () => {
      saved();
      closeModal();
    });
}

/**
 * Splits on any run of white space, commas or semicolons and drops the empty pieces that
 * separators at either end leave behind: "one, two;" gives "one" and "two".
 */
const addressesIn = (text: string) => text.split(/[\s,;]+/).filter(Boolean);
/**
 * Returns undefined when the text is fine and the message to show otherwise. The length check is
 * what turns down blank text, because "every" is true for an empty list.
 */
function validateAddresses(text: string | undefined) {
  const addresses = addressesIn(text ?? '');
  // Checks the shape only: exactly one @ with text before it, and after it a dot with text on both
  // sides. "name@host" fails for want of the dot.
  const isRight = addresses.every((address) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address));
  return addresses.length && isRight ? undefined : __('Enter email addresses, separated by commas');
}

interface NotificationValues {
  snMembersEnabled: boolean;
  snCustomEnabled: boolean;
  /** With commas between them. */
  snCustomEmails: string;
}

/**
 * The separator written here must be one that addressesIn splits on, or the addresses would come
 * back from the form as a single entry.
 */
const toNotificationValues = ({
  snMembersEnabled,
  snCustomEnabled,
  snCustomEmails,
}: OnlineBookingSettings): NotificationValues => ({
  snMembersEnabled,
  snCustomEnabled,
  snCustomEmails: snCustomEmails.join(', '),
});

const NotificationForm = FormBinding.of<NotificationValues>();

/**
 * Reads the live switch from the form context, so it has to be rendered inside FormBinding. With
 * the switch off, the field and its validator are not rendered.
 */
function AddressesOfOthers() {
  const { values } = NotificationForm.useFormContext();
  return (
    values.snCustomEnabled && (
      <NotificationForm.TextField
        name="snCustomEmails"
        label={__('Email addresses')}
        validate={validateAddresses}
      />
    )
  );
}

function EditNotifications({ settings, ...modal }: RoutedModalProps & SettingsProps) {
  const save = useSaving(modal);
  // When other recipients are switched off, the addresses are left out of the update altogether,
  // so text left in the hidden field is not sent. When they are on, the text is split back into a
  // list.
  return (
    <FormBinding
      initialValues={toNotificationValues(settings)}
      stored={storedPart(toNotificationValues)}
      onSubmit={({ snCustomEmails, ...switches }) =>
        save(
          switches.snCustomEnabled ? { ...switches, snCustomEmails: addressesIn(snCustomEmails) } : switches,
        )
      }
    >
      <SettingsModalForm title={__('Booking notifications')} isEdit width="medium" onClose={modal.closeModal}>
        <NotificationForm.SwitchField
          name="snMembersEnabled"
          label={__('The team member')}
          description={__('The booked team member gets an email.')}
        />
        <NotificationForm.SwitchField name="snCustomEnabled" label={__('Other recipients')} />
        <AddressesOfOthers />
      </SettingsModalForm>
    </FormBinding>
  );
}
export const NotificationsModal = createModalRoute<SettingsProps>(EditNotifications, 'booking-notifications');

/**
 * Each value keeps the unit in its name; only the type differs from the stored settings, since the
 * selects need strings.
 */
interface WindowValues {
  advanceNoticeTimeInSeconds: string;
  widgetMaxAdvanceTimeInMonths: string;
  advanceTimeInMinutes: string;
}

const toWindowValues = (settings: OnlineBookingSettings): WindowValues => ({
  advanceNoticeTimeInSeconds: String(settings.advanceNoticeTimeInSeconds),
  widgetMaxAdvanceTimeInMonths: String(settings.widgetMaxAdvanceTimeInMonths),
  advanceTimeInMinutes: String(settings.advanceTimeInMinutes),
});

function EditWindow({ settings, ...modal }: RoutedModalProps & SettingsProps) {
  const save = useSaving(modal);
  // The units differ between the fields and must not be mixed. A notice of 3600 seconds stays
  // "3600" as the option's value and is divided by 60 only for its wording, as
  // spanBeforeStart(60), while the cancellation time is in minutes already. Submit converts the
  // three strings to numbers and leaves the units alone.
  return (
    <FormBinding
      initialValues={toWindowValues(settings)}
      stored={storedPart(toWindowValues)}
      onSubmit={(values) =>
        save({
          advanceNoticeTimeInSeconds: Number(values.advanceNoticeTimeInSeconds),
          widgetMaxAdvanceTimeInMonths: Number(values.widgetMaxAdvanceTimeInMonths),
          advanceTimeInMinutes: Number(values.advanceTimeInMinutes),
        })
      }
    >
      <SettingsModalForm title={__('Booking window')} isEdit width="medium" onClose={modal.closeModal}>
        <NumberSelect<WindowValues>
          name="advanceNoticeTimeInSeconds"
          label={__('Clients can book until')}
          choices={withPresent(ADVANCE_NOTICE_SECONDS, settings.advanceNoticeTimeInSeconds)}
          write={(seconds) => spanBeforeStart(seconds / 60)}
        />
        <NumberSelect<WindowValues>
          name="widgetMaxAdvanceTimeInMonths"
          label={__('Clients can book up to')}
          choices={withPresent(MONTHS_AHEAD, settings.widgetMaxAdvanceTimeInMonths)}
          write={monthsAhead}
        />
        <NumberSelect<WindowValues>
          name="advanceTimeInMinutes"
          label={__('Clients can cancel until')}
          choices={withPresent(CANCELLATION_MINUTES, settings.advanceTimeInMinutes)}
          write={spanBeforeStart}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}
export const BookingWindowModal = createModalRoute<SettingsProps>(EditWindow, 'booking-window');

/**
 * The switch names are taken from WIDGET_DISPLAY_FIELDS, so an entry added to that list reaches
 * this type, the picked values and the rendered form together.
 */
type WidgetDisplayValues = Pick<
  OnlineBookingSettings,
  (typeof WIDGET_DISPLAY_FIELDS)[number]['name'] | 'stickyBookingSetting'
>;

const WidgetDisplayForm = FormBinding.of<WidgetDisplayValues>();

/**
 * stickyBookingSetting is a choice among several options, not a switch, so it is added to the
 * picked names by hand.
 */
const toWidgetDisplayValues = (settings: OnlineBookingSettings) =>
  pick(settings, [...WIDGET_DISPLAY_FIELDS.map(({ name }) => name), 'stickyBookingSetting']);

function EditWidgetDisplay({ settings, ...modal }: RoutedModalProps & SettingsProps) {
  // These form values already have the names and types of the settings, so the function from
  // useSaving serves as onSubmit directly, without the conversion the other forms over the main
  // settings need.
  return (
    <FormBinding
      initialValues={toWidgetDisplayValues(settings)}
      stored={storedPart(toWidgetDisplayValues)}
      onSubmit={useSaving(modal)}
    >
      <SettingsModalForm title={__('Booking page')} isEdit width="medium" onClose={modal.closeModal}>
        <Switches<WidgetDisplayValues> fields={WIDGET_DISPLAY_FIELDS} />
        <WidgetDisplayForm.Select name="stickyBookingSetting" label={__('Returning clients are booked with')}>
          {STICKY_BOOKING_SETTINGS.map((value) => (
            <Select.Option key={value} value={value}>
              {STICKY_OPTIONS[value]()}
            </Select.Option>
          ))}
        </WidgetDisplayForm.Select>
      </SettingsModalForm>
    </FormBinding>
  );
}
export const WidgetDisplayModal = createModalRoute<SettingsProps>(EditWidgetDisplay, 'widget-display');

/**
 * selectedEmployeeIds is the form's counterpart of portfolioAllowedEmployeeIds in the settings.
 */
interface TeamDisplayValues {
  displayProfessionalProfileModals: boolean;
  showStaffRatings: boolean;
  displayTeamMembersPortfolioImages: boolean;
  selectedEmployeeIds: readonly string[];
}

/**
 * Ids become strings because they are compared with employee ids, which are strings: neither
 * includes nor === would match 7 with "7".
 */
const toTeamDisplayValues = (settings: OnlineBookingSettings): TeamDisplayValues => ({
  displayProfessionalProfileModals: settings.displayProfessionalProfileModals,
  showStaffRatings: settings.showStaffRatings,
  displayTeamMembersPortfolioImages: settings.displayTeamMembersPortfolioImages,
  selectedEmployeeIds: settings.portfolioAllowedEmployeeIds.map(String),
});

const TeamDisplayForm = FormBinding.of<TeamDisplayValues>();

/**
 * The selection lives in the form, while the search and the paging live in useTeamMemberPicker. A
 * search that takes someone out of the visible list therefore does not deselect them.
 */
function TeamPicker() {
  const { values, setFieldValue } = TeamDisplayForm.useFormContext();
  const chosen = values.selectedEmployeeIds;
  const { employees, searchQuery, setSearchQuery, onLoadMore, shouldLoadMore } = useTeamMemberPicker();
  // Builds a new array instead of changing the form's own. Toggling "9" in "7", "9" leaves "7",
  // and toggling it again appends it at the end. "void" discards the result of setFieldValue, so
  // the handler returns nothing.
  const toggle = (id: string) =>
    void setFieldValue(
      'selectedEmployeeIds',
      chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id],
    );
  return (
    <div>
      <ListSearch label={__('Search team members')} value={searchQuery} onChange={setSearchQuery} />
      <InfiniteScrollList hasMore={shouldLoadMore} loadMore={onLoadMore} hasItems={employees.length > 0}>
        <ul aria-label={__('Team members')}>
          {employees.map((employee) => (
            <TeamMemberSelectRow
              key={employee.id}
              employee={employee}
              isSelected={chosen.includes(employee.id)}
              onToggle={() => toggle(employee.id)}
            />
          ))}
        </ul>
        {employees.length === 0 && <Text color="neutralFaded">{__('No one found')}</Text>}
      </InfiniteScrollList>
    </div>
  );
}

function EditTeamDisplay({ settings, ...modal }: RoutedModalProps & SettingsProps) {
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const save = useSaving(modal);
  // The ids are filtered on submit and not when the form opens, so the check uses the team list of
  // the latest render. The filtering and sending happen whether or not photos are displayed:
  // switching them off hides the picker but keeps the selection in the update.
  return (
    <FormBinding
      initialValues={toTeamDisplayValues(settings)}
      stored={storedPart(toTeamDisplayValues)}
      onSubmit={({ selectedEmployeeIds, ...switches }) => {
        // People who have left the team can't be chosen any more.
        const portfolioAllowedEmployeeIds = selectedEmployeeIds.filter((id) =>
          team.some((one) => one.id === id),
        );
        // The destructuring above took selectedEmployeeIds out of the switches, so the list is
        // sent only under the name the settings use.
        return save({ ...switches, portfolioAllowedEmployeeIds });
      }}
    >
      <SettingsModalForm title={__('Team members')} isEdit width="medium" onClose={modal.closeModal}>
        <Switches<TeamDisplayValues> fields={TEAM_DISPLAY_FIELDS} />
        <TeamPickerWhenShown />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * Kept apart from EditTeamDisplay because that component renders the FormBinding and so stands
 * outside its context. TeamPicker is mounted only while photos are switched on, so its search
 * state starts afresh each time the switch is turned on, while the selection stays in the form.
 */
function TeamPickerWhenShown() {
  const { values } = TeamDisplayForm.useFormContext();
  return values.displayTeamMembersPortfolioImages ? <TeamPicker /> : null;
}
export const TeamDisplayModal = createModalRoute<SettingsProps>(EditTeamDisplay, 'team-member-display');
