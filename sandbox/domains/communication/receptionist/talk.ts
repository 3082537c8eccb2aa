import type { World } from '#sandbox/world/World.ts';
import type { BOOKING_FLOW_TYPES, CallOutcome } from '#src/communication/wire.ts';
import type { Receptionist } from './model.ts';
import type { Speaker } from './visits.ts';

export interface Talk extends Speaker {
  world: World;
  agent: Receptionist;
  locationId: string;
  /** Whether the client speaks, and doesn’t write. */
  isCall?: boolean;
  /** Whether several clients have the caller’s number, and it may be any of them. */
  isShared?: boolean;
}

export interface Choice {
  /** What choosing it means: "time|LEVEL|2026-03-19|36000". */
  id: string;
  label: string;
  detail?: string;
}

export interface Reply {
  text: string;
  /** The kind of options. */
  type?: (typeof BOOKING_FLOW_TYPES)[number];
  options?: readonly Choice[];
  outcome?: CallOutcome;
  appointmentId?: string;
  /** Whether the team takes over. */
  isHandedOver?: boolean;
}
