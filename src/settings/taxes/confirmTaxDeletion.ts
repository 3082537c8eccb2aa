/*
 * Asks before a tax or a tax group is deleted, and words the outcome.
 */
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import type { TaxRate } from '#src/settings/shared/TaxRate.ts';
import { __ } from '#src/settings/texts.ts';
import { TAX_RATE_IN_GROUP } from '#src/settings/wire.ts';
import { deleteTax } from './taxWrites.ts';

export const confirmTaxDeletion = (tax: TaxRate) =>
  confirmDeletion({
    title: __('Delete %{name}?', { name: tax.name }),
    content: __(
      'It will be removed from every location, item and service charge that uses it. Past sales stay as they are.',
    ),
    doomed: { kind: 'tax-rates', ids: [tax.id] },
    // The flag is handed on unchanged, so `deleteTax` decides what it means for the request.
    onDelete: (isConfirmed) => deleteTax(tax, isConfirmed),
    done: __('Tax deleted'),
    // Trying again can't help while a group holds the rate, so this error gets a text that names
    // the way out.
    failed: (error) =>
      hasApiErrorCode(error, TAX_RATE_IN_GROUP)
        ? __('This tax rate is part of a group. Remove it from the group first.')
        : __('The tax couldn’t be deleted. Please try again.'),
  });
