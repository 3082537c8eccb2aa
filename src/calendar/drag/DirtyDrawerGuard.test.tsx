/*
 * Renders the guard beside a changing set of forms and records, after each render, whether the
 * store lets boxes be dragged. The forms draw nothing; they only report whether they are dirty.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { useReportDirtyDrawer } from '#src/appointments/shared/drawerControl.ts';
import { DirtyDrawerGuard } from './DirtyDrawerGuard.tsx';
import { dragPermissionStore } from './dragPermissionStore.ts';

vi.mock('#src/accounts/access/PermissionsContext.tsx', () => ({
  usePermissions: () => ({ canBookAppointments: true }),
}));

function Form({ isDirty }: { isDirty: boolean }) {
  useReportDirtyDrawer(isDirty);
  return null;
}

const page = (...forms: boolean[]) => (
  <>
    <DirtyDrawerGuard />
    {forms.map((isDirty, index) => (
      <Form key={index} isDirty={isDirty} />
    ))}
  </>
);

test('nothing is dragged until every form beside the calendar is saved or given up', () => {
  const root = createRoot(document.createElement('div'));
  // The second form is still dirty when the last step removes it, so the final true shows that
  // unmounting withdraws a report.
  const steps = [[false], [true, true], [false, true], [false]].map((forms) => {
    act(() => root.render(page(...forms)));
    return dragPermissionStore.getState().allowDragAndDrop;
  });
  expect(steps).toEqual([true, false, false, true]);
});
