import { json } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { flagStates } from './flagStates.ts';

export default restDomain(
  {
    // The service decides for the context that the page names, and leaves out what is off.
    'GET /flags': ({ world, query }) => {
      const states = flagStates(query.get('properties[countryCode]'), world.flags);
      const toggles = [...states].filter(([, isOn]) => isOn).map(([name]) => ({ name, enabled: true }));
      return json({ toggles });
    },

    'GET /__sandbox/flags': ({ world, query }) =>
      json(Object.fromEntries(flagStates(query.get('country'), world.flags))),

    // {"KRENDAL_VOUCHERS_ENABLED": true}; null gives a flag back its usual state.
    'POST /__sandbox/flags': ({ world, body }) => {
      for (const [name, isOn] of Object.entries(body as Record<string, boolean | null>)) {
        if (isOn === null) world.flags.delete(name);
        else world.flags.set(name, isOn);
      }
      return json(Object.fromEntries(world.flags));
    },
  },
  '',
);
