/*
 * Draws two screens of the referral program from one component: the overview, with the steps and
 * the invited businesses, and the invite screen, with the link and ways to pass it on.
 * `onInviteScreen` comes from the route and picks between them. Both read the program through
 * `useReferralProgram`, and `content` settles whether it is offered and has arrived before either
 * is drawn. `Overview` leads on to the invite screen and to the details of a referral, and takes
 * the merchant id along.
 */
import { useSelector } from 'react-redux';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { REFERRAL_TERMS_URL } from '#src/core/paths/helpLinks.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { REFERRAL_PATHS, referralInvitePath } from '#src/engagement/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import type { Referral, ReferralProgram } from '#src/marketing/wire.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationAvatar } from '#src/shared-ui/location-avatar/LocationAvatar.tsx';
import { CopyReferralLinkAction, ReferralQrCodeAction, ShareReferralLinkAction } from './referralActions.tsx';
import { ReferralMilestoneList } from './ReferralMilestoneList.tsx';
import { getReferralInviteLink, useReferralProgram } from './referralProgram.ts';

/**
 * Takes just the steps of the program, which say what is asked of an invited business, not how far
 * one has come. The link to the terms appears only if an address for them is set.
 */
const Steps = ({ steps }: Pick<ReferralProgram, 'steps'>) => (
  <Card>
    <Card.Section>
      <Flex direction="vertical" gap="200">
        <ReferralMilestoneList steps={steps} />
        {REFERRAL_TERMS_URL && (
          <div>
            <LinkButton linkTo={REFERRAL_TERMS_URL} isExternal>
              {__('Program terms')}
            </LinkButton>
          </div>
        )}
      </Flex>
    </Card.Section>
  </Card>
);

/**
 * With three steps of which two are reached, this reads "2 of 3 steps done". It counts steps
 * without a label too, which the details page leaves out, so the total can be higher than the
 * number of rows there.
 */
const describeProgress = ({ steps }: Referral) =>
  __('%{reached} of %{total} steps done', {
    reached: String(steps.filter(({ isReached }) => isReached).length),
    total: String(steps.length),
  });

interface OverviewProps {
  program: ReferralProgram;
  /**
   * Undefined when the route names no merchant.
   */
  merchantId: string | undefined;
  /**
   * The same action as the button in the page head, offered again where the list is empty.
   */
  onInvite: () => void;
}

function Overview({ program, merchantId, onInvite }: OverviewProps) {
  // The id fills the path pattern and the merchant goes into the query, where
  // `ReferralDetailsPage` looks for it. Without it that page would read the program with no
  // merchant and might not find the referral.
  const addressOf = (id: string) =>
    buildAppUrl(fillPattern(REFERRAL_PATHS.DETAILS, { id }), { queryParams: { merchantId } });

  return (
    <>
      <Steps steps={program.steps} />
      <SettingsSectionTitle title={__('Invited businesses')} />
      {program.referrals.length ? (
        <SettingsList label={__('Invited businesses')}>
          {program.referrals.map((referral) => (
            <SettingsList.Item
              key={referral.id}
              prefix={<LocationAvatar size="l" />}
              title={referral.name}
              description={[describeProgress(referral), formatDate(referral.createdAt.slice(0, 10))].join(
                DotCharacter,
              )}
              linkTo={addressOf(referral.id)}
            />
          ))}
        </SettingsList>
      ) : (
        <EmptyState
          about="people"
          header={__('No one invited yet')}
          description={__('Invite a business and follow its progress here.')}
          action={{ text: __('Invite a business'), onAction: onInvite }}
        />
      )}
    </>
  );
}

function InviteLink({ program }: { program: ReferralProgram }) {
  // The name goes into the shared text, so a missing one becomes an empty string there and not the
  // word "undefined".
  const name = useSelector(providerSelectors.getProviderName) ?? '';
  // One address serves the field, copying, sharing and the QR code, so they can't differ.
  const link = getReferralInviteLink(program.code);
  // `dir="ltr"` keeps the parts of the address in order in languages written from right to left.
  // The field is read-only but its text can still be selected, which the message for a failed copy
  // relies on.
  return (
    <Card>
      <Card.Section>
        <Flex direction="vertical" gap="200">
          <TextField label={__('Invite link')} value={link} readOnly dir="ltr" qaType="invite-link" />
          <div>
            <CopyReferralLinkAction link={link} />
            <ShareReferralLinkAction
              link={link}
              text={__('%{name} invites you to Quorvel', { name })}
              dialogTitle={__('Share invite link')}
            />
            <ReferralQrCodeAction link={link} />
          </div>
        </Flex>
      </Card.Section>
    </Card>
  );
}

/** The program and who was invited; on the invite screen itself, the link. */
export function ReferralInvitePage({ onInviteScreen }: { onInviteScreen: boolean }) {
  // Part of the path here, unlike on the details page, which takes it from the query.
  const { merchantId } = useRouteParams();
  const { data: program, error, reload, retry, isOffered } = useReferralProgram(merchantId);
  // Both the target of the way back and the base of the invite screen's address, so the merchant
  // is kept in either direction.
  const path = referralInvitePath(merchantId);
  // Has to match the `/link` route in `ReferralRoutes`.
  const invite = () => navigateTo(`${path}/link`);

  function content() {
    // Comes before the test for data: where the program isn't offered nothing is requested, and
    // the placeholder below would never go away.
    if (!isOffered)
      return <EmptyState about="people" header={__('Your business can’t send invitations yet')} />;
    // With nothing to show yet, an error takes the whole body and offers `retry`.
    if (!program)
      return error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <Skeleton height={200} css={{ borderRadius: 'l' }} />
      );
    // A program is at hand from here on. An error now means that a later read failed, so what was
    // read before stays on screen with a notice above it that offers `reload`.
    return (
      <>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        {onInviteScreen ? (
          <InviteLink program={program} />
        ) : (
          <Overview program={program} merchantId={merchantId} onInvite={invite} />
        )}
        <CutUnknownWords />
      </>
    );
  }

  // The head doesn't wait for the program, so title and way back are there during loading and
  // after a failure. The invite button needs only `isOffered`, and is left out on the screen it
  // leads to.
  return (
    <PageFrame maxWidth={760}>
      <PageHead
        trail={
          onInviteScreen && (
            <WayBack onAction={() => navigateBack(path, { strict: true })}>{__('Refer a business')}</WayBack>
          )
        }
        title={onInviteScreen ? __('Your invite link') : __('Refer a business')}
        description={
          onInviteScreen
            ? __('Anyone who signs up with this link counts as your referral.')
            : __('Invite other salons and follow their progress.')
        }
      >
        {!onInviteScreen && isOffered && (
          <HeadButton icon={UserPlusIcon} onAction={invite}>
            {__('Invite')}
          </HeadButton>
        )}
      </PageHead>
      {content()}
    </PageFrame>
  );
}
