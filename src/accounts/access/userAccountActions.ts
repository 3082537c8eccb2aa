import { EMAIL_VERIFICATION_STATUS, MOBILE_VERIFICATION_STATUS } from '#src/accounts/wire.ts';
import { UserAccount } from '#src/core/entities/UserAccount.ts';
import type { JsonApiDocument } from '#src/core/json-api/jsonApiDocument.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { UserAccountAvatar } from './UserAccountAvatar.ts';
import { userAccountsApi } from './userAccountsApi.ts';

function updateAccount(session: Session, values: Partial<Omit<UserAccount, 'id'>>) {
  const account = session.first(UserAccount);
  if (account) session.update(UserAccount, account.id, values);
}

/** Updates the person in the application before the server confirms the change. */
export const userAccountActions = bindDispatchers(
  store,
  createOrmActions({
    setEmailVerificationAsConfirmed: (session) =>
      updateAccount(session, { emailVerificationStatus: EMAIL_VERIFICATION_STATUS.CONFIRMED }),
    /** A number that was confirmed before stays so when its successor has to wait. */
    setMobileVerificationAsAsked: (session) => {
      const { ASKED, CONFIRMED } = MOBILE_VERIFICATION_STATUS;
      if (session.first(UserAccount)?.mobileVerificationStatus !== CONFIRMED)
        updateAccount(session, { mobileVerificationStatus: ASKED });
    },
    deleteUserAccountAvatar: (session) => session.deleteAll(UserAccountAvatar),
  }),
);

export const { getUserAccountAvatar } = wrapSelectors({
  getUserAccountAvatar: (session) => session.first(UserAccountAvatar),
});

/** Reads the person's picture again. If that fails, it is removed. */
export async function refreshUserAccountAvatar(): Promise<void> {
  const answer = await userAccountsApi.readUserAccountAvatar<JsonApiDocument>().catch(() => undefined);
  if (!answer?.body.data) userAccountActions.deleteUserAccountAvatar();
}
