/*
 * Lists what a new password must meet, each rule pairing a label to show with its test.
 */
import { __, n__ } from '#src/core/texts.ts';

/** One line of the checklist under a new password. */
export interface PasswordRule {
  readonly label: string;
  isMet: (password: string) => boolean;
}

const SHORTEST_PASSWORD = 8;

export const PASSWORD_RULES: readonly PasswordRule[] = [
  {
    // A getter, so that the text is translated when it is shown and not when the module loads.
    get label() {
      return n__('At least %{count} character', 'At least %{count} characters', SHORTEST_PASSWORD);
    },
    isMet: (password) => password.length >= SHORTEST_PASSWORD,
  },
  {
    get label() {
      return __('At least one letter');
    },
    isMet: (password) => /\p{L}/u.test(password),
  },
  {
    get label() {
      return __('At least one number');
    },
    isMet: (password) => /\d/.test(password),
  },
];
