/*
 * Proposes additions to a booking: further services, packages and memberships, each kind only if
 * the business has switched it on. It compares what the client has chosen with what the location
 * and employee offer, and draws the results as one list. Services and packages get buttons that
 * lead on with changed answers, while memberships are only shown with their price.
 */
import { coveredBy, hasNothingLeft } from '#sandbox/engines/menu/offMenu.ts';
import { upsellingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { offersAt } from '#sandbox/engines/calendar/onlineOffers.ts';
import { type Choice, offerOn } from './bookingChoice.ts';
import type { Wanted } from './freeDay.ts';
import { atSuggestedPrice, type ChosenOffer, partsOf } from './menu.ts';
import { describePrice } from './salonPage.ts';
import { button, line, rows, section } from './sitePage.ts';

/** What else the business would like to sell. */
export function suggestions(
  choice: Choice,
  { location, employeeId }: Wanted,
  chosen: readonly ChosenOffer[],
) {
  const { request, business, answers, words, go } = choice;
  const { say } = words;
  const { tables } = request;
  const upselling = upsellingOf(tables, business.id);
  const offers = offersAt(tables, location, employeeId);
  const ids = chosen.map(({ level }) => level.id);
  const groups = chosen.map(({ service }) => service.groupId);
  const others = offers.filter(({ level }) => !ids.includes(level.id));
  // Prices each remaining offer as if it were added last to the booking, and reads its own price
  // from the end of the list. Only offers that get a discount this way are kept.
  const suggested = others
    .map((offer) => atSuggestedPrice([...chosen, offer]).at(-1)!)
    .filter(({ percentOff }) => percentOff);
  // At most two services from the same groups as the chosen ones. They are a fallback for when no
  // offer has a discount.
  const related = others.filter(({ service }) => groups.includes(service.groupId)).slice(0, 2);
  const fitting: readonly ChosenOffer[] = suggested.length ? suggested : related;
  const more = upselling.serviceUpsellingEnabled ? fitting : [];
  // Sorted from the lowest price to the highest, compared as numbers: as text, "100" would come
  // before "20". Plans that have nothing left to use are dropped.
  const plans = upselling.paidPlansUpsellingEnabled
    ? tables.membershipTemplates
        .where((plan) => plan.businessId === business.id && plan.availableOnline && !plan.deletedAt)
        .filter((plan) => !hasNothingLeft(tables, coveredBy(plan)))
        .toSorted((a, b) => Number(a.price) - Number(b.price))
    : [];
  // A chosen plan is used only if it passed the conditions above. "cheapest" takes the first of
  // the sorted plans and any other type the last, so the dearest. Without plans the result is
  // undefined.
  const plan =
    upselling.paidPlansUpsellingType === 'chosen'
      ? plans.find(({ id }) => id === upselling.paidPlansUpsellingPlanId)
      : plans.at(upselling.paidPlansUpsellingType === 'cheapest' ? 0 : -1);
  // Memberships that the chosen services point to themselves. If there are any, all of them
  // replace the single plan above.
  const plansOfServices = plans.filter(({ id }) =>
    chosen.some(({ service }) => service.upsellMembershipIds?.includes(id)),
  );
  // Packages that contain at least one chosen service, except those from which something has
  // already been chosen.
  const bundles = upselling.packagesUpsellingEnabled
    ? tables
        .bundlesOf(business.id)
        .filter(
          (bundle) =>
            chosen.every((offer) => offer.bundle?.bundleId !== bundle.id) &&
            partsOf(bundle, offers, '').some(({ level }) => ids.includes(level.id)),
        )
    : [];
  // "Add" appends a service to the current answer, while "Choose" replaces the services with the
  // package. The discount is checked against undefined, as the related services carry none.
  const items = [
    ...more.map(
      (offer) =>
        `<div>${line(offer.name)}${line(describePrice(offer, words), offer.percentOff !== undefined && say('$1 off with your booking', words.percent(offer.percentOff)), offerOn(choice, offer.level.id))}</div>${button(go({ services: [answers.services, offer.level.id].join() }), say('Add'), say('Add $1', offer.name))}`,
    ),
    ...bundles.map(
      ({ id, name, description }) =>
        `<div>${line(name)}${line(say('Package'), description)}</div>${button(go({ services: `p_${id}` }), say('Choose'), say('Choose $1', name))}`,
    ),
    ...(plansOfServices.length ? plansOfServices : [plan].filter((one) => one !== undefined)).map(
      ({ name, price }) => `<div>${line(name)}${line(say('Membership'), words.price(price))}</div>`,
    ),
  ];
  return section(say('You may also like'), rows(items));
}
