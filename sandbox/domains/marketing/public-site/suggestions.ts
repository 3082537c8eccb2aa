import { coveredBy, hasNothingLeft } from '#sandbox/engines/prepaid/offMenu.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { upsellingOf } from '#sandbox/engines/visits/onlineBooking.ts';
import { offersAt } from '#sandbox/engines/visits/onlineOffers.ts';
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
  const { request, business, answers, go } = choice;
  const { tables } = request;
  const upselling = upsellingOf(tables, business.id);
  const offers = offersAt(tables, location, employeeId);
  const ids = chosen.map(({ level }) => level.id);
  const groups = chosen.map(({ service }) => service.groupId);
  const others = offers.filter(({ level }) => !ids.includes(level.id));
  const suggested = others
    .map((offer) => atSuggestedPrice([...chosen, offer]).at(-1)!)
    .filter(({ percentOff }) => percentOff);
  const related = others.filter(({ service }) => groups.includes(service.groupId)).slice(0, 2);
  const fitting: readonly ChosenOffer[] = suggested.length ? suggested : related;
  const more = upselling.serviceUpsellingEnabled ? fitting : [];
  const plans = upselling.paidPlansUpsellingEnabled
    ? tables.membershipTemplates
        .where((plan) => plan.businessId === business.id && plan.availableOnline && !plan.deletedAt)
        .filter((plan) => !hasNothingLeft(tables, coveredBy(plan)))
        .toSorted((a, b) => Number(a.price) - Number(b.price))
    : [];
  const plan =
    upselling.paidPlansUpsellingType === 'chosen'
      ? plans.find(({ id }) => id === upselling.paidPlansUpsellingPlanId)
      : plans.at(upselling.paidPlansUpsellingType === 'cheapest' ? 0 : -1);
  const plansOfServices = plans.filter(({ id }) =>
    chosen.some(({ service }) => service.upsellMembershipIds?.includes(id)),
  );
  const bundles = upselling.packagesUpsellingEnabled
    ? tables
        .bundlesOf(business.id)
        .filter(
          (bundle) =>
            chosen.every((offer) => offer.bundle?.bundleId !== bundle.id) &&
            partsOf(bundle, offers, '').some(({ level }) => ids.includes(level.id)),
        )
    : [];
  const items = [
    ...more.map(
      (offer) =>
        `<div>${line(offer.name)}${line(describePrice(offer, business), offer.percentOff !== undefined && `${offer.percentOff}% off with your booking`, offerOn(choice, offer.level.id))}</div>${button(go({ services: [answers.services, offer.level.id].join() }), 'Add', `Add ${offer.name}`)}`,
    ),
    ...bundles.map(
      ({ id, name, description }) =>
        `<div>${line(name)}${line('Package', description)}</div>${button(go({ services: `p_${id}` }), 'Choose', `Choose ${name}`)}`,
    ),
    ...(plansOfServices.length ? plansOfServices : [plan].filter((one) => one !== undefined)).map(
      ({ name, price }) =>
        `<div>${line(name)}${line('Membership', describeMoney(price, business.currencyCode))}</div>`,
    ),
  ];
  return section('Often booked together', rows(items));
}
