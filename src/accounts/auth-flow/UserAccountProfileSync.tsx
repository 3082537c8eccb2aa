/*
 * Copies the signed-in person's profile from the Redux store into the account context, and renders
 * nothing itself. The profile is passed on without waiting for the separately requested details,
 * and again once these arrive.
 */
import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { useUserAccount } from '#src/accounts/access/UserAccountContext.tsx';
import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** Updates `UserAccountContext` when the signed-in person's profile changes. */
export function UserAccountProfileSync() {
  const profile = useSelector(userAccountSelectors.getUserAccountProfile);
  // As an effect event, this isn't a dependency of the effect below, so a new `updateUserAccount`
  // function doesn't cause another update.
  const update = useEffectEvent(useUserAccount().updateUserAccount);
  // If this fails, the pages work without the details.
  const { data: profileDetails } = useNewestRead(profile?.id, async () => {
    const { body } =
      await userAccountsApi.readUserAccountProfileDetailsV2<JsonApiDocument<JsonApiResource>>();
    return body.data.attributes;
  });

  useEffect(() => {
    if (!profile) return;
    // The email's verification status is left out of the update. The defaults turn a missing
    // country or currency into null.
    const { emailVerificationStatus: _, countryCode = null, currencyCode = null, ...rest } = profile;
    // The properties after `...rest` must stay behind it to take precedence: an empty mobile
    // number, for instance, becomes null. `profileDetails` is undefined until its request has
    // succeeded.
    update({
      ...rest,
      fullName: fullNameOf(profile),
      mobileNumber: profile.mobileNumber || null,
      countryCode,
      currencyCode,
      profileDetails,
    });
  }, [profile, profileDetails]);
  return null;
}
