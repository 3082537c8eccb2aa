/*
 * Fills the salon with visits that have something to show once they are opened. Each helper books
 * or picks visits, adds what they need, and hands them to `keep`, which files them in `cases`
 * under a fixed name; only the labels belong to no visit. People, services and add-ons are looked
 * up by name, so they must be filled in beforehand, and the reviews need completed visits from
 * earlier days.
 */
import { askForDemoForms } from '#sandbox/salons/demoForms.ts';
import { offerOf, offersOfBundle } from '#sandbox/engines/menu/offers.ts';
import { withAddOnTime } from '#sandbox/engines/menu/segments.ts';
import type { Appointment, BookedAddOn } from '#sandbox/model/appointments.ts';
import { book } from '#sandbox/salons/book.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { dayKey } from '#sandbox/world/keys.ts';

/** What only shows once an appointment is opened: add-ons, a note, forms, a bundle, reviews, the salon's own labels. */
export default {
  tables: [
    'appointments',
    'bookings',
    'statusLabels',
    'formDefinitions',
    'formVersions',
    'formRequests',
    'reviews',
  ],
  salons: ['main'],
  fill(site) {
    const { tables, business } = site;
    const locationId = tables.locationsOf(business.id).find(({ name }) => name === 'Marylebone')!.id;
    // Skips the first twenty clients who are not blocked and takes the 21st and 22nd, so there
    // must be at least 22 of them.
    const [first, second] = tables
      .clientsOf(business.id)
      .filter(({ blocked }) => !blocked)
      .slice(20);
    addOwnLabels(site);
    bookRestyle(site, locationId, first!.id);
    bookSpaAfternoon(site, locationId, second!.id);
    addReviews(site, locationId);
  },
} satisfies Filling;

/**
 * The first employee with that name wins, and a name that nobody has throws.
 */
const memberId = ({ tables, business }: Site, name: string) =>
  tables.employeesOf(business.id).find(({ firstName }) => firstName === name)!.id;

/**
 * The date comes from the first booking, so a visit without bookings cannot be kept.
 */
function keep({ tables, cases }: Site, name: string, { id, locationId }: Appointment) {
  const bookings = tables.bookingsOf(id);
  const bookingIds = bookings.map((booking) => booking.id);
  cases[name] = { date: bookings[0]!.date, locationId, appointmentId: id, bookingIds };
}

/**
 * Gives a new object with the name, price and length of this moment, plus the quantity, instead of
 * the catalogue's own record.
 */
function addOn({ tables }: Site, wanted: string, quantity = 1): BookedAddOn {
  const { id, name, price, durationInSeconds } = tables.addOns.find((extra) => extra.name === wanted)!;
  return { id, name, price, durationInSeconds, quantity };
}

function addOwnLabels({ tables, business: { id: businessId } }: Site) {
  const labels = [
    ['Running late', 'AMBER', 'hourglass'],
    ['Waiting for the patch test result', 'INDIGO', 'hourglass'],
  ] as const;
  for (const [index, [name, color, icon]] of labels.entries()) {
    // The two labels get 9 and 10, which also end their ids, so running this twice for one
    // business would give the same ids again.
    const sortingId = 9 + index;
    const id = `${businessId}-own-${sortingId}`;
    tables.statusLabels.add({ id, businessId, name, color, icon, sortingId, systemStatus: null });
  }
}

function bookRestyle(site: Site, locationId: string, clientId: string) {
  const { tables } = site;
  const level = tables.pricingLevels.find(({ name }) => name === 'Restyle')!;
  const employeeId = memberId(site, 'Tomasz');
  const addOns = [addOn(site, 'Scalp massage'), addOn(site, 'Shine spray')];
  // The time of the add-ons has to be in the segments before `book` gets them. The add-ons
  // themselves are stored on the booking afterwards, from the same list, so that length and extras
  // agree.
  const segments = withAddOnTime(offerOf(level, { employeeId, locationId }).segments, addOns);
  const appointment = book(site, {
    locationId,
    clientId,
    date: site.day(1),
    status: 'CONFIRMED',
    note: 'Prefers scissors to clippers. Sensitive skin behind the left ear.',
    items: [{ employeeId, level, start: '17:30', segments, requested: true }],
  });
  tables.bookings.change(tables.bookingsOf(appointment.id)[0]!.id, { addOns });

  askForDemoForms(site, appointment);
  keep(site, 'add-ons, a note and forms', appointment);
}

function bookSpaAfternoon(site: Site, locationId: string, clientId: string) {
  const { tables, business } = site;
  const bundle = tables.bundlesOf(business.id).find(({ name }) => name === 'Spa afternoon')!;
  const employeeId = memberId(site, 'Mei');
  // One employee id for each of the two services of the bundle, here the same person twice.
  const offers = offersOfBundle(tables, bundle, { employeeIds: [employeeId, employeeId], locationId });
  const resourceIds = [tables.resourcesAt(locationId).find(({ name }) => name === 'Room 2')!.id];
  // Goes by the index of the offer: the first service gets both add-ons, with the oil counted
  // twice, and the second gets none. The start times below have two entries as well, so a third
  // service would have no start.
  const addOns = [[addOn(site, 'Aromatherapy oil', 2), addOn(site, 'Foot scrub')], []];
  const appointment = book(site, {
    locationId,
    clientId,
    date: site.day(1),
    status: 'CONFIRMED',
    items: offers.map(({ pricingLevelId, segments }, index) => ({
      employeeId,
      resourceIds,
      level: tables.pricingLevels.need(pricingLevelId),
      start: ['18:00', '19:15'][index]!,
      segments: withAddOnTime(segments, addOns[index]),
    })),
  });
  // Price, add-ons and bundle item are matched by index, which holds only while the bookings come
  // back in the order of the offers. The list is copied, as the loop changes bookings while it
  // runs.
  for (const [index, { id }] of [...tables.bookingsOf(appointment.id)].entries()) {
    const { price, bundleItemId: itemId } = offers[index]!;
    const booked = { id: appointment.id, bundleId: bundle.id, itemId, name: bundle.name };
    tables.bookings.change(id, { price, addOns: addOns[index], bundle: booked });
  }
  keep(site, 'a bundle', appointment);
}

/**
 * The length of this list also sets how many visits `addReviews` takes, so another entry means
 * another review.
 */
const REVIEWS = [
  [5, 'Listened properly and got it exactly right. I’ve already booked the next one.'],
  [4, 'Lovely result, though we started ten minutes late.'],
  [5, ''],
] as const;

function addReviews(site: Site, locationId: string) {
  const { tables, business } = site;
  // Starts with the latest of the three days, so a completed visit from two days ago is reviewed
  // before older ones.
  const visits = [-2, -3, -4]
    .flatMap((offset) => tables.bookingsAt(dayKey(locationId, site.day(offset))))
    .map(({ appointmentId }) => tables.appointments.need(appointmentId))
    .filter(({ status, clientId }) => status === 'COMPLETED' && clientId);
  // A visit with two bookings that day comes up twice, and the set leaves one, provided that
  // `need` gives the same object for the same id. With fewer than three visits, fewer reviews are
  // added.
  for (const [index, appointment] of [...new Set(visits)].slice(0, REVIEWS.length).entries()) {
    const [rating, text] = REVIEWS[index]!;
    tables.reviews.add({
      id: tables.reviews.newId(business.id),
      businessId: business.id,
      appointmentId: appointment.id,
      clientId: appointment.clientId!,
      rating,
      text,
      createdAt: `${site.day(-1)}T08:30:00Z`,
    });
    // Index 0 becomes 'a review' and index 1 'another review'; the third is stored without a case.
    if (index < 2) keep(site, index ? 'another review' : 'a review', appointment);
  }
}
