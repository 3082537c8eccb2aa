/*
 * Finds a client's latest patch test, decides whether a booking still needs one, and shows the
 * outcome as a tag. The hook returns the test together with its fetching flag. ItemPatchTest reads
 * values of the same names from the drawer context, joins them with the requirement of the item's
 * pricing level, and leaves the wording to PatchTestTag.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { getLevel } from '#src/appointments/booking-items/menu.ts';
import {
  type PatchTestCallout,
  useAppointmentDrawer,
} from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { GetCustomerPatchTestsForServiceCallouts } from '#src/clients/shared/clientCare.graphql.ts';
import { patchTestOn } from '#src/clients/shared/patchTestOn.ts';
import { PATCH_TEST_STATUS } from '#src/clients/wire.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';

/** The client's latest patch test, as it counts on the day of the visit. */
export function useCustomerPatchTest(customerId: string | null, day: string) {
  const { customers, canSeeCustomerDetails } = usePermissions();
  // Paused without a customer or when neither permission is held, so the empty id isn't sent.
  // Otherwise a cached answer can be shown while a fresh one is fetched.
  const [{ data, fetching }] = useGatewayQuery({
    query: GetCustomerPatchTestsForServiceCallouts,
    variables: { customerId: customerId ?? '', first: 1, after: null },
    requestPolicy: 'cache-and-network',
    pause: !customerId || !(customers || canSeeCustomerDetails),
  });
  // After a switch to another customer the former result may still be present. Comparing the ids
  // keeps one client's test from being shown for another.
  const latest =
    customerId && data?.customer?.id === customerId ? data.customer.patchTests.edges[0]?.node : undefined;
  return { patchTest: patchTestOn(latest, day), isPatchTestFetching: fetching };
}

/**
 * A missing requirement counts as none, and a final booking status lifts an existing one.
 */
export const isPatchTestRequiredForBooking = (booking: {
  bookingStatus?: BookingStatus | null;
  patchTestRequired?: boolean;
}) => Boolean(booking.patchTestRequired) && !isFinalBookingStatus(booking.bookingStatus);

/**
 * Pending and failed are tested first, so they show whatever confirmationRequired says. A missing
 * status means that a test is required; with another status and no confirmation needed, nothing is
 * shown.
 */
export function PatchTestTag({ status, confirmationRequired }: PatchTestCallout) {
  const tag = (variant: 'warning' | 'danger', text: string) => (
    <Tag variant={variant} qaType="patch-test-tag">
      {text}
    </Tag>
  );
  if (status === PATCH_TEST_STATUS.PENDING) return tag('warning', __('Patch test pending'));
  if (status === PATCH_TEST_STATUS.FAILED) return tag('danger', __('Patch test failed'));
  return confirmationRequired || !status ? tag('warning', __('Patch test required')) : null;
}

/**
 * Waits for the fetch, because a status that is still missing would read as "Patch test required".
 */
export function ItemPatchTest({ item }: { item: BookingItem }) {
  const { bookingStatus, patchTest, isPatchTestFetching } = useAppointmentDrawer();
  const { patchTestRequired } = getLevel(item.servicePricingLevelId) ?? {};
  return (
    !isPatchTestFetching &&
    isPatchTestRequiredForBooking({ bookingStatus, patchTestRequired }) && <PatchTestTag {...patchTest} />
  );
}
