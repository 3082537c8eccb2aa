// Clients who find no time that suits them join the waitlist, if the salon allows it.
import { randomUUID } from 'node:crypto';
import { clientsReachedBy } from '#sandbox/engines/clients/duplicates.ts';
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { isWaitingFor, joinWaitlist } from '#sandbox/engines/waitlist/joinWaitlist.ts';
import { daysToBook } from '#sandbox/engines/calendar/clientsTimes.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { WaitlistEntry, WantedItem } from '#sandbox/model/waitlist.ts';
import { clientFor, newAddressOf, notOnline } from './bookOnline.ts';
import { sayPeople } from './bookingChoice.ts';
import type { Wanted } from './freeDay.ts';
import { type Guest, guestFields, readGuest, readNote, type Sent, sayWrongGuest } from './guestForm.ts';
import { button, heading, line, sitePage } from './sitePage.ts';

/**
 * Passed to daysToBook with the first day on offer. The form and the reading of its answer share
 * the resulting list.
 */
const DAYS = 14;

/**
 * The keys are what the form posts as `hours`, so they stay the same in each language while the
 * names change. A null bound leaves that side open. The times in the names repeat the bounds, so
 * change both together.
 */
const hoursIn = ({
  say,
}: PageWords): Record<string, { name: string; fromTime: string | null; toTime: string | null }> => ({
  any: { name: say('Any time'), fromTime: null, toTime: null },
  morning: { name: say('Before $1', '12:00'), fromTime: null, toTime: '12:00:00' },
  afternoon: { name: say('$1 to $2', '12:00', '17:00'), fromTime: '12:00:00', toTime: '17:00:00' },
  evening: { name: say('After $1', '17:00'), fromTime: '17:00:00', toTime: null },
});

/** A bundle is waited for as a whole. */
function itemsOf({ levels, bundles, addOns, employeeId }: Wanted): WantedItem[] {
  // `levels`, `bundles` and `addOns` run in parallel. The index is kept because grouping loses the
  // position, and the add-ons are looked up by it.
  const places = levels.map((level, index) => ({ level, index, part: bundles?.[index] }));
  // Services with the same bundle key become one item. One without a bundle gets a key from its
  // own index, so it stays alone: parts k, none, k give two items, the first with services 0 and
  // 2, the second with service 1.
  const items = Map.groupBy(places, ({ index, part }) => part?.key ?? `alone ${index}`);
  return [...items.values()].map((all) => ({
    bundleId: all[0]!.part?.bundleId ?? null,
    services: all.map(({ level, index }) => ({
      pricingLevelId: level.id,
      employeeId,
      addOns: (addOns?.[index] ?? []).map(({ id, quantity }) => ({ id, quantity })),
    })),
  }));
}

interface Wish {
  guest: Guest;
  friend?: string | null;
  preferredTimes: WaitlistEntry['preferredTimes'];
  note: string;
  /** Sent twice, it joins once. */
  saveKey: string;
}

/**
 * Each wish brings a message, and anybody can type a stranger’s address. Those that came with others don’t count against
 * whoever types the client’s own.
 */
const MOST_A_DAY = 5;
const DAY = 86_400_000;

/**
 * Finds the wishes that count towards the daily limit, either through a client the guest’s details
 * reach or through the address typed back then.
 */
function wishesOfToday({ world, tables }: Visit, businessId: string, guest: Guest) {
  const reached = clientsReachedBy(tables, { businessId, ...guest });
  const isOwn = reached.some(({ email }) => isSameAddress(email ?? '', guest.email));
  // If client C has address A and a wish for C came with address B, it doesn’t count for a guest
  // who types A. It still counts for one who types B.
  const isAlike = ({ clientId, typedEmail }: WaitlistEntry) =>
    reached.some(({ id }) => id === clientId) && !(isOwn && typedEmail);
  // A sliding window, not a calendar day: a wish made 23 hours ago counts, one made exactly 24
  // hours ago no longer does.
  return tables.waitlistEntries.where(
    (entry) =>
      world.clock.milliseconds - Date.parse(entry.createdAt) < DAY &&
      (isAlike(entry) || isSameAddress(entry.typedEmail ?? '', guest.email)),
  );
}

/** Nothing for somebody who can't book online either. */
function join(visit: Visit, wanted: Wanted, { guest, friend, ...typed }: Wish): WaitlistEntry | undefined {
  const { id: locationId, businessId } = wanted.location;
  const wish = { ...typed, locationId, items: itemsOf(wanted) };
  const today = wishesOfToday(visit, businessId, guest);
  // With four wishes in the window a fifth goes through; with five, nothing new is saved.
  // Repeating one of those five still returns its entry, so a form sent twice ends on the
  // confirmation and not on a refusal.
  if (today.length >= MOST_A_DAY)
    return today.find((entry) => entry.saveKey === wish.saveKey && isWaitingFor(entry, wish));
  const client = clientFor(visit, businessId, guest, friend);
  if (!client) return undefined;
  return joinWaitlist(visit.world, {
    ...wish,
    businessId,
    clientId: client.id,
    typedEmail: newAddressOf(client, guest),
    typedName: guest.firstName,
  });
}

interface Asked {
  business: Business;
  wanted: Wanted;
  services: string;
  /** The first day that is offered. */
  from: string;
  friend?: string | null;
  /** What was typed, once it was sent. */
  sent?: Sent;
  words: PageWords;
  backTo: string;
}

/**
 * Without `sent` it shows the empty form. Otherwise it checks the days, then the guest, and only
 * then saves through `join`. Each failure goes back through `ask`, which fills in again what was
 * typed.
 */
export function waitPage(
  visit: Visit,
  { business, wanted, services, from, friend, sent, words, backTo }: Asked,
) {
  const days = daysToBook(visit.world, wanted.location.id, DAYS, from);
  // Goes through the offered days and not the posted fields, so a posted date that isn’t on offer
  // is ignored.
  const chosen = days.filter((date) => sent?.[`day-${date}`]);
  const { say, shortDay } = words;
  const allHours = hoursIn(words);
  // On the first view nothing was sent, no key matches, and “any” is preselected.
  const hours = allHours[String(sent?.hours)] ?? allHours.any!;
  // An entry is for one person's services, so the team reads in its note how many want to come together.
  const together = (by: Pick<PageWords, 'say'>) => (wanted.people > 1 ? sayPeople(wanted.people, by) : '');
  const what = line(services, wanted.location.name, together(words));

  function ask(problem = '') {
    const boxes = days.map(
      (date) =>
        `<label class="choice"><span>${shortDay(date)}</span><input type="checkbox" name="day-${date}" value="1"${chosen.includes(date) ? ' checked' : ''}></label>`,
    );
    // Compares the objects themselves, which works because `hours` is taken from `allHours`.
    const options = Object.entries(allHours).map(
      ([key, { name }]) =>
        `<option value="${key}"${allHours[key] === hours ? ' selected' : ''}>${name}</option>`,
    );
    // The key survives a rejected attempt, so the corrected form still counts as the same wish.
    const key = typeof sent?.key === 'string' ? sent.key : randomUUID();
    return sitePage(
      words,
      business.name,
      heading(say('Join the waitlist')) +
        what +
        line(say('Choose the days that suit you. You’ll hear from the salon if a time opens up.')) +
        `<p>${button(backTo, say('Back to the free times'))}</p>` +
        (problem && `<p role="alert">${escapeHtml(problem)}</p>`) +
        `<form method="post"><input type="hidden" name="key" value="${escapeHtml(key)}"><fieldset><legend>${say('Days')}</legend>${boxes.join('')}</fieldset><label>${say('Time')}<select name="hours">${options.join('')}</select></label>${guestFields(sent ?? {}, words)}<button class="main">${say('Join the waitlist')}</button></form>`,
    );
  }

  if (!sent) return ask();
  const guest = readGuest(sent, business);
  // One problem is shown at a time; a missing day comes before wrong details.
  if (!chosen.length) return ask(say('Please choose at least one day.'));
  if (!guest) return ask(sayWrongGuest(words));
  const { fromTime, toTime } = hours;
  // Each chosen day gets its own entry with the same hours: two days with “morning” give two, both
  // from null to 12:00:00. The note uses the words from clientWords, not the page’s, and empty
  // parts are dropped so that no blank line remains.
  const entry = join(visit, wanted, {
    guest,
    friend,
    preferredTimes: chosen.map((date) => ({ date, fromTime, toTime })),
    note: [together(clientWords(visit.tables, business.id)), readNote(sent)].filter(Boolean).join('\n'),
    saveKey: String(sent.key || randomUUID()),
  });
  // Reached both at the daily limit and when clientFor finds nobody; the visitor reads the same
  // message for either.
  if (!entry) return ask(notOnline(visit.tables, wanted.location, words));
  return sitePage(
    words,
    business.name,
    heading(say('You’re on the waitlist')) +
      what +
      chosen.map((date) => line(shortDay(date), hours.name)).join(''),
  );
}
