/*
 * Field validators that return an error text, or undefined if the value is acceptable.
 */
import { __ } from '#src/catalog/texts.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';

/**
 * Spaces alone count as empty.
 */
export const validateRequired = (text = '') => (text.trim() ? undefined : __('This field is required'));

/** An empty field is fine. */
export const validateEmail = (text = '') =>
  !text.trim() || isEmail(text) ? undefined : __('Enter a valid email address');
