/*
 * Shows the reCAPTCHA notice with links to Google's privacy policy and terms.
 */
import type { ReactNode } from 'react';
import { __, html__ } from '#src/accounts/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';

const notice = css({ textStyle: 'body.xs.regular', color: 'foreground.neutralFaded', textAlign: 'center' });

/**
 * Returns a function that wraps a piece of the translated sentence in a link, so a translation can
 * place the linked words freely.
 */
const policy = (name: string) => (text: ReactNode) => (
  <Link variant="quiet" text={text} linkTo={`https://policies.google.com/${name}`} isExternal />
);

/**
 * The tag names in the message must match the keys of the object passed with it.
 */
export const RecaptchaNotice = () => (
  <div className={notice}>
    <p>{__('This site is protected by reCAPTCHA')}</p>
    <p>
      {html__(
        'Google <privacy_link>Privacy Policy</privacy_link> and <term_link>Terms of Service</term_link> apply',
        null,
        {
          privacy_link: policy('privacy'),
          term_link: policy('terms'),
        },
      )}
    </p>
  </div>
);
