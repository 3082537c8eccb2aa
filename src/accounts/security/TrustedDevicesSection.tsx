/*
 * Lists the devices on which the person can sign in without a code, and lets them revoke that
 * trust for one device or for all. Both ways go through the same confirmation, then send their
 * mutation and load the list again. No row is removed locally, so what is shown comes from the
 * query. Times appear in the business's time zone and, for the last use, in its time format.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/accounts/texts.ts';
import { AccountCard, AccountCardHeader } from '#src/accounts/user-account/accountCards.tsx';
import { mutate, useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { formatRelativeDayDateTime } from '#src/accounts/user-account/formatRelativeDayDateTime.ts';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { twoFactorTrustedDevicesQuery } from '#src/core/graphql/types.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { PhoneMobileIcon } from '#src/design-icons/PhoneMobileIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import {
  twoFactorRevokeAllTrustedDevices,
  twoFactorRevokeTrustedDevice,
  twoFactorTrustedDevices,
} from './trustedDevices.graphql.ts';

type TrustedDevice = twoFactorTrustedDevicesQuery['twoFactorTrustedDevices'][number];

/**
 * The model wins over the operating system. For example, "Firefox" without a model on "Linux"
 * becomes "Firefox on Linux"; if the browser is missing too, just "Linux" remains, and with none
 * of the three it is "Unknown device".
 */
function nameOf({ browserName: browser, deviceModel, osName }: TrustedDevice) {
  const device = deviceModel ?? osName;
  return browser && device
    ? __('%{browser} on %{device}', { browser, device })
    : (browser ?? device ?? __('Unknown device'));
}

export function TrustedDevicesSection() {
  const { id: userAccountId } = useOwnAccount();
  const provider = useSelector(providerSelectors.getProvider);
  // Everything except `data` stays together in `waiting`: `AccountWaiting` gets it while there is
  // no list, and its `reload` is used after revoking.
  const { data, ...waiting } = useFreshQuery(twoFactorTrustedDevices);
  const devices = data?.twoFactorTrustedDevices;
  // `?? undefined` matters if the time zone is null: Temporal takes undefined as the system's time
  // zone, but throws for null.
  const now = Temporal.Now.zonedDateTimeISO(provider?.timeZone ?? undefined);
  // The zone decides which day a moment falls on: 23:30 in UTC is already 00:30 of the next day in
  // a zone one hour ahead, and the date in "Trusted until" changes with it.
  const inZone = (moment: string) => Temporal.Instant.from(moment).toZonedDateTimeISO(now.timeZoneId);

  // Takes `revoke` as a function, so that the mutation isn't sent until the person has confirmed.
  const askToRevoke = (title: string, ctaLabel: string, revoke: () => Promise<unknown>) =>
    void confirm({
      title,
      content: __('You’ll need a code again the next time you sign in there.'),
      ctaLabel,
      variant: 'destructive',
      // The reload is chained to the outcome, because a list requested alongside the mutation
      // could still contain the revoked device.
      onConfirm: () =>
        withOutcome(revoke(), {
          done: __('Removed from trusted devices'),
          failed: __('Your trusted devices couldn’t be updated. Please try again.'),
        }).then(waiting.reload),
    });

  // This mutation is addressed by the account's id, while revoking a single device needs only the
  // id of that device.
  const revokeAll = () =>
    askToRevoke(__('Revoke trust for all devices?'), __('Revoke all'), () =>
      mutate(twoFactorRevokeAllTrustedDevices, { input: { userAccountId } }),
    );
  const revokeOne = (device: TrustedDevice) =>
    askToRevoke(__('Revoke trust for %{name}?', { name: nameOf(device) }), __('Revoke'), () =>
      mutate(twoFactorRevokeTrustedDevice, { input: { id: device.id } }),
    );

  // Exactly one of the three parts below the header shows: waiting without a list, the empty state
  // for zero devices, or the rows. "Revoke all" needs at least two devices, since for a single one
  // the row's own button does the same.
  return (
    <AccountCard>
      <AccountCardHeader
        title={__('Trusted devices')}
        description={__('You can sign in on these devices without a code.')}
        action={
          devices &&
          devices.length > 1 && (
            <Button variant="secondary" onAction={revokeAll}>
              {__('Revoke all')}
            </Button>
          )
        }
      />
      {!devices && <AccountWaiting {...waiting} />}
      {devices?.length === 0 && (
        <EmptyState about="secrets" isWhole description={__('You have no trusted devices.')} />
      )}
      {devices && devices.length > 0 && (
        <AccountRows>
          {devices.map((device) => (
            <AccountRow
              key={device.id}
              qaType="trusted-device"
              picture={
                <IconThumbnail
                  size="l"
                  variant="neutral"
                  icon={device.deviceType === 'mobile' ? PhoneMobileIcon : GlobeIcon}
                />
              }
              title={nameOf(device)}
              lines={[
                __('Last used: %{date}', {
                  date: formatRelativeDayDateTime(
                    now,
                    inZone(device.lastUsedAt),
                    provider?.timeFormat === '24h',
                  ),
                }),
                __('Trusted until %{date}', { date: formatDate(inZone(device.expiresAt).toPlainDate()) }),
              ]}
            >
              <Button variant="secondary" onAction={() => revokeOne(device)}>
                {__('Revoke')}
              </Button>
            </AccountRow>
          ))}
        </AccountRows>
      )}
    </AccountCard>
  );
}
