/*
 * Combines two sources of the same messages without showing anything twice. Sent messages are
 * matched by id and client message id, and the caller also learns which pending ones the server
 * has confirmed. Appointment messages are matched by appointment and status instead, and that
 * result is sorted by time.
 */
import type { ConnectMessage, ConnectMessageEntry } from './ConnectMessage.ts';

/** Each message once: the server's copy replaces the pending one with the same client message id. */
export function mergeConversationEntries(
  serverEntries: readonly ConnectMessageEntry[],
  pendingEntries: readonly ConnectMessageEntry[],
) {
  // Holds ids and client message ids together, so a pending entry can be recognised by either.
  const seen = new Set<string>();
  const messages: ConnectMessageEntry[] = [];
  const confirmedCmids: string[] = [];

  function take(entry: ConnectMessageEntry) {
    const { id, clientMessageId } = entry.node;
    if (seen.has(id)) return;
    seen.add(id);
    if (clientMessageId) seen.add(clientMessageId);
    messages.push(entry);
  }

  // The server's entries must go first: the loop after it treats a known client message id as
  // confirmed.
  for (const entry of serverEntries) take(entry);
  for (const entry of pendingEntries) {
    const { clientMessageId } = entry.node;
    if (clientMessageId && seen.has(clientMessageId)) confirmedCmids.push(clientMessageId);
    else take(entry);
  }
  return { messages, confirmedCmids };
}

/**
 * The status belongs to the key, so a confirmed and a cancelled message about one appointment both
 * stay. Null means that it isn't about an appointment.
 */
const appointmentKey = ({ body }: ConnectMessage) =>
  body.type === 'appointment' ? `${body.appointmentId}|${body.appointmentStatus}` : null;

export const inOrder = (messages: readonly ConnectMessage[]) =>
  messages.toSorted((a, b) => Date.parse(a.sentAt) - Date.parse(b.sentAt));

/** The stored messages and those made from appointments, without duplicates. */
export function mergeAppointmentMessages(
  persisted: readonly ConnectMessage[],
  hydrated: readonly ConnectMessage[],
) {
  if (!hydrated.length) return { messages: persisted, hydrateAppointmentsCoveredByPersisted: false };
  const told = new Set(persisted.map(appointmentKey));
  const missing = hydrated.filter((message) => {
    const key = appointmentKey(message);
    return key === null || !told.has(key);
  });
  const isAppointment = (message: ConnectMessage) => appointmentKey(message) !== null;
  // True only if appointments were hydrated and the stored messages already tell of each one in
  // the same state.
  return {
    messages: inOrder([...persisted, ...missing]),
    hydrateAppointmentsCoveredByPersisted: hydrated.some(isAppointment) && !missing.some(isAppointment),
  };
}
