import { getInitials } from './personName.ts';

/** The initials of a full name: of its first word, and of the rest. */
export function getInitialsFromName(name: string): string {
  const [, firstName, lastName] = /^(\S*)\s*(.*)$/s.exec(name.trim())!;
  return getInitials(firstName, lastName);
}
