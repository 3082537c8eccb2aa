/*
 * Holds the rules for tag names, shared by the check of typed names and the filtering of
 * suggestions.
 */
import { __, n__, p__ } from '#src/clients/texts.ts';
import { TAG_NAME_MAX_LENGTH } from '#src/clients/wire.ts';

export interface ClientTag {
  id: string;
  name: string;
}

export const NO_TAGS_CREATED_KEY = '__no-tags-created__';
export const NO_TAGS_FOUND_KEY = '__no-tags-found__';

/** An emoji counts as one character. */
export const tagNameLength = (name: string) => [...name].length;

/**
 * Ignores case, and spaces around the new name: ` vip ` duplicates `VIP`. The existing names
 * aren't trimmed.
 */
export const isDuplicateTagName = (name: string, existing: readonly string[]) =>
  existing.some((other) => other.toLowerCase() === name.trim().toLowerCase());

/** Why a tag can't be called this, or nothing. */
export function tagNameError(name: string, existing: readonly string[]): string | undefined {
  if (!name.trim()) return __('Enter a tag name');
  // Measures the trimmed name, so spaces around it don't use up the limit.
  if (tagNameLength(name.trim()) > TAG_NAME_MAX_LENGTH)
    return n__(
      'A tag can have up to %{count} character',
      'A tag can have up to %{count} characters',
      TAG_NAME_MAX_LENGTH,
    );
  return isDuplicateTagName(name, existing) ? __('A tag with this name already exists') : undefined;
}

/**
 * A function, so that the translations are looked up at each call and not once when the module
 * loads.
 */
export const getPredefinedTagSuggestions = () => [
  p__('Predefined client tag suggestion (max 15 characters)', 'Senior'),
  p__('Predefined client tag suggestion (max 15 characters)', 'Student'),
  p__('Predefined client tag suggestion (max 15 characters)', 'Regular'),
  p__('Predefined client tag suggestion (max 15 characters)', 'VIP'),
];
