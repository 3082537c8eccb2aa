/*
 * Works out the fields of an appointment that aren't simply stored, such as its length, its price
 * and which of the client's addresses still need confirming. The resolvers receive the stored
 * record as their parent and take tables, workspace and permissions from the visit. The larger
 * answers are put together by summaryOf and addressToConfirm. Bookings, packages and add-ons have
 * small resolvers of their own, which map stored names to those of the schema.
 */
import { typedEmailFor } from '#sandbox/domains/appointments/typedEmail.ts';
import { comesAsNew } from '#sandbox/engines/calendar/calendarDay.ts';
import { asReached, isBookedWithDoubt } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { needsTextMessages } from '#sandbox/engines/automatedMessages/outOfReach.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isVisitRefunded } from '#sandbox/engines/sales/refundedVisit.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, BookedAddOn, BookedBundle, Booking } from '#sandbox/model/appointments.ts';
import type { AddressKind } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

/** The start in seconds, comparable across days, on the salon's clock. */
const startOf = ({ date, startInSeconds }: Booking) => Date.parse(date) / 1000 + startInSeconds;

/**
 * The length runs from the earliest start to the latest end, gaps included. A booking from 10:00
 * to 11:00 and one from 11:15 to 11:45 give 42300 - 36000 = 6300 seconds. At least one booking is
 * needed, because Math.max and Math.min of nothing are infinite. Without a group the falsy groupId
 * itself is returned as the size.
 */
function summaryOf(appointment: Appointment, tables: Tables) {
  const { id, groupId } = appointment;
  const bookings = tables.bookingsOf(id);
  const ends = bookings.map((booking) => startOf(booking) + lengthOf(booking.segments));
  return {
    durationInSeconds: Math.max(...ends) - Math.min(...bookings.map(startOf)),
    isNewCustomer: comesAsNew(tables, appointment),
    groupSize: groupId && tables.appointmentsOfGroup(groupId).length,
  };
}

/** An address that came online, if messages about this visit don’t go there, or will stop once the visit is over. */
function addressToConfirm({ tables, may }: Visit, appointment: Appointment, kind: AddressKind) {
  const client = tables.clients.get(appointment.clientId);
  // Nothing is left to confirm for a missing or deleted client, or for a visit whose status is
  // final.
  if (!client || client.deletedAt || isFinalBookingStatus(appointment.status)) return null;
  // Compares the address that messages would really go to with the one on the client. For a client
  // with toAskFor set the appointment is left out of the question, so the answer doesn't hang on
  // this visit.
  const isOpen = asReached(tables, client, client.toAskFor ? undefined : appointment)[kind] !== client[kind];
  // Both permissions are required, since the return value is the address itself and not just a
  // flag.
  return isOpen && may('CUSTOMERS') && may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? client[kind] : null;
}

export default {
  Appointments_Appointment: {
    provider: (_, _args, { workspace }) => workspace,
    saleId: ({ saleId }: Appointment) => saleId,
    isRefunded: (appointment: Appointment, _args, { tables }) => isVisitRefunded(tables, appointment),
    salesOrderId: ({ salesOrderId }: Appointment) => salesOrderId,
    purchaseOrderId: ({ purchaseOrderId }: Appointment) => purchaseOrderId,
    safetyStatus: ({ clientId }: Appointment, _args, { tables }) =>
      tables.clients.get(clientId)?.blocked ? 'CLIENT_BLOCKED' : null,
    typedEmail: (appointment: Appointment, _args, visit) => typedEmailFor(visit, appointment),
    emailToConfirm: (appointment: Appointment, _args, visit) => addressToConfirm(visit, appointment, 'email'),
    numberToConfirm: (appointment: Appointment, _args, visit) =>
      addressToConfirm(visit, appointment, 'mobileNumber'),
    // Either the stored flag or the doubt about the booking is enough.
    isClaimed: (appointment: Appointment, _args, { tables }) =>
      appointment.isClaimed === true || isBookedWithDoubt(tables, appointment),
    needsTextMessages: (appointment: Appointment, _args, { world, may }) =>
      may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') && needsTextMessages(world, appointment),
    summary: (appointment: Appointment, _args, { tables }) => summaryOf(appointment, tables),
    // Once a sales order exists it is what gets priced, and tips are added: 64.00 with 6.40 in
    // tips shows as 70.40, rounded to the places of the order. Before that the cart of the
    // appointment is priced, without tips, and its own price type is passed on because the amount
    // may still be open.
    pricing: (appointment: Appointment, _args, { tables, workspace }) => {
      const order = tables.orders.get(appointment.salesOrderId);
      const { total, totalTips, priceType } = priceCart(order ?? cartOfAppointment(tables, appointment));
      return {
        orderType: order ? 'SALES_ORDER' : 'PURCHASE_ORDER',
        currencyCode: workspace.currencyCode,
        total: order ? roundAmount(addAmounts(total, totalTips), order.places) : total,
        totalPriceType: order ? 'FIXED' : priceType,
      };
    },
  },

  Appointments_Booking: {
    servicePricingLevelName: ({ pricingLevelId }: Booking, _args, { tables }) =>
      tables.pricingLevels.need(pricingLevelId).name,
    packageInstance: ({ bundle }: Booking) => bundle,
    serviceAddOns: ({ addOns = [] }: Booking) => addOns,
  },

  Appointments_PackageInstance: {
    packageVersionId: ({ bundleId }: BookedBundle) => bundleId,
    packageItemId: ({ itemId }: BookedBundle) => itemId,
    // A booked package counts as outdated when it is gone, archived, or no longer contains the
    // item that was booked.
    outdated: ({ bundleId, itemId }: BookedBundle, _args, { tables }) => {
      const bundle = tables.bundles.get(bundleId);
      return !bundle || bundle.archived || !bundle.items.some(({ id }) => id === itemId);
    },
  },

  Appointments_BookedAddOn: {
    // Multiplies first and rounds once at the end, so a rounding difference isn't multiplied by
    // the quantity.
    totalPrice: ({ price, quantity }: BookedAddOn, _args, { workspace }) =>
      roundAmount(multiplyAmount(price, quantity), placesOf(workspace.currencyCode)),
  },
} satisfies Resolvers;
