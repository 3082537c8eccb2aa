import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A client's review of a visit to the signed-in person, in any of their workspaces. */
export interface ProfileReview {
  id: string;
  rating: number;
  text: string;
  createdAt: string;
  customerFirstName: string;
  serviceName: string | null;
  workspaceName: string;
}

export const ProfileReview = new ApiModel<ProfileReview>({
  modelName: 'ProfileReview',
  jsonApiType: 'user-account-appointment-reviews',
});
