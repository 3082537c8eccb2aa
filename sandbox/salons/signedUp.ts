import type { Business } from '#sandbox/model/business.ts';
import type { Account } from '#sandbox/model/people.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { addBlockedTimeTypes } from './blocks.ts';
import { SIGNED_UP } from './Filling.ts';
import { furnish } from './furnish.ts';
import { hire } from './people.ts';
import { addStatusLabels } from './places.ts';
import { namelessSlug } from '#sandbox/engines/locations/publicAddresses.ts';
import { addRoles } from './roles.ts';
import { openSite } from './Site.ts';

/** The demo salons have lower ids. */
const FIRST_ID = 1001;

declare global {
  // TypeScript doesn't know these yet.
  namespace Intl {
    interface Locale {
      getHourCycles(): string[];
      getWeekInfo(): { firstDay: number };
    }
  }
}

/** How people there read a clock, and with which day their week begins. */
function calendarOf(countryCode: string): Pick<Business, 'timeFormat' | 'weekStart'> {
  const country = new Intl.Locale(`und-${countryCode}`);
  const [hours = 'h23'] = country.getHourCycles();
  return {
    timeFormat: hours === 'h12' || hours === 'h11' ? '12h' : '24h',
    weekStart: country.getWeekInfo().firstDay % 7,
  };
}

/** What people speak there besides the language that most of them do. */
const OTHER_LANGUAGES: Partial<Record<string, string[]>> = {
  BE: ['fr', 'de'],
  CA: ['fr'],
  CH: ['fr', 'it'],
  FI: ['sv'],
  LU: ['de'],
};

/** In Geneva, a salon writes French, because its owner does. */
function languagesOf({ countryCode = '', localeCode }: Account) {
  const { language } = new Intl.Locale(localeCode);
  return OTHER_LANGUAGES[countryCode]?.includes(language)
    ? { clientLanguage: language, teamLanguage: language }
    : {};
}

/** The business of somebody who has just signed up: the person as its owner, and everything still to answer. */
export function openOwnBusiness({ tables, clock }: World, owner: Account) {
  const { firstName, lastName, email, mobileNumber } = owner;
  const { countryCode = 'GB', currencyCode = 'GBP', timeZone = 'Europe/London' } = owner;
  const id = String(Math.max(FIRST_ID, ...tables.businesses.all().map((row) => Number(row.id) + 1)));
  const name = fullNameOf({ firstName, lastName });
  const ground = { salon: SIGNED_UP, tables, clock, counts: {}, cases: {} };
  const site = openSite(ground, {
    id,
    name,
    slug: namelessSlug(id),
    countryCode,
    currencyCode,
    timeZone,
    ...calendarOf(countryCode),
    ...languagesOf(owner),
    primaryBusinessTypeId: owner.primaryBusinessTypeId,
    quorvelPayStatus: 'not_set',
    signedUpOn: todayIn({ clock }, timeZone).toString(),
  });
  addStatusLabels(site);
  const { stylist } = addRoles(site, owner.localeCode);
  // Nobody sits at a front desk yet, so whoever serves a client also takes the money.
  const { permissions } = tables.roles.need(stylist);
  tables.roles.change(stylist, {
    permissions: [...permissions, 'CAN_ADD_TIPS_AT_CHECKOUT', 'CAN_COLLECT_CASH'],
  });
  addBlockedTimeTypes(site, owner.localeCode);
  const employee = hire(site, {
    firstName,
    lastName,
    email,
    mobileNumber,
    // Both are hers to say.
    title: '',
    employmentStartDate: null,
    calendarTipsReadAt: null,
    updatedAt: clock.now().toString(),
    accountId: owner.id,
    roleId: 'owner',
  });
  furnish(ground, id);
  const types = owner.primaryBusinessTypeId ? [owner.primaryBusinessTypeId] : [];
  tables.onboardingFlows.add({ id, done: [], answers: { partnerServiceTypes: types } });
  return employee;
}
