/*
 * Shows a client's badges as tags and turns those with an available explanation into buttons. A
 * selector supplies the badges, and a map from label to action decides which can be pressed. The
 * dialogs are rendered next to the badges for the same client, even when there are no badges.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { pressableBadge, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { CUSTOMER_LABEL } from '#src/clients/wire.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { ClientInfoModals, useClientInfoLabelActions } from './clientInfoModals.tsx';

/**
 * The keys are the `iconType` names that badges carry; a badge without one gets no icon.
 */
const ICONS = { refresh: RefreshIcon, clock: ClockFilledIcon };

/** Badges for anything unusual about a client whose record has loaded. The serious ones open an explanation. */
export function ClientBadges({ customerId }: { customerId: string }) {
  const badges = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerV2Badges(state, customerId),
  );
  const { customers, canSeeCustomerDetails } = usePermissions();
  const open = useClientInfoLabelActions(customerId);
  // An entry is false when the permission is missing, and a label that isn't listed gives
  // undefined; both leave a plain tag. Blocked and deleted need either of the two permissions,
  // while no-shows and unpaid sales need `canSeeCustomerDetails`.
  const actions: Partial<Record<string, false | (() => unknown)>> = {
    [CUSTOMER_LABEL.NO_SHOW_APPOINTMENTS]: canSeeCustomerDetails && open.onNoShowLabelAction,
    [CUSTOMER_LABEL.UNPAID]: canSeeCustomerDetails && open.onUnpaidLabelAction,
    [CUSTOMER_LABEL.BLOCKED_CUSTOMER]: (customers || canSeeCustomerDetails) && open.onBlockedLabelAction,
    [CUSTOMER_LABEL.DELETED_CUSTOMER]: (customers || canSeeCustomerDetails) && open.onDeletedLabelAction,
  };

  return (
    <>
      {badges.length > 0 && (
        <div className={wrappingRow}>
          {badges.map(({ origLabel, badgeType, labelText, iconType }, index) => {
            const action = actions[origLabel.label];
            // Has its own key because it may be returned to the list without a button around it.
            // 'paidplan' is turned into the 'accent' variant; other types are passed on as they
            // are.
            const tag = (
              <Tag
                key={index}
                variant={badgeType === 'paidplan' ? 'accent' : badgeType}
                icon={iconType && ICONS[iconType]}
              >
                {labelText}
              </Tag>
            );
            if (!action) return tag;
            return (
              <ButtonBehaviour
                key={index}
                className={pressableBadge}
                aria-haspopup="dialog"
                onAction={action}
              >
                {tag}
              </ButtonBehaviour>
            );
          })}
        </div>
      )}
      <ClientInfoModals customerId={customerId} />
    </>
  );
}
