/*
 * Lists the social providers that a person can use here, with the label and login service of each
 * button. The names and icons are kept apart from the hook so that other code, such as error
 * messages, can use them by provider id.
 */
import { useState } from 'react';
import { useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { __ } from '#src/accounts/texts.ts';
import { SOCIAL_PROVIDERS, type SocialProviderId } from '#src/accounts/wire.ts';
import { AppleIcon } from '#src/design-icons/AppleIcon.tsx';
import { FacebookIcon } from '#src/design-icons/FacebookIcon.tsx';
import { GoogleIcon } from '#src/design-icons/GoogleIcon.tsx';
import { SocialLoginService } from './SocialLoginService.ts';

export const SOCIAL_PROVIDER_LABELS = { apple: 'Apple', facebook: 'Facebook', google: 'Google' };
export const SOCIAL_PROVIDER_ICONS = { apple: AppleIcon, facebook: FacebookIcon, google: GoogleIcon };

export interface SocialDefinition {
  id: SocialProviderId;
  btnLabel: string;
  socialType: SocialProviderId;
  service: SocialLoginService;
}

/** The providers available on this device. If one turns out not to work, its button stays but is disabled. */
export function useSocialLoginDefinitions(): SocialDefinition[] {
  const { identity } = useUsersApi();
  // Availability is checked once per mount, so buttons don't appear or vanish between renders. The
  // order is that of SOCIAL_PROVIDERS.
  const [offered] = useState(() => SOCIAL_PROVIDERS.filter((id) => identity[id].isAvailable()));
  // Translated inside the hook, because the language may not be known when the module loads.
  const labels = {
    facebook: __('Continue with Facebook'),
    google: __('Continue with Google'),
    apple: __('Continue with Apple'),
  };
  return offered.map((id) => ({ id, btnLabel: labels[id], socialType: id, service: identity[id] }));
}
