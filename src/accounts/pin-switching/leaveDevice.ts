import { signOut } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { pinSessionStore } from './pinSession.ts';

export const signOutQuestion = () => ({
  title: __('Sign out on this device?'),
  content: __('Unsaved work will be lost. PINs won’t work here until someone signs in with their email.'),
  ctaLabel: __('Sign out'),
});

/** People with a PIN share the device: signing out would lock out all colleagues, and usually a lock is meant. */
export function leaveDevice() {
  if (!pinSessionStore.getState().state?.isPinSession) return signOut();
  void confirm({
    ...signOutQuestion(),
    cancelLabel: __('Lock the screen'),
    onCancel: async () => (await import('./lockRequests.ts')).lockScreen(),
    onConfirm: signOut,
  });
}
