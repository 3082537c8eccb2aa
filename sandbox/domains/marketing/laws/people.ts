// Deals, prices that follow the hour, and offers by text: clients book with them, and move what they have booked.
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { bookingVisits } from './bookingVisits.ts';
import { meetClients } from './meetClients.ts';
import { sendingOffers } from './sendingOffers.ts';
import { settingPrices } from './settingPrices.ts';

export function people(salon: Salon, random: Random): People {
  const marketing = meetClients(salon, random);
  return {
    actions: { ...settingPrices(marketing), ...bookingVisits(marketing), ...sendingOffers(marketing) },
    often: {
      'booked online': 10,
      'booked by the link of an offer': 6,
      'moved online': 5,
      'moved at the desk': 3,
      'a deal is made': 2,
    },
  };
}
