import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { useUserAccount } from '#src/accounts/access/UserAccountContext.tsx';
import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';

/** Keeps `UserAccountContext` in step with the signed-in person's profile. */
export function UserAccountProfileSync() {
  const profile = useSelector(userAccountSelectors.getUserAccountProfile);
  const update = useEffectEvent(useUserAccount().updateUserAccount);
  const [details, setDetails] = useState<{ id: string; attributes?: Record<string, unknown> }>();

  const id = profile?.id;
  useEffect(() => {
    if (!id) return;
    userAccountsApi.readUserAccountProfileDetailsV2<JsonApiDocument<JsonApiResource>>().then(
      ({ body }) => setDetails({ id, attributes: body.data.attributes }),
      // The pages do without the details.
      () => {},
    );
  }, [id]);

  useEffect(() => {
    if (!profile) return;
    const { emailVerificationStatus: _, countryCode = null, currencyCode = null, ...rest } = profile;
    update({
      ...rest,
      fullName: `${profile.firstName} ${profile.lastName ?? ''}`.trim(),
      mobileNumber: profile.mobileNumber || null,
      countryCode,
      currencyCode,
      profileDetails: details?.id === profile.id ? details.attributes : undefined,
    });
  }, [profile, details]);
  return null;
}
