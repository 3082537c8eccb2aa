import { useEffect } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { dirtyDrawersStore } from '#src/appointments/shared/drawerControl.ts';
import { dragPermissionStore } from './dragPermissionStore.ts';

function DragPermission() {
  const { canBookAppointments } = usePermissions();
  useEffect(() => {
    dragPermissionStore.setAllowDragAndDrop(canBookAppointments);
    return () => dragPermissionStore.setAllowDragAndDrop(false);
  }, [canBookAppointments]);
  return null;
}

/** Allows people who may book to drag, except while that would discard unsaved changes in a drawer. */
export function DirtyDrawerGuard() {
  const isDirty = dirtyDrawersStore(({ count }) => count > 0);
  return !isDirty && <DragPermission />;
}
