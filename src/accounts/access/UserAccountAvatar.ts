import type { Avatar } from '#src/core/entities/avatars.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';

/** The signed-in person's picture: one row, or none. */
export interface UserAccountAvatar extends Avatar {
  id: string;
}

export const UserAccountAvatar = new ApiModel<UserAccountAvatar>({
  modelName: 'UserAccountAvatar',
  jsonApiType: 'user-account-avatars',
});
