// A client books: place, services, person, time, name. Each answer is in the address.
import { randomUUID } from 'node:crypto';
import { croppedAddress, imagesAt } from '#sandbox/domains/marketing/portfolio/images.ts';
import { shownTeamAt } from '#sandbox/engines/visits/shownTeam.ts';
import { describeOffer, offerWith } from '#sandbox/engines/loyalty/giveOffer.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/visits/onlineOffers.ts';
import { onlineBookingOf, upsellingOf } from '#sandbox/engines/visits/onlineBooking.ts';
import { coveredBy, hasNothingLeft } from '#sandbox/engines/prepaid/offMenu.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { describeLength } from '#sandbox/engines/prices/items.ts';
import { bookingWindow } from '#sandbox/engines/visits/clientsTimes.ts';
import { hasShiftsWithin } from '#sandbox/engines/work/workingDays.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Business, Location } from '#sandbox/model/business.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { nextDay, readDay, toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import { DEAL_TYPE } from '#src/marketing/wire.ts';
import { addAnswer, chooseAddOns, hasAnswered, withAddOns } from './addOnsPage.ts';
import { bookOnline, type Quote, quoteFor } from './bookOnline.ts';
import { freeDay, type Wanted } from './freeDay.ts';
import { guestFields, readGuest, readNote, type Sent, WRONG_GUEST } from './guestForm.ts';
import { atSuggestedPrice, type ChosenOffer, inBookingSequence, partsOf, ratingOf } from './menu.ts';
import { waitPage } from './waitPage.ts';
import { bookingPath } from '#sandbox/engines/online/bookingPath.ts';
import { describePrice } from './salonPage.ts';
import {
  button,
  heading,
  line,
  notHere,
  picture,
  publishedLocations,
  rows,
  section,
  sitePage,
} from './sitePage.ts';

const DAYS_A_PAGE = 7;
const MOST_PEOPLE = 3;
const ANYBODY = 'anybody';
const KEPT = [
  'location',
  'services',
  'addOns',
  'staff',
  'people',
  'date',
  'from',
  'time',
  'wait',
  'channel',
  'qrcode',
  'code',
  'friend',
  'offer',
] as const;
type Answers = Partial<Record<(typeof KEPT)[number], string | null>>;

function readAnswers({ query }: RestRequest): Answers {
  // Strangers write addresses, too.
  for (const day of [query.get('date'), query.get('from')]) if (day) readDay(day);
  return Object.fromEntries(KEPT.map((name) => [name, query.get(name)]));
}

const sayDay = (date: string) =>
  Temporal.PlainDate.from(date).toLocaleString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' });
const startIn = ({ time }: Answers) => toSeconds(`${time}:00`);

/**
 * A link names a service by the id of a variant ("spl_12"), or a bundle ("p_3"), which can only be booked as a whole.
 */
const chosenIn = (tables: Tables, offers: readonly OnlineOffer[], text: string | null | undefined) =>
  (text?.match(/(p_)?\d+/g) ?? []).flatMap((name, index): ChosenOffer | ChosenOffer[] =>
    name.startsWith('p_')
      ? partsOf(tables.bundles.get(name.slice(2)), offers, String(index))
      : (offers.find(({ level, service }) => level.id === name || service.id === name) ?? []),
  );

const namesOf = (chosen: readonly OnlineOffer[]) => chosen.map(({ name }) => name).join(' + ');

/** What a link's offer takes off a service. It is shown beside each price. */
function offerOn({ request, business, answers }: Choice, levelId: string) {
  const offer = offerWith(request.tables, business.id, answers.offer);
  const isIncluded = offer && (offer.pricingLevelIds?.includes(levelId) ?? true);
  return isIncluded && `${describeOffer(offer, business.currencyCode)} with your offer`;
}

interface Choice {
  request: RestRequest;
  business: Business;
  answers: Answers;
  /** The client has pressed "Book". */
  isSent: boolean;
  /** The same page with other answers. */
  go: (changes: Answers) => string;
}

function choosePlace({ business, go }: Choice, places: readonly Location[]) {
  const items = places.map(
    ({ id, name, address, city }) =>
      `<div>${line(name)}${line(address, city)}</div>${button(go({ location: id }), 'Choose', `Choose ${name}`)}`,
  );
  return sitePage(business.name, heading('Where would you like to go?') + rows(items));
}

function chooseService(choice: Choice, location: Location, offers: readonly OnlineOffer[]) {
  const { request, business, go } = choice;
  const { tables } = request;
  const settings = onlineBookingOf(tables, business.id);
  const images = settings.displayTaggedPortfolioImagesOnServices ? imagesAt(tables, location.id) : [];
  const draw = (offer: OnlineOffer) => {
    const image = images.find(({ serviceId }) => serviceId === offer.service.id);
    const words =
      line(offer.name) +
      line(
        describeLength(offer.durationInSeconds),
        describePrice(offer, business),
        offerOn(choice, offer.level.id),
      ) +
      line(offer.service.description);
    return `<div>${words}</div>${image ? picture(croppedAddress(request, image), `Example of ${offer.name}`, 'small') : ''}${button(go({ services: offer.level.id }), 'Choose', `Choose ${offer.name}`)}`;
  };
  // What clients book most comes first.
  const counts = new Map<string, number>();
  const isShort = settings.showFeaturedInBookingFlowDirectlink;
  for (const { pricingLevelId } of isShort ? tables.bookings.all() : [])
    counts.set(pricingLevelId, (counts.get(pricingLevelId) ?? 0) + 1);
  const featured = offers
    .filter(({ level }) => counts.has(level.id))
    .toSorted((a, b) => counts.get(b.level.id)! - counts.get(a.level.id)!)
    .slice(0, 3);
  return sitePage(
    business.name,
    heading('What would you like?') +
      section('Featured', rows(featured.map(draw))) +
      section(
        'All services',
        rows(offers.map(draw)) || '<p>Online booking isn’t available here at the moment.</p>',
      ),
  );
}

function choosePerson({ request, business, go }: Choice, location: Location, offers: readonly OnlineOffer[]) {
  const { world, tables } = request;
  const { first, last } = bookingWindow(world, business.id);
  const isThere = ({ id: employeeId }: Employee) =>
    hasShiftsWithin(tables, { employeeId, locationId: location.id, from: first.slice(0, 10), until: last });
  const { showStaffRatings, displayRecommendedTeamMembers } = onlineBookingOf(tables, business.id);
  const team = shownTeamAt(tables, location)
    .filter(({ id }) => offers.every(({ providers }) => providers.some((one) => one.id === id)))
    .filter(isThere)
    .map((member) => ({ ...member, rating: ratingOf(tables, member) }));
  const best = displayRecommendedTeamMembers
    ? team.toSorted((a, b) => (b.rating ?? 0) - (a.rating ?? 0)).find(({ rating }) => rating)
    : undefined;
  const ordered = best ? [best, ...team.filter((member) => member !== best)] : team;
  const items = ordered.map((member) => {
    const rating = showStaffRatings && member.rating !== null && `★ ${member.rating.toFixed(1)}`;
    const words = line(member.firstName) + line(member === best && 'Recommended', member.title, rating);
    return `<div>${words}</div>${button(go({ staff: member.id }), 'Choose', `Choose ${member.firstName}`)}`;
  });
  const anybody = `<div>${line('Anyone')}${line('More times to choose from')}</div>${button(go({ staff: ANYBODY }), 'Choose', 'Choose anyone')}`;
  return sitePage(business.name, heading('Who would you like to see?') + rows([anybody, ...items]));
}

/** What else the business would like to sell. */
function suggestions(choice: Choice, { location, employeeId }: Wanted, chosen: readonly ChosenOffer[]) {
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

function chooseTime(choice: Choice, wanted: Wanted, chosen: readonly ChosenOffer[]) {
  const { request, business, answers, go } = choice;
  const { world, tables } = request;
  const { first, last } = bookingWindow(world, business.id);
  const today = first.slice(0, 10);
  const from = answers.from && answers.from > today ? answers.from : today;
  const dates = Array.from({ length: DAYS_A_PAGE }, (_, index) => nextDay(from, index)).filter(
    (date) => date <= last,
  );
  const days = dates.map((date) => {
    const times = freeDay(world, wanted, date)
      .starts()
      .map((start) => {
        const time = toTimeText(start).slice(0, 5);
        return button(go({ date, time }), time, `${sayDay(date)}, ${time}`);
      });
    return section(
      sayDay(date),
      times.length ? `<div class="times">${times.join('')}</div>` : line('No times available'),
    );
  });
  const next = nextDay(from, DAYS_A_PAGE);
  const hasGroups = onlineBookingOf(tables, business.id).groupAppointmentsEnabledOnline;
  const people = Array.from({ length: hasGroups ? MOST_PEOPLE : 0 }, (_, index) => String(index + 1));
  const count = people.map((number) =>
    Number(number) === wanted.people
      ? `<strong aria-current="true">${number}</strong>`
      : button(go({ people: number }), number, number === '1' ? '1 person' : `${number} people`),
  );
  return sitePage(
    business.name,
    [
      heading('When would you like to come?'),
      line(namesOf(chosen), wanted.location.name),
      suggestions(choice, wanted, chosen),
      count.length
        ? section('How many people are coming?', `<div class="times">${count.join('')}</div>`)
        : '',
      ...days,
      next <= last ? `<p>${button(go({ from: next }), 'Show later dates')}</p>` : '',
      tables.waitlistSettingsOf(business.id).marketplaceEnabled
        ? section('No time that suits you?', `<p>${button(go({ wait: 'yes' }), 'Join the waitlist')}</p>`)
        : '',
    ].join('\n'),
  );
}

const describeDeal = ({ name, oncePerClient }: Pick<Deal, 'name' | 'oncePerClient'>) =>
  `Discount: “${name}”${oncePerClient ? ' (once per client)' : ''}`;

function askWho(
  { business, request, answers, go }: Choice,
  wanted: Wanted,
  chosen: readonly OnlineOffer[],
  problem = '',
  price: Omit<Quote, 'found'> | undefined = quoteFor(request, wanted, answers.date!, startIn(answers)),
) {
  const { marketplaceInfo } = onlineBookingOf(request.tables, business.id);
  const sent = Object(request.body) as Sent;
  const key = typeof sent.key === 'string' ? sent.key : randomUUID();
  const isLeast = chosen.some(({ priceType }) => priceType === 'STARTS_AT');
  return sitePage(
    business.name,
    [
      heading('Your details'),
      line(namesOf(chosen), wanted.location.name),
      line(sayDay(answers.date!), answers.time),
      `<p>${button(go({ date: null, time: null }), 'Choose another time')}</p>`,
      line(price && `Total: ${isLeast ? 'from ' : ''}${describeMoney(price.total, business.currencyCode)}`),
      line(...(price?.deals ?? []).map(describeDeal)),
      line(...(price?.together ?? [])),
      line(price?.offer && describeDeal({ ...price.offer, oncePerClient: true })),
      line(
        price &&
          answers.offer &&
          !price.offer &&
          !price.isOfferUsed &&
          'Your offer doesn’t apply to this visit.',
      ),
      line(
        price &&
          answers.code &&
          !price.deals.some(({ dealType }) => dealType === DEAL_TYPE.MANUAL) &&
          `The code ${answers.code} can’t be used for this visit.`,
      ),
      marketplaceInfo ? section('Important info', `<div class="note">${line(marketplaceInfo)}</div>`) : '',
      section('Payment policy', (price?.policy ?? []).map((text) => line(text)).join('')),
      problem && `<p role="alert">${escapeHtml(problem)}</p>`,
      `<form method="post"><input type="hidden" name="key" value="${escapeHtml(key)}"><input type="hidden" name="price" value="${escapeHtml(price?.total ?? '')}">${guestFields(sent)}<button class="main">Book</button></form>`,
    ].join('\n'),
  );
}

/** The next question that is open; with all of them answered, the booking itself. */
export function bookingPage(request: RestRequest, business: Business, isSent: boolean) {
  const { tables } = request;
  const answers = readAnswers(request);
  const choice: Choice = {
    request,
    business,
    answers,
    isSent,
    go: (changes) => bookingPath(business, { ...answers, ...changes }),
  };
  const places = publishedLocations(tables, business.id);
  if (!places.length) return notHere(`${business.name} isn’t taking online bookings at the moment.`);
  const location =
    places.find(({ id }) => id === answers.location) ?? (places.length === 1 ? places[0] : undefined);

  // A link may name the person before the place.
  const asked = answers.staff && answers.staff !== ANYBODY ? answers.staff : null;
  if (!location) {
    const theirs = places.filter(
      (place) => !asked || shownTeamAt(tables, place).some(({ id }) => id === asked),
    );
    if (theirs.length !== 1) return choosePlace(choice, theirs.length ? theirs : places);
    return bookingPageAt(choice, theirs[0]!, asked);
  }
  return bookingPageAt(choice, location, asked);
}

function bookingPageAt(choice: Choice, location: Location, employeeId: string | null) {
  const { request, business, answers, go } = choice;
  const { tables, body } = request;
  // An old link may name somebody whom clients can't book any more.
  const asked = shownTeamAt(tables, location).find(({ id }) => id === employeeId)?.id ?? null;
  const offers = offersAt(tables, location, asked);
  const inOrder = chosenIn(tables, offers, answers.services);
  const { serviceUpsellingEnabled } = upsellingOf(tables, business.id);
  const priced = serviceUpsellingEnabled ? atSuggestedPrice(inOrder) : inOrder;
  const chosen = withAddOns(tables, inBookingSequence(priced), answers.addOns);
  const at: Choice = { ...choice, go: (changes) => go({ location: location.id, ...changes }) };
  if (!chosen.length) return chooseService(at, location, offers);
  const open = chosen.find(({ addOns }) => !addOns);
  const sent = Object(body) as Sent;
  if (open && sent.addTo === open.level.id) {
    const Location = at.go({ addOns: addAnswer(answers.addOns, open, sent) });
    return { status: 303, headers: { Location } };
  }
  if (open) return chooseAddOns(tables, business, open, hasAnswered(answers.addOns, open));
  const { widgetAllowsEmployeeSelection } = onlineBookingOf(tables, business.id);
  const needsPerson = chosen.some(({ service }) => service.employeeRequired);
  if (needsPerson && !asked && answers.staff !== ANYBODY && widgetAllowsEmployeeSelection)
    return choosePerson(at, location, chosen);

  const hasGroups = onlineBookingOf(tables, business.id).groupAppointmentsEnabledOnline;
  const people = hasGroups ? Math.min(Math.max(Math.trunc(Number(answers.people)) || 1, 1), MOST_PEOPLE) : 1;
  const wanted: Wanted = {
    location,
    employeeId: asked,
    people,
    levels: chosen.map(({ level }) => level),
    bundles: chosen.map(({ bundle }) => bundle),
    addOns: chosen.map(({ addOns }) => addOns),
    percentsOff: chosen.map(({ percentOff }) => percentOff),
    code: answers.code,
    offer: answers.offer,
  };
  if (answers.wait && tables.waitlistSettingsOf(business.id).marketplaceEnabled) {
    const today = bookingWindow(request.world, business.id).first.slice(0, 10);
    return waitPage(request, {
      business,
      wanted,
      services: namesOf(chosen),
      from: answers.from && answers.from > today ? answers.from : today,
      friend: answers.friend,
      sent: choice.isSent ? sent : undefined,
      sayDay,
      backTo: at.go({ wait: null }),
    });
  }
  const isTime = /^\d{4}-\d\d-\d\d$/.test(answers.date ?? '') && /^\d\d:\d\d$/.test(answers.time ?? '');
  if (!isTime) return chooseTime(at, wanted, chosen);
  if (!choice.isSent) return askWho(at, wanted, chosen);

  const guest = readGuest(sent, business);
  if (!guest) return askWho(at, wanted, chosen, WRONG_GUEST);
  const outcome = bookOnline(request, {
    ...wanted,
    date: answers.date!,
    start: startIn(answers),
    channel: answers.channel === 'marketplace' ? 'quorvel_marketplace' : 'book_now_link',
    guest,
    friend: answers.friend,
    note: readNote(sent),
    agreedPrice: String(sent.price ?? ''),
    key: String(sent.key || randomUUID()),
  });
  if ('problem' in outcome) return askWho(at, wanted, chosen, outcome.problem, outcome.quote);
  return {
    status: 303,
    headers: { Location: `/booked/${encodeURIComponent(outcome.appointment.saveKey!)}` },
  };
}
