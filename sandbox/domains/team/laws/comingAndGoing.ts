// Who is hired, leaves, comes back, and where they work.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Crew } from './crew.ts';
import { drawWages, wageFrom } from './staff.ts';

/**
 * A name is used once, and archived people keep theirs, so hiring stops when the list runs out.
 */
const NAMES = ['Ann', 'Ben', 'Zoe', 'Kit', 'Uma', 'Eli', 'Ida', 'Max'];

/**
 * These actions change the team through the API and then bring `known.staff` into line, since the
 * rest of the crew relies on it for who is employed and since when. Most of them end with replan,
 * because the person's hours may differ from that day on.
 */
export function comingAndGoing(crew: Crew): Record<string, Action> {
  const { salon, random, places, colleague, team, newcomers, edit, plan, replan } = crew;
  const { tables, known, today, mutate, send } = salon;
  const { below, pick, chance } = random;
  const command = (name: string, id: string) =>
    send('POST', `/api/${name}`, { employeeIds: [id], isConfirmed: true });
  // Whoever was already archived on the first day has no entry in known.staff, and colleague would
  // find nothing for them, so they are left out.
  const archived = () =>
    tables
      .employeesOf(SALON)
      .filter(({ id, deletedAt, isRemoved }) => deletedAt && !isRemoved && known.staff.has(id));
  // '9' sorts after any date of this millennium, so somebody without a last day hasn't left. The
  // last day itself still counts as employed.
  const hasLeft = (id: string) => (known.staff.get(id)!.until ?? '9') < today();

  return {
    async hired() {
      const firstName = NAMES.find(
        (name) => !tables.employeesOf(SALON).some((one) => one.firstName === name),
      );
      const place = pick(places);
      const from = addDays(today(), pick([0, 0, 1, 3, 8]));
      // The new person takes over the services of somebody at the same location who has some.
      const model = pick(team().filter((one) => one.serviceIds.length && one.locationIds.includes(place)));
      if (!firstName || !model) return;
      const wagesAndTimesheets = drawWages(random);
      const { data } = await send('POST', '/api/v2/employees', {
        firstName,
        locationIds: [place],
        serviceIds: model.serviceIds,
        employmentStartDate: from,
        wagesAndTimesheets,
      });
      // This has to come before plan, which adds to the `plans` of this entry. Having `plans` at
      // all is also what makes somebody a newcomer.
      known.staff.set(data.id, {
        from,
        wages: [wageFrom('', wagesAndTimesheets.wages)],
        commissions: [],
        plans: [],
      });
      await plan(data.id, place, from);
      replan(data.id);
      return { did: 'hired' };
    },
    async 'gave notice'() {
      const one = pick(team().filter((person) => !colleague(person).until));
      // Nobody gives notice while the team has fewer than 14 people, so it can't shrink away.
      if (!one || team().length < 14) return;
      // Takes the later of the day drawn and the first day: with the 12th drawn and a start on the
      // 15th, the last day is the 15th.
      const until = [addDays(today(), below(9)), colleague(one).from ?? ''].toSorted().at(-1)!;
      await edit(one.id, { employmentEndDate: until });
      colleague(one).until = until;
      replan(one.id);
      return { did: 'gave notice' };
    },
    async left() {
      const one = team().find(({ id }) => hasLeft(id));
      if (!one) return;
      await command('employee-archive-requests', one.id);
      replan(one.id);
      return { did: 'left' };
    },
    async 'deleted for good'() {
      const one = pick(archived());
      if (!one || chance(0.7)) return;
      await command('employee-deletion-requests', one.id);
      return { did: 'deleted for good' };
    },
    async 'came back'() {
      const one = pick(archived());
      if (!one || chance(0.5)) return;
      await command('employee-restore-requests', one.id);
      // The old last day has to go, or hasLeft would soon have the person archived again.
      Object.assign(colleague(one), { until: undefined, hasGap: true });
      replan(one.id);
      return { did: 'came back' };
    },
    async 'moved to another location'() {
      const one = pick(newcomers());
      // Nobody moves while clocked in or after their last day.
      if (!one || chance(0.7) || crew.openSheet(one) || hasLeft(one.id)) return;
      // Somebody who already works at every open location gets one of those again; the Set below
      // then keeps it from being listed twice.
      const place = places.find((id) => !one.locationIds.includes(id)) ?? pick(places);
      const isBoth = chance(0.3);
      await edit(one.id, { locationIds: isBoth ? [...new Set([...one.locationIds, place])] : [place] });
      // Of two sorted dates the second is the later one, so the shifts start neither in the past
      // nor before the first day of work.
      const from = [today(), colleague(one).from!].toSorted()[1]!;
      replan(one.id);
      // Who works in both places may be busy at the other one.
      const refusal = await plan(one.id, place, from).catch(({ message }: Error) => message);
      if (refusal) colleague(one).hasMoved = true;
      return isBoth
        ? { did: 'works in two places' }
        : { did: 'moved to another location', refusal: refusal ?? undefined };
    },
    async 'a location closes'() {
      if (places.length < 2 || today() < addDays(known.firstDay, 8) || chance(0.8)) return;
      const [heir, gone] = places;
      // Only people who work nowhere but at the closing location need a new one. They are moved
      // before it is deleted.
      const assignments = team()
        .filter(({ locationIds }) => locationIds.join() === gone)
        .map(({ id }) => ({ employeeId: id, locationId: heir }));
      if (assignments.length) await mutate('Partners_assignEmployeesToLocations', { assignments });
      await send('DELETE', `/api/locations/${gone}?isConfirmed=true&successorId=${heir}`);
      // With two locations open, the closing one is the last in the list, which is the one that
      // pop takes off.
      places.pop();
      for (const one of known.staff.values()) one.hasMoved = true;
      replan('all');
      return { did: 'a location closes' };
    },
    async 'self-employed no longer'() {
      const agreement = tables.merchantAgreementsOf(SALON).find(({ state }) => state === 'full_setup');
      if (!agreement || chance(0.9)) return;
      await edit(agreement.employeeId, {
        merchantAgreement: {
          active: false,
          merchantPaysPaymentFees: true,
          merchantPaysNewClientFees: false,
          newClientFeePercentage: 0,
        },
      });
      return { did: 'self-employed no longer' };
    },
  };
}
