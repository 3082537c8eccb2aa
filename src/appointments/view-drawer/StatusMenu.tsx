/*
 * Shows the status as a pill that is either a plain tag or the trigger of a dropdown. The dropdown
 * joins two lists: the business's status labels, and the actions that end an appointment. Both
 * report a pressed key to one function, which runs the ending or sets the label. The labels come
 * from shared stores, which something else has to fill, since nothing here starts loading them.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useEndingActions } from '#src/appointments/ending/useEndingActions.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { setAppointmentStatus } from '#src/appointments/shared/setAppointmentStatus.ts';
import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  type AppointmentStatusLabel,
  useAppointmentStatusLabelListStore,
  useAppointmentStatusLabelsStore,
  statusLabelName,
} from '#src/settings/shared/statusLabels.ts';

// The tints are mixed from the title's text colour, so the pill suits whatever colour the business chooses.
const tint = (percent: number) => `[color-mix(in srgb, currentColor ${percent}%, transparent)]` as const;
/**
 * The inherited colour matters: `tint(14)` mixes 14% of `currentColor` with transparency, so with
 * a colour of its own the pill would no longer follow the title.
 */
const pill: StyleObject = {
  maxWidth: '[calc(100vw - 132px)]',
  borderRadius: 'rounded',
  background: tint(14),
  color: 'inherit',
  tablet: { maxWidth: '[168px]' },
};
const pressablePill: StyleObject = { ...pill, '&:hover': { background: tint(22) } };

const dot = ({ colors }: AppointmentStatusLabel) =>
  css({
    display: 'block',
    width: '150',
    height: '150',
    borderRadius: 'rounded',
    background: colors.punch.background,
  });

/** "Pending" is only for a client's own booking, and final statuses need more than a label. */
const canBeChosen = ({ systemStatus }: AppointmentStatusLabel) =>
  systemStatus !== BOOKING_STATUS.PENDING && !isFinalBookingStatus(systemStatus);

/** Shows the appointment's status and changes it with one press. */
export function StatusMenu({ appointment }: { appointment: AppointmentSummary }) {
  const { id: bookingId, status, statusLabelId } = appointment.primaryBooking;
  const { appointmentId } = appointment;
  const { canBookAppointments } = usePermissions();
  const labels = useAppointmentStatusLabelListStore((state) => state.appointmentStatusLabels);
  // Waits for the labels: otherwise the menu would start with only the final statuses, and move when the labels arrive.
  const areLabelsAwaited = useAppointmentStatusLabelsStore((state) => !state.isFetched && !state.hasFailed);
  // Nothing is found if the id is missing or isn't in the list. The name then falls back to the
  // short text for the booking status.
  const current = labels.find(({ id }) => id === statusLabelId);
  const name = current ? statusLabelName(current) : bookingStatusLabels(status).short;
  // A final status offers no labels, but the menu can still open if there are endings.
  const choices = isFinalBookingStatus(status) ? [] : labels.filter(canBeChosen);
  const endings = useEndingActions(appointment);

  function choose(key: string) {
    // Keys of endings and ids of labels share one list, so endings are looked up first and
    // whatever is left counts as a label id.
    const ending = endings.find((action) => action.key === key);
    if (ending) return ending.onAction();
    // Pressing the label that is already set sends nothing.
    return key !== statusLabelId && setAppointmentStatus({ appointmentId, bookingId }, key);
  }

  // The plain tag also stands in when there is nothing to choose, as with a final status and no
  // endings. If the labels fail to load, the waiting ends and the endings can still be offered.
  if (!canBookAppointments || areLabelsAwaited || !(choices.length || endings.length)) {
    return (
      <Tag size="l" css={pill} title={name}>
        <Text as="span" font="body-s-semibold" overflow="ellipsis">
          {name}
        </Text>
      </Tag>
    );
  }
  // `selectedKeys` only marks the current label. The change itself goes through `onAction`, so the
  // mark moves once the appointment passed in has a new label id.
  return (
    <Dropdown
      placement="bottom end"
      selectionMode="single"
      selectedKeys={[statusLabelId]}
      onAction={(key) => choose(String(key))}
      triggerComponent={(ref, props) => (
        <Button
          ref={ref}
          {...props}
          variant="tertiary"
          hasEllipsis
          css={pressablePill}
          title={name}
          aria-label={__('Status: %{name}', { name })}
          suffix={<Button.IconAffix icon={ChevronDownIcon} size="s" />}
        >
          {name}
        </Button>
      )}
    >
      {[
        ...choices.map((label) => (
          <Dropdown.Item key={label.id} textValue={statusLabelName(label)}>
            <DropdownItems.Inline title={statusLabelName(label)} prefix={<span className={dot(label)} />} />
          </Dropdown.Item>
        )),
        ...endings.map(({ key, title, prefixIcon: ItsIcon }) => (
          <Dropdown.Item key={key} qaType={key} textValue={title}>
            <DropdownItems.Inline
              title={title}
              prefix={ItsIcon && <ItsIcon size="s" css={{ marginInline: '[-2px]' }} />}
            />
          </Dropdown.Item>
        )),
      ]}
    </Dropdown>
  );
}
