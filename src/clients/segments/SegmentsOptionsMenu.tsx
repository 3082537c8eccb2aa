import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CLIENT_SEGMENTS_PATH } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { BLAST_CAMPAIGN_CREATE_PATH } from '#src/marketing/paths.ts';
import { useSegmentLayoutIsMobile } from './SegmentLayoutContext.ts';

const sendBlast = () =>
  navigateTo(BLAST_CAMPAIGN_CREATE_PATH, { userState: { redirectFrom: CLIENT_SEGMENTS_PATH } });

export const useMaySendBlast = () =>
  usePermissions().marketing && moduleRegistry.hasPage(BLAST_CAMPAIGN_CREATE_PATH);

export function SegmentsOptionsMenu() {
  const look = useSegmentLayoutIsMobile()
    ? ({ variant: 'tertiary', size: 'm', isLabelHidden: true, icon: DotsThreeIcon } as const)
    : ({ variant: 'secondary', size: 'l', icon: ChevronDownIcon, iconPosition: 'right' } as const);
  return (
    <Dropdown
      placement="bottom end"
      onAction={sendBlast}
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} {...look}>
          {__('Options')}
        </Button>
      )}
    >
      <Dropdown.Item key="send-blast" textValue={__('Send a blast')}>
        {__('Send a blast')}
      </Dropdown.Item>
    </Dropdown>
  );
}
