/*
 * Lists the appointments of a location that can be added to the cart, filtered by period, team
 * member and client. Both filters live in the address and are checked against the known options on
 * each render, while the search text comes from the step around the tab. The filter is read from
 * the service, and the answer is grouped into titled sections using the clock and the appointments
 * already in the order. A press on a tile adds what the cart still lacks.
 */
import { useSelector } from 'react-redux';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { setCheckoutParams } from '#src/checkout/new-sale/checkoutPlace.ts';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { __ } from '#src/checkout/texts.ts';
import { getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatSecondsOfDay } from '#src/core/dates/secondsOfDay.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useBusinessClock, useToday } from '#src/core/entities/today.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import type { CheckoutAppointment } from './CheckoutAppointment.ts';
import {
  buildAppointmentSections,
  fetchCheckoutAppointments,
  MOST_APPOINTMENTS,
} from './checkoutAppointments.ts';
import { formatAppointmentDurationLabel } from './itemTexts.ts';
import { ItemTile } from './ItemTile.tsx';
import { type ItemSearch, SearchErrorState, SearchNoResultsState } from './searchStates.tsx';
import { ResultSection, SkeletonList, TileGrid } from './TileGrid.tsx';

/**
 * Applies only while there is search text; a new period or team member without text is read
 * without a pause.
 */
const TYPING_PAUSE = 150;
/**
 * Names of the address parameters. They are used for both reading and writing, so a selection
 * survives a reload.
 */
const PERIOD = 'checkout-appointments-period';
const MEMBER = 'checkout-appointments-employee-id';
/**
 * The order of the options in the select. The address may only name one of these, and each needs a
 * preset with a range.
 */
const PERIODS = ['today', 'yesterday', 'tomorrow', 'last_7_days', 'last_30_days', 'next_7_days'];

const filters = css({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: '150' });

/** The appointments that wait for their checkout. The search field looks for their clients here. */
export function AppointmentsTab({ search }: { search: ItemSearch }) {
  const { order, locationId } = useCheckoutOrderContext();
  const today = useToday();
  // Seconds since midnight, to the minute: 14:30 gives 14 * 3600 + 30 * 60 = 52200. The seconds
  // are left out, so the value changes once a minute at most.
  const seconds = useBusinessClock(({ hour, minute }) => hour * 3600 + minute * 60);
  const team = useSelector((state: StoreState) =>
    employeeSelectors.getEmployeeListForLocation(state, locationId),
  );
  const [askedPeriod, askedMember] = [useAddressParam(PERIOD), useAddressParam(MEMBER)];
  // A missing or unknown period in the address falls back to today.
  const period = PERIODS.find((one) => one === askedPeriod) ?? 'today';
  // Someone who doesn't work at this location is ignored, so an old address doesn't lead to an
  // empty list. The empty id stands for all team members.
  const employeeId = team.find(({ id }) => id === askedMember)?.id ?? '';

  const { startDate, endDate } = getDateRangePreset(period).range!({ today });
  // Dates are turned into text, and the order's id is empty until there is an order.
  const filter = {
    dateFrom: `${startDate}`,
    dateTo: `${endDate}`,
    employeeId,
    locationId,
    orderId: order?.id ?? '',
    search: search.text,
  };
  const { data, error, retry } = useNewestRead(
    filter,
    fetchCheckoutAppointments,
    search.text ? TYPING_PAUSE : 0,
  );
  // Until the data arrives there are no sections. The time is passed in because today's
  // appointments are also split by whether they come later.
  const sections = buildAppointmentSections(data ?? [], { date: `${today}`, seconds }, order?.appointmentIds);
  const isFiltered = period !== 'today' || Boolean(employeeId);
  const hasCompany = sections.some((section) => section.isCompany);
  // The first match wins, so the rest of a group keeps its title under any filter. With a filter
  // the other sections are titled by date. Without one, a title is only needed to set them apart
  // from a group: if nobody else from a group is listed, they have none.
  const titleOf = ({ date, isCompany, isLaterToday }: (typeof sections)[number]) => {
    if (isCompany) return __('Rest of the group');
    if (isLaterToday) return __('Later today');
    if (isFiltered) return formatDate(date);
    return hasCompany ? __('Other appointments') : undefined;
  };

  // The skeleton shows only before the first answer, and the empty state needs an answer with
  // nothing in it, so neither appears in place of an error. A list that is exactly as long as the
  // limit may have been cut, hence the hint at the end.
  return (
    <>
      <div className={filters}>
        <Select
          label={__('Date')}
          isLabelHidden
          size="small"
          value={period}
          onChange={({ target }) => setCheckoutParams({ [PERIOD]: target.value })}
        >
          {PERIODS.map((value) => (
            <Select.Option key={value} value={value}>
              {getDateRangePreset(value).label}
            </Select.Option>
          ))}
        </Select>
        <TeamMemberSelect
          label={__('Team member')}
          isLabelHidden
          size="small"
          allLabel={__('All team members')}
          people={team}
          value={employeeId}
          onChange={(id) => setCheckoutParams({ [MEMBER]: id })}
        />
      </div>
      {Boolean(error) && <SearchErrorState search={search} onRetry={retry} />}
      {!data && !error && <SkeletonList />}
      {data?.length === 0 && <AppointmentsEmptyState search={search} />}
      {sections.map((section) => (
        <ResultSection key={section.key} title={titleOf(section)}>
          <TileGrid items={section.items}>
            {(one) => <AppointmentTile key={one.id} appointment={one} />}
          </TileGrid>
        </ResultSection>
      ))}
      {data?.length === MOST_APPOINTMENTS && (
        <Text color="neutralFaded">{__('Search for a client or choose a team member to see more.')}</Text>
      )}
    </>
  );
}

/**
 * Works out from the cart which of the appointment's services are still to be added. With none
 * missing, the tile is tagged and a press does nothing.
 */
function AppointmentTile({ appointment }: { appointment: CheckoutAppointment }) {
  const { id, customerName, startInSeconds, serviceNames, employeeIds, color, total } = appointment;
  const { order } = useCheckoutOrderContext();
  // A service that was removed from the cart comes back with the next press.
  const missing = [...serviceNames];
  // Each item in the cart takes away one service of the same name. With two services called 'Cut'
  // and one of them in the cart, one 'Cut' stays missing. The check for the name is needed because
  // `indexOf` would give -1 for an unknown one, and `splice` would then remove the last service.
  for (const { appointmentId, name } of order?.items ?? [])
    if (appointmentId === id && missing.includes(name)) missing.splice(missing.indexOf(name), 1);
  const { addItemToOrder } = useCheckoutCartActions();
  const team = useSelector(employeeSelectors.getEmployeeDict);
  const timeFormat24H = useSelector(providerSelectors.isProviderTimeFormat24h);
  const services = serviceNames.join(comma());
  return (
    <ItemTile
      name={customerName || __('Walk-In')}
      color={color}
      price={total}
      suffix={missing.length ? undefined : <Tag variant="accent">{__('In cart')}</Tag>}
      detail={[
        formatSecondsOfDay({ slotInSeconds: startInSeconds, timeFormat24H }),
        formatAppointmentDurationLabel(services, team[employeeIds[0] ?? '']?.firstName),
      ].join(DotCharacter)}
      onAction={() =>
        missing.length > 0 &&
        addItemToOrder({ itemId: id, itemType: 'APPOINTMENT' }, missing.join(comma())).catch(alreadyShown)
      }
    />
  );
}

/**
 * With search text the advice is about the search; without it, about the date and team member.
 */
const AppointmentsEmptyState = ({ search }: { search: ItemSearch }) =>
  search.text ? (
    <SearchNoResultsState search={search} />
  ) : (
    <EmptyState
      about="calendar"
      header={__('No appointments to checkout')}
      description={__('Choose another date or team member.')}
    />
  );
