/*
 * Checks the slugs that addLocation builds: accents and apostrophes go, other scripts stay. The
 * hyphens around the expected part show that it stands between the business's slug and the id.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { addLocation } from './places.ts';
import { siteOf } from './Site.ts';

const { tables, clock } = new World(crypto.randomUUID());
const site = siteOf({ salon: '', tables, clock, counts: {}, cases: {} }, tables.businesses.need('5'));

test.each([
  ['Neukölln', 'neukolln'],
  ['King’s Cross', 'kings-cross'],
  ['Karlín & Žižkov', 'karlin-zizkov'],
  ['النخيل', 'النخيل'],
])('the public address of %s keeps its letters', (name, expected) =>
  expect(addLocation(site, { name }).slug).toContain(`-${expected}-`),
);
