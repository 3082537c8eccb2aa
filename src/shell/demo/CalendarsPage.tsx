/*
 * Shows a title block behind PermissionGate; the page makes no check of its own, so access rests
 * wholly on the all_calendars key.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { page } from './demoLook.ts';

export default function CalendarsPage() {
  return (
    <PermissionGate keys="all_calendars" withPlaceholder>
      <div className={page}>
        <TitleBlock title="All calendars" description="For those who may see everybody's day." />
      </div>
    </PermissionGate>
  );
}
