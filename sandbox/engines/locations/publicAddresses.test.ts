/*
 * Runs names through freeSlug against a fresh world: accents, ligatures, a name already taken, the
 * reserved form with a number, and a name without letters or digits.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { freeSlug } from './publicAddresses.ts';

test.each([
  ['L’Atelier d’Élodie', 'latelier-delodie'],
  ['Salão São João!', 'salao-sao-joao'],
  ['Cœur & Größe', 'coeur-grosse'],
  ['Fern & Fold', 'fern-fold'],
  ['Fern and Fold', 'fern-and-fold-2'],
  ['Business 1002', 'business-1002-2'],
  ['***', 'business-1001'],
])('a new salon called %s has the address %s', (name, slug) =>
  expect(freeSlug(new World('addresses').tables, { id: '1001', name })).toBe(slug),
);
