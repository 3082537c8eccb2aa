import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type {
  FullyPaidAction,
  LocationAddress,
  LocationBillingDetails,
  OpeningHoursRange,
} from '#src/settings/wire.ts';
import type { LocationOnlineProfile } from './LocationOnlineProfile.ts';

/** A place where the business works. Deleted ones stay, with `deletedAt`. */
export interface Location {
  id: string;
  name: string;
  /** The name that the team uses for it, if it has another one. */
  internalName: string | null;
  slug: string;
  /** For links to the public page before it is published. */
  previewToken?: string | null;
  sortingId: number | null;
  address?: string | null;
  contactNumber?: string | null;
  /** Shown on the marketplace. */
  isOnline: boolean;
  employees?: readonly string[];
  services?: readonly string[];
  closedDates?: readonly string[];
  defaultProductTaxRate?: string | null;
  defaultServiceTaxRate?: string | null;
  /** Nobody has said yet which tax is charged there, if any. */
  isTaxOpen?: boolean;
  /** Printed on its clients' invoices. */
  invoiceNote?: string | null;
  fullyPaidAction?: FullyPaidAction;
  onlineProfile?: LocationOnlineProfile | null;
  deletedAt: string | null;
  postcode?: string | null;
  city?: string | null;

  // The fields below come only with `readLocation` of the settings.
  email?: string | null;
  addressDetails?: LocationAddress;
  /** False where the team visits its clients, or works online. */
  providesServicesAtLocation?: boolean;
  primaryBusinessType?: string | null;
  secondaryBusinessTypes?: readonly string[];
  /** The predefined type behind "Other", and the business's own words for it. */
  customBusinessType?: string | null;
  customBusinessTypeName?: string | null;
  billingDetails?: LocationBillingDetails;
  /** The days on which it is open. */
  workingHours?: readonly OpeningHoursRange[];
}

export const Location = new ApiModel<Location>({
  modelName: 'Location',
  jsonApiType: 'locations',
  fields: {
    employees: relation('employees'),
    services: relation('services'),
    closedDates: relation('closed-dates'),
    defaultProductTaxRate: relation('tax-rates'),
    defaultServiceTaxRate: relation('tax-rates'),
  },
});

/** The name for places that only the team sees. */
export const teamNameOf = ({ name, internalName }: Location) => internalName || name;
