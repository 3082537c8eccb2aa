/*
 * Serves one route that places a call to a location of the home business and tells who answered:
 * the receptionist, with what the call produced, or the team if there was no such call.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { call } from './calls.ts';

export default restDomain(
  {
    'POST /receptionist-call': ({ world, body }) => {
      const { tables, home } = world;
      const { location, number, says } = readCommand(body, 'location number says') as {
        location?: string;
        number?: string;
        says?: string[];
      };
      const places = tables.locationsOf(home).filter(({ deletedAt }) => !deletedAt);
      const place = places.find(({ id, name }) => id === location || name === location);
      if (!place)
        throw new Refusal(400, `Choose one of these: ${places.map(({ name }) => name).join(', ')}.`);
      // When no number is sent, the first client who has one and isn’t blocked is the caller.
      // Without such a client, the fixed number below is used.
      const somebody = tables.clientsOf(home).find(({ mobileNumber, blocked }) => mobileNumber && !blocked);
      const made = call(world, {
        locationId: place.id,
        number: number ?? somebody?.mobileNumber ?? '+447700900999',
        says: says ?? ['Hello, I’d like to book an appointment'],
      });
      return json(made ? { answeredBy: 'receptionist', ...made } : { answeredBy: 'team' });
    },
  },
  '/__sandbox',
);
