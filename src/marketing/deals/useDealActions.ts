import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { PlayCircleIcon } from '#src/design-icons/PlayCircleIcon.tsx';
import { dealConfigurationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_STATUS as STATUS } from '#src/marketing/wire.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import type { Deal } from './dealModels.ts';
import { switchDeal } from './dealsApi.ts';
import { currentAddress } from './dealsReturnPath.ts';

/** What can be done with a deal. Switched off, it is no longer offered, and past sales keep it. */
export function useDealActions() {
  const { dealsManagement } = usePermissions();
  return ({ id, status }: Deal): MenuAction[] => {
    if (!dealsManagement) return [];
    const isOn = status === STATUS.ENABLED;
    const turn = () =>
      withOutcome(switchDeal(id, isOn ? STATUS.DISABLED : STATUS.ENABLED), {
        done: isOn ? __('Deal switched off') : __('Deal switched on'),
        failed: __('The deal couldn’t be changed'),
      }).catch(() => {});
    return [
      {
        label: __('Edit'),
        icon: EditIcon,
        onAction: () =>
          navigateTo(dealConfigurationPath(id), { userState: { redirectFrom: currentAddress() } }),
      },
      {
        label: isOn ? __('Switch off') : __('Switch on'),
        icon: isOn ? PauseIcon : PlayCircleIcon,
        isAwaited: true,
        onAction: turn,
      },
    ];
  };
}
