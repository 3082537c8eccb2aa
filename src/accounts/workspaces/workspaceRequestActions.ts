/*
 * Defines the actions offered on a request to join a workspace and picks those that fit its
 * status. Cancelling is offered whatever the status, while viewing the profile needs a published
 * workspace.
 */
import { __ } from '#src/accounts/texts.ts';
import type { RequestToJoinStatus } from '#src/core/entities/UserAccount.ts';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

const action = <Key extends string>(key: Key, label: () => string, icon: DesignIconComponent) => ({
  key,
  // A getter, so that the text is looked up at each read and not once when the module loads.
  // Spreading the object would freeze the text at that moment.
  get label() {
    return label();
  },
  icon,
});

export const WORKSPACE_REQUEST_ACTIONS = {
  VIEW_PROFILE: action('VIEW_PROFILE', () => __('View profile'), OpenInNewIcon),
  CANCEL_REQUEST: action('CANCEL_REQUEST', () => __('Cancel request'), ProhibitIcon),
  RESEND_REQUEST: action('RESEND_REQUEST', () => __('Resend request'), PaperPlaneIcon),
};

export function getWorkspaceRequestActions(status: RequestToJoinStatus, workspace: { isPublished: boolean }) {
  const { VIEW_PROFILE, CANCEL_REQUEST, RESEND_REQUEST } = WORKSPACE_REQUEST_ACTIONS;
  // The order here is the order of the result. An INVITED request to an unpublished workspace
  // leaves CANCEL_REQUEST alone.
  return [
    ...(workspace.isPublished ? [VIEW_PROFILE] : []),
    ...(status === 'INVITED' ? [] : [RESEND_REQUEST]),
    CANCEL_REQUEST,
  ];
}
