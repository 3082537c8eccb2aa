/*
 * Renders the checkbox for accepting the terms, with both documents linked from within one
 * translated sentence.
 */
import type { ReactNode } from 'react';
import { __, html__ } from '#src/accounts/texts.ts';
import { OUTSIDE_LINKS } from '#src/core/paths/helpLinks.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { SignUpValues } from './signUpValues.ts';

const Fields = FormBinding.of<SignUpValues>();

/**
 * Takes the address first and the words later, since the words come from the translated sentence:
 * the text inside term_link becomes the text of the link. Without an address the words stay in the
 * sentence as plain text.
 */
const linkTo = (address: string | undefined) => (words: ReactNode) =>
  address ? <Link text={words} linkTo={address} isExternal /> : words;

export const TermsField = () => (
  <Fields.SingleCheckboxField
    name="termsOfServiceAccepted"
    label={html__(
      'I agree to the <term_link>Terms of Service</term_link> and the <privacy_link>Privacy Policy</privacy_link>',
      null,
      { term_link: linkTo(OUTSIDE_LINKS.termsOfService), privacy_link: linkTo(OUTSIDE_LINKS.privacyPolicy) },
    )}
    validate={formValidators.requiredText(__('Accept the terms to continue'))}
  />
);
