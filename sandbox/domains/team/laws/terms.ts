// What somebody gets for an hour and for a sale, and by which rules.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { CommissionRule, CommissionTerms } from '#src/team/wire.ts';
import type { Crew } from './crew.ts';
import { drawWages, wageFrom } from './staff.ts';

/**
 * The base of all terms drawn below. Spreading it first means that parts which don't apply are
 * sent as null instead of being left out.
 */
const PLAIN: CommissionTerms = {
  commissionType: 'FIXED',
  fixedCommission: null,
  tieredCommission: null,
  salesPeriod: null,
  restartsOn: null,
  items: [],
};
const RULES: CommissionRule[] = [
  'deductDiscounts',
  'deductProductCost',
  'deductServiceCost',
  'deductTaxes',
  'onlyOnFullyPaidInvoices',
  'allowFlatCommissionExceedsBase',
];
const RHYTHMS = ['WEEKLY', 'WEEKLY', 'EVERY_TWO_WEEKS', 'TWICE_A_MONTH', 'MONTHLY'];

/**
 * Most of these actions tell the salon first and then note the same in the colleague's own record
 * of wages or commissions. The order matters: a request that throws must not leave behind terms
 * that were never agreed with the salon. Rules, fees and pay rhythm concern the whole salon and
 * are not noted there.
 */
export function agreeing({ salon, random, colleague, team, edit }: Crew): Record<string, Action> {
  const { tables, known, today, mutate, graphql } = salon;
  const { below, pick, chance } = random;
  /** A raise holds from this morning, but not for hours that have been paid since. */
  const wasPaidToday = ({ id }: Employee) =>
    tables.timesheetsOf(id).some(({ date, isPaid }) => isPaid && date === today());

  // Draws both a fixed and a tiered commission and picks one at the end, so the random numbers for
  // both are used up on each call.
  function drawCommission({ serviceIds }: Employee): CommissionTerms {
    // Between 5.00 and 22.50, as 500 + 7 * 250 = 2250. That keeps the middle tier from falling
    // below the 5.00 before it or rising above the 30.00 after it.
    const value = pounds(500 + below(8) * 250);
    const fixed: CommissionTerms = {
      ...PLAIN,
      fixedCommission: chance(0.7) ? { rateType: 'percentage', value } : { rateType: 'fixed', value: '4.00' },
    };
    const tiered: CommissionTerms = {
      ...PLAIN,
      commissionType: 'TIERED',
      salesPeriod: pick(['DAILY', 'WEEKLY', 'MONTHLY']),
      tieredCommission: {
        tierType: pick(['PROGRESSIVE', 'RETROACTIVE']),
        rateType: 'percentage',
        tieredCommissionRates: [
          { salesFrom: '0', value: '5.00' },
          { salesFrom: '200', value },
          { salesFrom: '600', value: '30.00' },
        ],
      },
    };
    // Three times in ten, up to four pricing levels of the person's own services get terms of
    // their own: the first and third 40 per cent, the second and fourth null.
    const items = tables.pricingLevels
      .all()
      .filter(({ serviceId }) => serviceIds.includes(serviceId))
      .slice(0, chance(0.3) ? 4 : 0)
      .map((level, at) => ({
        group: 'SERVICES' as const,
        itemId: level.id,
        fixedCommission: at % 2 ? null : { rateType: 'percentage' as const, value: '40.00' },
      }));
    return { ...pick([fixed, tiered]), items };
  }

  return {
    async raise() {
      const one = pick(team());
      const { wages, hasGap, firstWageOn } = colleague(one);
      // Somebody who never had a rate is left to 'first wage'. One earlier rate above zero is
      // enough to pass, so a person whose hourly wage was ended can get one again here.
      if (hasGap || wages.every(({ rate }) => !rate) || wasPaidToday(one)) return;
      // Only the wages are new. The timesheet settings stay the person's own, as the defaults from
      // drawWages would overwrite them.
      const wagesAndTimesheets = { ...drawWages(random), timesheets: one.wagesAndTimesheets!.timesheets };
      await edit(one.id, { wagesAndTimesheets });
      // On the day of the first wage a new rate replaces it instead of following it. The empty
      // start sorts before every date, so it also holds for earlier hours, and pay of any day may
      // change for this person.
      if (firstWageOn === today()) {
        colleague(one).wages = [wageFrom('', wagesAndTimesheets.wages)];
        return { did: 'first wage corrected', mayChangePay: (id) => id === one.id };
      }
      wages.push(wageFrom(today(), wagesAndTimesheets.wages));
      return { did: 'raise' };
    },
    async 'no hourly wage any more'() {
      const one = pick(
        team().filter((person) => {
          const { wages, hasGap, firstWageOn } = colleague(person);
          // The last wage decides who still has one to lose. Those whose first wage is from today
          // are left out, because a change on that day would count as a correction of earlier
          // hours too.
          return wages.at(-1)!.rate && !hasGap && firstWageOn !== today();
        }),
      );
      if (!one || chance(0.8) || wasPaidToday(one)) return;
      const { wagesAndTimesheets: pay } = one;
      await edit(one.id, {
        wagesAndTimesheets: { ...pay, wages: { ...pay!.wages, calculationType: 'NONE' } },
      });
      // A rate of 0 from today, just as wageFrom reads any calculation type other than HOURLY.
      // Earlier wages stay in the list for the days before.
      colleague(one).wages.push({ from: today(), rate: 0 });
      return { did: 'no hourly wage any more' };
    },
    async 'first wage'() {
      const one = pick(team().filter((person) => colleague(person).wages.every(({ rate }) => !rate)));
      if (!one || chance(0.7)) return;
      const wagesAndTimesheets = drawWages(random);
      await edit(one.id, { wagesAndTimesheets });
      // The start before all dates lets the wage cover earlier hours, and firstWageOn is what lets
      // raise correct it until the day is over.
      Object.assign(colleague(one), {
        wages: [wageFrom('', wagesAndTimesheets.wages)],
        firstWageOn: today(),
      });
      return { did: 'first wage', mayChangePay: (id) => id === one.id };
    },
    async 'commission changed'() {
      const one = pick(team());
      const terms = drawCommission(one);
      // Half of them start today, the rest tomorrow or in five days. Those later ones are what
      // 'planned commission given up' can find.
      const from = addDays(today(), pick([0, 0, 1, 5]));
      await mutate('saveCommissionCampaign', { employeeIds: [one.id], validFrom: from, ...terms });
      colleague(one).commissions.push({ from, terms });
      return { did: 'commission changed' };
    },
    async 'present commission edited'() {
      const one = pick(team());
      const query =
        'query ($id: ID!) { all: employeeCommissionCampaigns(employeeId: $id) { id validFrom validTo chosenEnd weekdayFilter } }';
      interface Campaign {
        id: string;
        validFrom: string;
        validTo: string | null;
        chosenEnd: string | null;
        weekdayFilter: string[];
      }
      // Began before today, hasn't ended and isn't limited to weekdays. The last day still counts:
      // on 20 March, a campaign valid to 20 March is present.
      const present = ((await graphql(query, { id: one.id })).all as Campaign[]).find(
        ({ validFrom, validTo, weekdayFilter }) =>
          validFrom < today() && (!validTo || validTo >= today()) && !weekdayFilter.length,
      );
      if (!present) return;
      const terms: CommissionTerms = {
        ...PLAIN,
        fixedCommission: { rateType: 'percentage', value: pounds(500 + below(8) * 250) },
      };
      // The form fills in the end that it was told.
      await mutate('saveCommissionCampaign', {
        employeeIds: [one.id],
        campaignId: present.id,
        validFrom: today(),
        validTo: present.chosenEnd,
        ...terms,
      });
      // Noted as new terms from today, not as a change of the old entry, since earlier days keep
      // what was agreed then.
      colleague(one).commissions.push({ from: today(), terms });
      return { did: 'present commission edited' };
    },
    async 'planned commission given up'() {
      // At most one campaign for each person: the first found that starts after today. Whoever has
      // none adds nothing to the draw.
      const planned = team().flatMap((one) => {
        const next = tables
          .commissionCampaignsOfEmployee(one.id)
          .find(({ validFrom }) => validFrom > today());
        return next ? [next] : [];
      });
      const given = pick(planned);
      if (!given) return;
      const { id, employeeId, validFrom } = given;
      await graphql('mutation ($id: ID!) { deleteCommissionCampaign(id: $id) { success } }', { id });
      const agreed = known.staff.get(employeeId)!;
      // The record has no campaign ids, so the start date identifies what to forget.
      agreed.commissions = agreed.commissions.filter(({ from }) => from !== validFrom);
      return { did: 'planned commission given up' };
    },
    async 'commission copied'() {
      const [model, heir] = [pick(team()), pick(team())];
      if (model.id === heir.id || chance(0.6)) return;
      await mutate('copyCommissionCampaigns', { fromEmployeeId: model.id, employeeId: heir.id });
      // Commissions are noted in the order they were agreed, so one for next week can stand before
      // one for today. The sort is stable: of two with the same start, the one agreed later stays
      // last and is found as the present one.
      const all = colleague(model).commissions.toSorted((a, b) => a.from.localeCompare(b.from));
      // If all of them are still to come, findLastIndex gives -1 and the 0 makes sure that they
      // are all copied. On 20 March, with starts on 1, 10 and 25 March, the present one is at 1,
      // and the copies start on 20 and 25 March.
      const present = Math.max(
        0,
        all.findLastIndex(({ from, isForSomeDays }) => from <= today() && !isForSomeDays),
      );
      // A bonus for weekends applies in addition, however old it is.
      const copied = all
        .filter(({ isForSomeDays }, place) => place >= present || isForSomeDays)
        .map((agreed) => ({ ...agreed, from: agreed.from > today() ? agreed.from : today() }));
      // What the heir had from today on is replaced. Earlier entries stay, as they explain the pay
      // of past days.
      colleague(heir).commissions = [
        ...colleague(heir).commissions.filter(({ from }) => from < today()),
        ...copied,
      ];
      return { did: 'commission copied' };
    },
    async 'commission ended'() {
      const one = pick(team());
      const present = tables
        .commissionCampaignsOfEmployee(one.id)
        .find(({ validFrom, isDeleted }) => validFrom < today() && !isDeleted);
      if (!present || chance(0.7)) return;
      await graphql('mutation ($id: ID!) { deactivateCommissionCampaign(id: $id) { success } }', {
        id: present.id,
      });
      // An entry without terms marks the end: no commission from today.
      colleague(one).commissions.push({ from: today() });
      return { did: 'commission ended' };
    },
    async 'commission rule changed'() {
      if (chance(0.6)) return;
      const rule = pick(RULES);
      const isOn = tables.commissionRules.get(SALON)!.rules.includes(rule);
      await mutate('updateGlobalCommissionSettings', { [rule]: !isOn });
      return { did: `commission rule changed: ${rule}` };
    },
    async 'fees shared'() {
      if (chance(0.7)) return;
      await mutate('updatePayRunFeeSettings', {
        feeSettings: ['BOOKING_FEES', 'NEW_CLIENT_FEES', 'PAYMENT_PROCESSING_FEES'].filter(() => chance(0.4)),
      });
      return { did: 'fees shared' };
    },
    async 'another pay rhythm'() {
      if (chance(0.85)) return;
      const periodFrequency = pick(RHYTHMS);
      // Left undefined seven times in ten; otherwise the new rhythm is set for a day from tomorrow
      // on.
      const validFrom = chance(0.3) ? addDays(today(), 1 + below(9)) : undefined;
      await mutate('updatePayRunSettings', {
        periodFrequency,
        periodStartWeekDay: pick(['MON', 'SUN', 'THU']),
        periodStartMonthDay: pick([1, 15, 31]),
        validFrom,
      });
      return { did: `another pay rhythm: ${periodFrequency}` };
    },
  };
}
