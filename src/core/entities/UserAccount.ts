import { ApiModel } from '#src/core/store/ApiModel.ts';
import { Workspace } from './Workspace.ts';

export type RequestToJoinStatus = 'PENDING' | 'INVITED' | 'ACCEPTED' | 'DECLINED' | 'CANCELLED';

/** A person's request to join a business. */
export interface RequestToJoin {
  id: string;
  status: RequestToJoinStatus;
  workspace: Pick<Workspace, 'providerId' | 'name' | 'locationId' | 'isPublished'>;
}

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
  /** For the self-employed: the workspace of their own business. */
  merchantProviderId: string | null;
  emailVerificationStatus: string | null;
  mobileVerificationStatus: string | null;
  mobileVerificationNextAttempt: string | null;
  /** A new address or number that replaces the present one once it is confirmed. */
  emailToConfirm?: string | null;
  numberToConfirm?: string | null;
  passwordSetByUser: boolean;
  requestsToJoin?: readonly RequestToJoin[];
}

export const UserAccount = new ApiModel<UserAccount>({
  modelName: 'UserAccount',
  jsonApiType: 'user-accounts',
});
