import { tellClientsOfChanges } from '#sandbox/engines/automatedMessages/tellOfChanges.ts';
import { tellTeamOfChanges } from './tellTeamOfChanges.ts';
import { endWaits } from '#sandbox/engines/waitlist/leaveWaitlist.ts';
import { footprint } from '#sandbox/world/footprint.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import type { World } from '#sandbox/world/World.ts';
import { changedVisits } from '#sandbox/engines/calendar/changedVisits.ts';

const TABLES = ['appointments', 'bookings'];

/** At the end of each write, whoever’s day it has changed hears of it, unless it has told them or left them out. */
export function tellUnheard(world: World, traces: readonly Trace[]) {
  if (!traces.some(({ table }) => TABLES.includes(table.name))) return;
  endWaits(world, traces);
  const untold = footprint()?.untold;
  if (untold === 'everybody') return;
  const changed = changedVisits(world.tables, traces);
  if (untold !== 'clients') tellClientsOfChanges(world, changed, traces);
  tellTeamOfChanges(world, changed, traces);
}
