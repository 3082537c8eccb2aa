import { bigTeam, busy, chain } from './large.ts';
import { main } from './main.ts';
import { ONE_LOCATION } from './oneLocation.ts';
import { lockedOut, second } from './second.ts';
import type { Ground } from './Site.ts';
import { empty, newBusiness, resourcesOnly } from './small.ts';

interface Salon {
  businessId: string;
  build: (ground: Ground) => void;
}

/** Every salon that a world can contain, by the name that `seed` takes. */
export const SALONS: Record<string, Salon> = {
  main: { businessId: '5', build: main },
  second: { businessId: '7', build: second },
  'locked out': { businessId: '9', build: lockedOut },
  busy: { businessId: '11', build: busy },
  'big team': { businessId: '13', build: bigTeam },
  chain: { businessId: '41', build: chain },
  'resources only': { businessId: '15', build: resourcesOnly },
  empty: { businessId: '17', build: empty },
  'new business': { businessId: '19', build: newBusiness },
  ...Object.fromEntries(ONE_LOCATION.map(({ salon, ...place }) => [salon, place])),
};

/** Those that the people of the main salon belong to; a world begins with them. */
export const FIRST_SALONS = ['main', 'second', 'locked out'];
