import { NO_BILLING_INFORMATION } from '#sandbox/engines/platform/platformBilling.ts';
import { toFields } from '#sandbox/engines/wallets/verification.ts';
import { ADDRESSES } from '#sandbox/maps/addresses.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** Their invoices go to the tax office, which goes by the older record. */
const WITH_E_INVOICING = ['SA', 'ES'];

/** Demo businesses with an address are billed there, through their legal entity if they have one. */
export default {
  tables: ['billingInformation', 'billingMigrations'],
  fill({ tables, business }) {
    const { id, name, countryCode } = business;
    const [location] = tables.locationsOf(id);
    const abroad = countryCode !== 'GB' && ADDRESSES.find(({ parts }) => parts.country === countryCode);
    const place = abroad
      ? {
          // A Saudi address has the building number in a separate field.
          address: countryCode === 'SA' ? abroad.parts.route : abroad.text.split(', ')[0]!,
          city: abroad.parts.locality,
          postalCode: abroad.parts.postal_code,
          stateProvince: abroad.parts.administrative_area_level_1 ?? '',
        }
      : location?.address && {
          address: location.address,
          city: location.city,
          postalCode: location.postcode,
          stateProvince: '',
        };
    if (!place) return;

    const owner = tables.employeesOf(id).find(({ roleId }) => roleId === 'owner');
    const [entity] = tables.legalEntitiesOf(id);
    const legalName = entity?.fields.find(({ key }) => key === 'organization.legalName')?.value;
    tables.billingInformation.add({
      ...NO_BILLING_INFORMATION,
      ...place,
      id,
      firstName: owner?.firstName ?? '',
      lastName: owner?.lastName ?? '',
      companyName: legalName ?? name,
      countryCode,
      // The district is left out on purpose, so that the owner is asked for it.
      buildingNumber: countryCode === 'SA' && abroad ? abroad.parts.street_number : '',
    });

    if (!entity || WITH_E_INVOICING.includes(countryCode)) return;
    tables.billingMigrations.add({ id, isDone: true });
    const address = toFields({
      'organization.registeredAddress.street': place.address,
      'organization.registeredAddress.city': place.city,
      'organization.registeredAddress.postalCode': place.postalCode,
      'organization.registeredAddress.country': countryCode,
      'organization.registeredAddress.stateOrProvince': place.stateProvince,
    });
    for (const { id: entityId, fields } of tables.legalEntitiesOf(id))
      tables.legalEntities.change(entityId, { fields: [...fields, ...address] });
  },
} satisfies Filling;
