/*
 * Checks that the choices follow the module registry: the same enabled method is left out before
 * its modal is registered and offered afterwards.
 */
import { expect, test } from 'vitest';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { getPaymentChoices } from './paymentMethodTable.tsx';

const METHOD = { id: 'entry', type: 'MANUAL_CARD_ENTRY', name: '', disabled: false, metadata: null } as const;
/**
 * A function, so each call asks the registry anew.
 */
const offered = () => getPaymentChoices([METHOD], { canTapToPay: false }).map(({ name }) => name);

test('manual card entry is offered once its modal is registered', () => {
  expect(offered()).toEqual([]);
  // The empty check has to come first, as the registration isn't undone afterwards.
  moduleRegistry.registerComponent('ManualCardEntryModal', () => null);
  expect(offered()).toEqual(['Manual card entry']);
});
