import { ApiModel } from '#src/core/store/ApiModel.ts';

/** The person who is signed in: one row. */
export interface UserAccount {
  id: string;
  firstName: string;
  lastName: string;
  email: string;
  mobileNumber: string | null;
  phonePrefix: string | null;
  about: string | null;
  countryCode?: string | null;
  currencyCode?: string | null;
  /** The workspace of the person's own business, for the self-employed. */
  merchantProviderId: string | null;
  emailVerificationStatus: string | null;
  mobileVerificationStatus: string | null;
  mobileVerificationNextAttempt: string | null;
  passwordSetByUser: boolean;
}

export const UserAccount = new ApiModel<UserAccount>({
  modelName: 'UserAccount',
  jsonApiType: 'user-accounts',
});
