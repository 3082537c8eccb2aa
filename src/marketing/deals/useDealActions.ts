/*
 * Builds the menu of actions for a deal from the user's permissions and the deal's state. The hook
 * reads permissions and formats once per render and returns a function, so one call serves a whole
 * list of deals. Editing remembers the current page for the way back, and switching goes through
 * the API with a notice of how it went.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { PlayCircleIcon } from '#src/design-icons/PlayCircleIcon.tsx';
import { dealTexts } from '#src/marketing/email-block-forms/dealListItem.ts';
import { beginEmail } from '#src/marketing/email-campaign/beginEmail.ts';
import { dealConfigurationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_TEMPLATE_ID as TEMPLATE,
  DEAL_STATUS as STATUS,
  DEAL_TYPE as TYPE,
} from '#src/marketing/wire.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import type { Deal } from './dealModels.ts';
import { switchDeal } from './dealsApi.ts';
import { currentAddress } from './dealsReturnPath.ts';

/** The mail that tells of a deal, by its kind. */
const TEMPLATES = {
  [TYPE.MANUAL]: TEMPLATE.DEAL_PROMOTION,
  [TYPE.OFF_PEAK]: TEMPLATE.OFFPEAK_DEAL,
  [TYPE.LAST_MINUTE]: TEMPLATE.LAST_MINUTE_DEAL,
  [TYPE.FLASH_SALE]: TEMPLATE.FLASH_SALE_DEAL,
};

/** What can be done with a deal. Switched off, it is no longer offered, and past sales keep it. */
export function useDealActions() {
  const { dealsManagement, marketing } = usePermissions();
  const formats = useBusinessFormats();

  function emailActions(deal: Deal): MenuAction[] {
    const { id, status, currentVersion, dealType } = deal;
    // A deal without a type is treated as a promotion, so it needs a code as well before it can be
    // mailed.
    const type = dealType ?? TYPE.MANUAL;
    // Without a code no client could use a promotion.
    const isForClients = type !== TYPE.MANUAL || currentVersion?.code;
    // Past this line there is a version, which the parameters below rely on for the name.
    if (!marketing || status !== STATUS.ENABLED || !currentVersion || !isForClients) return [];
    const params = { dealId: id, name: currentVersion.name, dealTexts: dealTexts(deal, formats) };
    return [
      {
        label: __('Send by email'),
        icon: MailIcon,
        onAction: () => beginEmail(TEMPLATES[type], params),
      },
    ];
  }

  return (deal: Deal): MenuAction[] => {
    const { id, status } = deal;
    // Somebody who can't manage deals may still mail them, if `marketing` allows it.
    if (!dealsManagement) return emailActions(deal);
    // Fixed when the menu is built, so the label, the request and the notice all speak of the same
    // change.
    const isOn = status === STATUS.ENABLED;
    // `withOutcome` is given the texts for both outcomes. The empty catch ends a rejection here,
    // so it doesn't go unhandled.
    const turn = () =>
      withOutcome(switchDeal(id, isOn ? STATUS.DISABLED : STATUS.ENABLED), {
        done: isOn ? __('Deal disabled') : __('Deal enabled'),
        failed: __('The deal couldn’t be changed. Please try again.'),
      }).catch(() => {});
    return [
      {
        label: __('Edit'),
        icon: EditIcon,
        // The address is read on the click, not when the menu is built. `getDealsReturnPath` later
        // finds it under `redirectFrom`.
        onAction: () =>
          navigateTo(dealConfigurationPath(id), { userState: { redirectFrom: currentAddress() } }),
      },
      ...emailActions(deal),
      {
        label: isOn ? __('Disable') : __('Enable'),
        icon: isOn ? PauseIcon : PlayCircleIcon,
        isAwaited: true,
        onAction: turn,
      },
    ];
  };
}
