// For whom a client speaks. Several people may share a number, and one of them may name another.
import { whoIsNamed } from '#sandbox/engines/clients/duplicates.ts';
import { type Client, calledName, newClient } from '#sandbox/model/clients.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import type { Reply, Talk } from './talk.ts';
import { peopleAt } from './visits.ts';

const nameFrom = (name: string) => {
  const [firstName = '', ...others] = name.trim().split(/\s+/);
  return { firstName, lastName: others.join(' ') };
};

/** Marks the name of somebody who has no record yet. It gets one with their first visit. */
const NEW = '+';

export function keyOfPerson(talk: Talk, name: string): string {
  return whoIsNamed(peopleAt(talk.world, talk), nameFrom(name))?.id ?? `${NEW}${name}`;
}

export const isKey = (key: string) => !key.startsWith(NEW);

/** Only those who share the address of the talk, or are new there. */
export function personWithKey(talk: Talk, key: string): Client | undefined {
  const { world, client, address } = talk;
  const people = peopleAt(world, talk);
  if (isKey(key)) return people.find(({ id }) => id === key);
  if (!client) return undefined;
  const name = nameFrom(key.slice(NEW.length));
  // Somebody has called from there before, and says only now who they are.
  const nameless = people.find((one) => !calledName(one));
  if (nameless) return { ...nameless, ...name };
  const contact = address ?? client.mobileNumber ?? client.email ?? '';
  const isEmail = contact.includes('@');
  return newClient({
    ...name,
    id: world.tables.clients.newId(client.businessId),
    businessId: client.businessId,
    email: isEmail ? contact : null,
    mobileNumber: !isEmail && contact ? formatPhoneNumber(contact) : null,
    createdAt: world.clock.now().toString(),
  });
}

/** What is said to that person, whom each of the choices then names. */
export function replyAs(talk: Talk, key: string, client: Client, reply: (talk: Talk) => Reply): Reply {
  const said = reply({ ...talk, client, address: null, isShared: false });
  return { ...said, options: said.options?.map((option) => ({ ...option, id: `as|${key}|${option.id}` })) };
}

/** `next` is the choice that goes on once it is known who comes. */
export function askForWhom(talk: Talk, next: string): Reply {
  return {
    type: 'confirmation',
    text: 'Who is the appointment for?',
    options: peopleAt(talk.world, talk).map((one) => ({
      id: `as|${one.id}|${next}`,
      label: calledName(one) || 'Somebody new',
    })),
  };
}
