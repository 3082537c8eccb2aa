/*
 * Explains that no social login is available, and adds a link for requesting a new password only
 * where the registry has that page, so that the link can't lead nowhere.
 */
import { USER_PATHS } from '#src/accounts/paths.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { Link } from '#src/design-system/links/Link.tsx';

export const NoSocialLoginText = () => (
  <p>
    {moduleRegistry.hasPage(USER_PATHS.RESET_PASSWORD_REQUEST)
      ? html__(
          'No social login is available on this device. Please click on the %{link} to generate a new password.',
          {
            link: <Link text={__('link')} linkTo={USER_PATHS.RESET_PASSWORD_REQUEST} />,
          },
        )
      : __('No social login is available on this device.')}
  </p>
);
