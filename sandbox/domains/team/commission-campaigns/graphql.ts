/*
 * Answers questions about commission campaigns and lets them be saved, ended, deleted and copied.
 * Past days are left as they were: ending takes effect yesterday, and a campaign that has already
 * run is hidden instead of removed. Each resolver first demands the right to see compensation
 * settings; ending, deleting and copying also check the colleague whose pay changes.
 */
import { changed } from '#sandbox/http/changed.ts';
import { payableColleague } from '#sandbox/engines/access/sight.ts';
import { invalid } from '#sandbox/http/answers.ts';
import { campaignsOf, statusOf } from '#sandbox/engines/wages/commissionCampaigns.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import { campaignsFrom, placeCampaign, saveCampaign, type SentCampaign } from './saveCampaign.ts';

const demandRight = ({ demand }: Visit) => demand('VIEW_COMPENSATION_SETTINGS');

export default {
  Query: {
    hasProviderUsedCommissions: (_, _args, visit) => {
      demandRight(visit);
      return {
        hasProviderUsedCommissions: visit.tables.commissionCampaignsOf(visit.workspace.id).length > 0,
      };
    },
    allEmployeesCommissionCampaignsV2: (_, _args, visit) => {
      demandRight(visit);
      const team = visit.tables.employeesOf(visit.workspace.id);
      return { employeeIds: team.map(({ id }) => id).filter((id) => campaignsFrom(visit, id).length) };
    },
    employeeCommissionCampaigns: (_, { employeeId }: { employeeId: string }, visit) => {
      demandRight(visit);
      const { id } = visit.own(visit.tables.employees, employeeId);
      // Campaigns marked as deleted are still in the list from campaignsOf, so they are taken out
      // here.
      return campaignsOf(visit.tables, id).filter(({ isDeleted }) => !isDeleted);
    },
  },
  Mutation: {
    saveCommissionCampaign: (_, { input }: { input: SentCampaign }, visit) => {
      demandRight(visit);
      return changed(visit, 'commissionCampaigns', ...saveCampaign(visit, input));
    },

    deactivateCommissionCampaign: (_, { id }: { id: string }, visit) => {
      demandRight(visit);
      const { commissionCampaigns } = visit.tables;
      const today = todayAt(visit);
      const { validFrom, employeeId } = visit.own(commissionCampaigns, id);
      payableColleague(visit, employeeId);
      // The status is judged on the campaign as campaignsOf gives it among the employee's others,
      // not on the bare row.
      const holding = campaignsOf(visit.tables, employeeId).find((campaign) => campaign.id === id)!;
      // A campaign from today would end before it began. One from yesterday can be ended, and then
      // covers that single day.
      if (validFrom >= today || statusOf(holding, today) !== 'ACTIVE')
        throw invalid('You can only end a commission that started before today.');
      commissionCampaigns.change(id, { validTo: nextDay(today, -1) });
      return changed(visit, 'commissionCampaigns', id);
    },

    deleteCommissionCampaign: (_, { id }: { id: string }, visit) => {
      demandRight(visit);
      const { commissionCampaigns } = visit.tables;
      const today = todayAt(visit);
      const { validFrom, employeeId } = visit.own(commissionCampaigns, id);
      payableColleague(visit, employeeId);
      const holding = campaignsOf(visit.tables, employeeId).find((campaign) => campaign.id === id)!;
      // A campaign that starts today or later has no finished day behind it, so its row can go. An
      // earlier one that is over is only marked, and one that still holds has to be ended first.
      if (validFrom >= today) commissionCampaigns.remove(id);
      else if (statusOf(holding, today) === 'ACTIVE') throw invalid('End this commission first.');
      else commissionCampaigns.change(id, { isDeleted: true });
      return changed(visit, 'commissionCampaigns', id);
    },

    copyCommissionCampaigns: (
      _,
      { input }: { input: { fromEmployeeId: string; employeeId: string } },
      visit,
    ) => {
      demandRight(visit);
      const { employees, commissionCampaigns } = visit.tables;
      const today = todayAt(visit);
      const from = visit.own(employees, input.fromEmployeeId);
      const to = payableColleague(visit, input.employeeId);
      // Read before anything is written. An empty result is refused below, so that a copy without
      // content can't wipe out the other person's commissions.
      const copied = campaignsFrom(visit, from.id);
      // Copying to oneself is refused, because the loop below would end or remove the very
      // campaigns being copied.
      if (from.id === to.id || !copied.length) throw invalid('There’s no commission to copy.');
      // Makes room first: what starts today or later is removed, and what began earlier ends
      // yesterday.
      for (const { id, validFrom } of campaignsFrom(visit, to.id))
        if (validFrom >= today) commissionCampaigns.remove(id);
        else commissionCampaigns.change(id, { validTo: nextDay(today, -1) });
      // The copies get new ids and the end that was chosen, not one that merely follows from the
      // next campaign. The start is never in the past: on 19 March 2026, one from 2025-01-01
      // starts on 2026-03-19, while one planned for 2026-04-01 keeps its day.
      const ids = copied.map(
        ({ id: _id, validFrom, chosenEnd, ...terms }) =>
          placeCampaign(visit, {
            ...terms,
            validTo: chosenEnd,
            employeeId: to.id,
            validFrom: validFrom > today ? validFrom : today,
          }).id,
      );
      return changed(visit, 'commissionCampaigns', ...ids);
    },
  },
} satisfies Resolvers;
