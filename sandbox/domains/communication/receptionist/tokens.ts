// A ticket for one conversation by voice. It is kept in memory only, for a few minutes, and works once.
import { randomUUID } from 'node:crypto';
import type { World } from '#sandbox/world/World.ts';
import type { Receptionist } from './model.ts';

export const VOICE_PATH = '/services/voice-agent/join';

const VALID_MS = 2 * 60_000;

interface Ticket {
  /** As it was when the ticket was given. */
  agent: Receptionist;
  locationId: string;
  expiresAt: number;
}

const worlds = new WeakMap<World, Map<string, Ticket>>();

export function giveTicket(world: World, opens: Pick<Ticket, 'agent' | 'locationId'>): string {
  const tickets = worlds.get(world) ?? new Map<string, Ticket>();
  worlds.set(world, tickets);
  const now = Date.now();
  for (const [key, { expiresAt }] of tickets) if (expiresAt < now) tickets.delete(key);
  const key = randomUUID();
  tickets.set(key, { ...opens, expiresAt: now + VALID_MS });
  return key;
}

export function takeTicket(world: World, key: string | null): Ticket | undefined {
  const tickets = worlds.get(world);
  const ticket = tickets?.get(key ?? '');
  tickets?.delete(key ?? '');
  return ticket && ticket.expiresAt >= Date.now() ? ticket : undefined;
}
