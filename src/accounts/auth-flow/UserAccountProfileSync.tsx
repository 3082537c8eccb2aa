import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { useUserAccount } from '#src/accounts/access/UserAccountContext.tsx';
import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';

/** Keeps `UserAccountContext` in step with the signed-in person's profile. */
export function UserAccountProfileSync() {
  const profile = useSelector(userAccountSelectors.getUserAccountProfile);
  const update = useEffectEvent(useUserAccount().updateUserAccount);
  // After a failure the pages do without them.
  const { data: profileDetails } = useNewestRead(profile?.id, async () => {
    const { body } =
      await userAccountsApi.readUserAccountProfileDetailsV2<JsonApiDocument<JsonApiResource>>();
    return body.data.attributes;
  });

  useEffect(() => {
    if (!profile) return;
    const { emailVerificationStatus: _, countryCode = null, currencyCode = null, ...rest } = profile;
    update({
      ...rest,
      fullName: `${profile.firstName} ${profile.lastName ?? ''}`.trim(),
      mobileNumber: profile.mobileNumber || null,
      countryCode,
      currencyCode,
      profileDetails,
    });
  }, [profile, profileDetails]);
  return null;
}
