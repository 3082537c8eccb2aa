/*
 * Shows the steps one invited business has done and those still to do. It makes no request for
 * that business alone: it reads the whole program through `useReferralProgram` and picks the
 * referral by the id in the route. The heading is drawn at once with a general title, while the
 * body goes from placeholder or failure to the steps, or to a notice that there is no such
 * referral.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { referralInvitePath } from '#src/engagement/paths.ts';
import { __, p__ } from '#src/marketing/texts.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { getReferralMilestoneLabel } from './referralMilestones.ts';
import { useReferralProgram } from './referralProgram.ts';

/** How far an invited business has come. */
export default function ReferralDetailsPage() {
  const { id } = useRouteParams();
  const formatter = usePriceFormatter();
  // Comes from the query, where the links in `ReferralInvitePage` put it, while the id is part of
  // the path. A missing one becomes undefined, which is what the hook takes for no merchant.
  const merchantId = useAddressParam('merchantId') ?? undefined;
  const { data: program, error, retry, isOffered } = useReferralProgram(merchantId);
  const referral = program?.referrals.find((one) => one.id === id);

  function content() {
    // Without the `isOffered` test the placeholder would stay for good where the program isn't
    // offered, since nothing is requested then.
    if (!program && isOffered)
      return error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <Skeleton height={200} css={{ borderRadius: 'l' }} />
      );
    // Reached for an id that isn't among the referrals, and also where the program isn't offered.
    if (!referral) return <EmptyState about="notFound" header={__('You didn’t refer this business')} />;
    return (
      <SettingsList label={__('Steps')}>
        {referral.steps.map((step) => {
          // Undefined for a milestone that isn't shown, and `label &&` below then leaves the step
          // out.
          const label = getReferralMilestoneLabel(step, formatter);
          return (
            label && (
              <SettingsList.Item
                key={step.name}
                title={label}
                prefix={
                  <IconThumbnail
                    size="l"
                    variant={step.isReached ? 'accent' : 'neutral'}
                    icon={step.isReached ? CheckIcon : ClockFilledIcon}
                  />
                }
                value={
                  <Tag variant={step.isReached ? 'positive' : 'neutral'}>
                    {step.isReached ? p__('step', 'Done') : __('To do')}
                  </Tag>
                }
              />
            )
          );
        })}
      </SettingsList>
    );
  }

  // Until the referral is found, the title is a general one and the description is left out. The
  // first ten characters of an ISO timestamp are its day, so the time of day plays no part in the
  // date shown.
  return (
    <PageFrame maxWidth={760}>
      <PageHead
        trail={
          <WayBack onAction={() => navigateBack(referralInvitePath(merchantId), { strict: true })}>
            {__('Refer a business')}
          </WayBack>
        }
        title={referral?.name ?? __('Invited business')}
        description={
          referral && __('Signed up on %{date}', { date: formatDate(referral.createdAt.slice(0, 10)) })
        }
      />
      {content()}
      <CutUnknownWords />
    </PageFrame>
  );
}
