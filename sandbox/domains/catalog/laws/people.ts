// People and goods: they order, receive, count, correct, sell and take back.
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { closing } from './closing.ts';
import { counting } from './counting.ts';
import { keepingProducts } from './keepingProducts.ts';
import { meetingClients } from './meetingClients.ts';
import { ordering } from './ordering.ts';
import { selling } from './selling.ts';
import { storeroomOf } from './storeroom.ts';

/**
 * The storeroom is made once and handed to each group, so that they see the same missing pieces,
 * sales and counts. The groups are spread into one object, where a later action would replace an
 * earlier one of the same name. The keys of often and daily are action names as well, down to the
 * curly apostrophe, so an action that is renamed has to be renamed here too.
 */
export function people(salon: Salon, random: Random): People {
  const storeroom = storeroomOf(salon, random);
  return {
    actions: {
      ...ordering(storeroom),
      ...keepingProducts(storeroom),
      ...counting(storeroom),
      ...selling(storeroom),
      ...meetingClients(storeroom),
      ...closing(storeroom),
    },
    often: {
      'products sold': 10,
      'goods received': 4,
      counted: 3,
      'store order goes on': 3,
      'a new client pays': 3,
      'goods ordered': 2,
      'products brought back': 2,
      'stock corrected': 2,
      'missing pieces written off': 2,
      'product edited': 2,
      'counting ends': 2,
      'something is stolen': 2,
      'paid for what was taken home': 2,
      'bought on the store’s page': 4,
    },
    daily: { 'ordered in the online store': '00:20' },
  };
}
