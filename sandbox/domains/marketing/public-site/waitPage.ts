// Clients who find no time that suits them join the waitlist, if the salon allows it.
import { randomUUID } from 'node:crypto';
import { noteSlots } from '#sandbox/engines/waitlist/offerFreedSlots.ts';
import { openWaitlist } from '#sandbox/engines/waitlist/openWaitlist.ts';
import { tellOfJoining } from '#sandbox/engines/waitlist/tellOfJoining.ts';
import { daysToBook } from '#sandbox/engines/visits/clientsTimes.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { WaitlistEntry, WantedItem } from '#sandbox/model/waitlist.ts';
import { clientFor, newAddressOf, notOnline } from './bookOnline.ts';
import type { Wanted } from './freeDay.ts';
import { type Guest, guestFields, readGuest, readNote, type Sent, WRONG_GUEST } from './guestForm.ts';
import { button, heading, line, sitePage } from './sitePage.ts';

const DAYS = 14;

const HOURS: Record<string, { name: string; fromTime: string | null; toTime: string | null }> = {
  any: { name: 'Any time', fromTime: null, toTime: null },
  morning: { name: 'Before 12:00', fromTime: null, toTime: '12:00:00' },
  afternoon: { name: '12:00 to 17:00', fromTime: '12:00:00', toTime: '17:00:00' },
  evening: { name: 'After 17:00', fromTime: '17:00:00', toTime: null },
};

/** A bundle is waited for as a whole. */
function itemsOf({ levels, bundles, addOns, employeeId }: Wanted): WantedItem[] {
  const places = levels.map((level, index) => ({ level, index, part: bundles?.[index] }));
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

/** Nothing for somebody who can't book online either. */
function join(visit: Visit, wanted: Wanted, { guest, friend, ...wish }: Wish): WaitlistEntry | undefined {
  const { world, tables } = visit;
  const { id: locationId, businessId } = wanted.location;
  const isIt = (one: WaitlistEntry) => one.saveKey === wish.saveKey && one.businessId === businessId;
  const done = tables.waitlistEntries.find(isIt);
  if (done) return done;
  const client = clientFor(visit, businessId, guest, friend);
  if (!client) return undefined;
  const entry = tables.waitlistEntries.add({
    ...wish,
    id: tables.waitlistEntries.newId(businessId),
    businessId,
    locationId,
    clientId: client.id,
    typedEmail: newAddressOf(client, guest),
    items: itemsOf(wanted),
    createdAt: world.clock.now().toString(),
  });
  noteSlots(world, openWaitlist(world, locationId), entry);
  tellOfJoining(world, entry);
  world.publish({ table: 'waitlistEntries', businessId, ids: [entry.id] });
  return entry;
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
  sayDay: (date: string) => string;
  backTo: string;
}

export function waitPage(
  visit: Visit,
  { business, wanted, services, from, friend, sent, sayDay, backTo }: Asked,
) {
  const days = daysToBook(visit.world, wanted.location.id, DAYS, from);
  const chosen = days.filter((date) => sent?.[`day-${date}`]);
  const hours = HOURS[String(sent?.hours)] ?? HOURS.any!;
  // An entry is for one person's services, so the team reads in its note how many want to come together.
  const together = wanted.people > 1 ? `${wanted.people} people` : '';
  const what = line(services, wanted.location.name, together);

  function ask(problem = '') {
    const boxes = days.map(
      (date) =>
        `<label class="choice"><span>${sayDay(date)}</span><input type="checkbox" name="day-${date}" value="1"${chosen.includes(date) ? ' checked' : ''}></label>`,
    );
    const options = Object.entries(HOURS).map(
      ([key, { name }]) =>
        `<option value="${key}"${HOURS[key] === hours ? ' selected' : ''}>${name}</option>`,
    );
    const key = typeof sent?.key === 'string' ? sent.key : randomUUID();
    return sitePage(
      business.name,
      heading('Join the waitlist') +
        what +
        line('Choose the days that suit you. You’ll hear from the salon if a time opens up.') +
        `<p>${button(backTo, 'Back to the free times')}</p>` +
        (problem && `<p role="alert">${escapeHtml(problem)}</p>`) +
        `<form method="post"><input type="hidden" name="key" value="${escapeHtml(key)}"><fieldset><legend>Days</legend>${boxes.join('')}</fieldset><label>Time<select name="hours">${options.join('')}</select></label>${guestFields(sent ?? {})}<button class="main">Join the waitlist</button></form>`,
    );
  }

  if (!sent) return ask();
  const guest = readGuest(sent, business);
  if (!chosen.length) return ask('Please choose at least one day.');
  if (!guest) return ask(WRONG_GUEST);
  const { fromTime, toTime } = hours;
  const entry = join(visit, wanted, {
    guest,
    friend,
    preferredTimes: chosen.map((date) => ({ date, fromTime, toTime })),
    note: [together, readNote(sent)].filter(Boolean).join('\n'),
    saveKey: String(sent.key || randomUUID()),
  });
  if (!entry) return ask(notOnline(visit.tables, wanted.location));
  return sitePage(
    business.name,
    heading('You’re on the waitlist') + what + chosen.map((date) => line(sayDay(date), hours.name)).join(''),
  );
}
