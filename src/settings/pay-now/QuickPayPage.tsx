/*
 * Shows the Pay now page: the order of its payment methods and what happens after payment. One
 * hook tells whether card payments are enabled, another brings the priorities, and the page waits
 * for both before it chooses between an error and its content. Priorities are handed down only
 * while payments are enabled, and both the card and the modal go by whether they are there.
 */
import { useIsPaymentsEnabled } from '#src/settings/shared/useIsPaymentsEnabled.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { withMainGraphqlClient } from '#src/settings/hub/withMainGraphqlClient.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/settings/texts.ts';
import type { QuickPayKind } from '#src/settings/wire.ts';
import { AfterPaymentCard } from './AfterPaymentCard.tsx';
import { QuickPayPriorityModal } from './QuickPayPriorityModal.tsx';
import { QUICK_PAY_LABELS, useQuickPaySettings } from './quickPaySettings.ts';

function QuickPayPage() {
  // `error` and `retry` stay inside `payments`, so this `retry` doesn't clash with that of the
  // quick pay query below.
  const { isPaymentsEnabled, fetching, ...payments } = useIsPaymentsEnabled();
  const { loading, quickPaySettings, retry } = useQuickPaySettings();
  if (fetching || loading) return <SettingsPageSkeleton.Page variant="article" />;
  // Comes before the check of the priorities, since without this answer it isn't known whether
  // they are needed.
  if (payments.error) return <SettingsErrorPlaceholder onRetry={payments.retry} />;
  // Missing settings are an error only while payments are enabled. Otherwise the card shows that
  // Pay now is off.
  if (isPaymentsEnabled && !quickPaySettings) return <SettingsErrorPlaceholder onRetry={retry} />;

  // Drops the priorities while payments are off, even if the query returned some.
  const priorities = isPaymentsEnabled ? quickPaySettings?.priorities : undefined;
  // The modal's route exists only along with priorities, so with payments off its address opens no
  // form.
  return (
    <SettingsSubpage title={__('Pay now')} description={__('Take payment for an appointment with one tap')}>
      <QuickPayCard priorities={priorities} />
      <AfterPaymentCard />
      {priorities && <QuickPayPriorityModal.Route priorities={priorities} />}
    </SettingsSubpage>
  );
}

/**
 * A position beyond the end of the list is `undefined` and reads as none: with `TERMINAL` alone,
 * the card shows “Card terminal” and “None”.
 */
const labelOf = (kind: QuickPayKind | undefined) => (kind ? QUICK_PAY_LABELS[kind]() : __('None'));

/** A business without card payments has no priorities. */
const QuickPayCard = ({ priorities }: { priorities?: readonly QuickPayKind[] }) => (
  <SettingsCard
    title={__('Pay now priority')}
    description={
      priorities
        ? __('The payment methods shown first in Pay now')
        : __('To use Pay now, you need to enable card payments first.')
    }
    titleSuffix={
      priorities ? (
        <Link text={__('Edit')} onAction={() => QuickPayPriorityModal.navigateTo()} />
      ) : (
        <Tag>{__('Off')}</Tag>
      )
    }
  >
    <DescriptionList>
      <DescriptionList.Item colspan={6} title={__('Primary method')} description={labelOf(priorities?.[0])} />
      <DescriptionList.Item
        colspan={6}
        title={__('Secondary method')}
        description={labelOf(priorities?.[1])}
      />
    </DescriptionList>
  </SettingsCard>
);

/**
 * Has to stay the default export, because `module.ts` loads the page through a dynamic import.
 */
export default withMainGraphqlClient(QuickPayPage);
