/*
 * Takes an owner through sign-up in a newly opened world, from registration to the address of the
 * business, and returns the means to go on from there. The posts have to keep this order: the
 * registration creates the account, the provider request opens a business for it, and the two
 * onboarding steps then supply name and address. A failing post throws and stops the sequence.
 */
import { ADDRESSES } from '#sandbox/maps/addresses.ts';
import { openWorld } from '#sandbox/openWorld.ts';

export interface Answer {
  data: { attributes: Record<string, unknown>; relationships?: Record<string, { data: unknown }> };
}

/** Signs Ada up as the owner of "Vale & Sons", at the first address that the maps know in that country. */
export async function openNewSalon(
  countryCode: string,
  currencyCode: string,
  localeCode = 'en-US',
  parts: Partial<(typeof ADDRESSES)[number]['parts']> | undefined = ADDRESSES.find(
    (address) => address.parts.country === countryCode,
  )?.parts,
) {
  const { ask, control, query } = await openWorld();
  // Unlike send, this doesn't look at the status: a refusal is parsed and returned like any other
  // answer.
  const read = async (path: string) => (await ask(`/api/${path}`)).json();
  const send = async (path: string, attributes: object): Promise<Answer> => {
    const answer = await ask(`/api/${path}`, { method: 'POST', body: { data: { attributes } } });
    if (!answer.ok) throw new Error(`${path}: ${await answer.text()}`);
    return answer.json();
  };
  await control('session', { person: null });
  await send('external-identity-register-requests/provider', {
    firstName: 'Ada',
    lastName: 'Vale',
    email: 'ada@mail.example',
    mobileNumber: '+447700900555',
    password: 'scissors42',
    localeCode,
    countryCode,
    currencyCode,
    timeZone: 'Europe/London',
    primaryBusinessTypeId: '1',
    termsOfServiceAccepted: true,
  });
  await send('provider-registration-requests', {});
  await send('onboarding-steps', { stepType: 'BUSINESS_NAME', businessName: 'Vale & Sons' });
  // If the maps know no address in the country, parts is undefined and so are all three fields.
  // Only region1 below falls back to an empty string, and it isn't part of the returned place.
  const place = { street: parts?.route, city: parts?.locality, postalCode: parts?.postal_code };
  const addressDetails = { ...place, region1: parts?.administrative_area_level_1 ?? '' };
  await send('onboarding-steps', { stepType: 'LOCATION_ADDRESS', addressDetails });
  return { ask, control, query, read, send, place };
}
