// Taxes and receipt numbers change while people sell and give money back.
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { sellingWithTaxes } from './sellingWithTaxes.ts';
import { settingTaxes } from './settingTaxes.ts';

export const people = (salon: Salon, random: Random): People => ({
  actions: { ...settingTaxes(salon, random), ...sellingWithTaxes(salon, random) },
  often: { 'a default tax is set': 2, 'a service with extras is sold': 8, 'money is given back': 4 },
});
