/*
 * Decides which automatic features are mounted for the current person, from permissions, flags,
 * country, onboarding progress and announcements. Most are separate lazy chunks: the conditions
 * are worked out first, and a chunk is requested when its component is first rendered. Each lazy
 * feature sits in its own boundary, apart from its neighbours. The support chat is resumed once
 * per mount, independently of these conditions.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useIsWorkspaceOwner } from '#src/accounts/access/useIsWorkspaceOwner.ts';
import { CONNECT_ANNOUNCEMENTS } from '#src/communication/shared/connectAnnouncements.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { getOnboardingFlow } from '#src/engagement/account-setup/onboardingSelectors.ts';
import { resumeSupportChat } from '#src/engagement/support/supportChat.ts';
import SurveyPrompt from '#src/engagement/surveys/SurveyPrompt.tsx';

/**
 * Declared at module level, so the component keeps its identity between renders; created inside
 * Companions, it would be remounted on every render.
 */
const AnnouncementHost = loadableWithRetry(
  () => import('#src/engagement/announcements/AnnouncementHost.tsx'),
);
const AwardCompanion = loadableWithRetry(() => import('#src/engagement/awards/AwardCompanion.tsx'));
const GuidesCompanion = loadableWithRetry(() => import('#src/engagement/guides/GuidesCompanion.tsx'));
const MissingBillingDetailsNotification = loadableWithRetry(
  () => import('#src/settings/shared/MissingBillingDetailsNotification.tsx'),
);
const TeamChatTour = loadableWithRetry(() => import('./TeamChatTour.tsx'));
const NotificationTypesPolling = loadableWithRetry(() => import('./NotificationTypesPolling.tsx'));
const ZeroBalanceWatch = loadableWithRetry(() => import('#src/communication/shared/ZeroBalanceWatch.tsx'));
const ReceptionistWatch = loadableWithRetry(() => import('#src/communication/shared/ReceptionistWatch.tsx'));
const Nf525Reminder = loadableWithRetry(() => import('#src/engagement/fiscal-reminder/Nf525Reminder.tsx'));
const RateTheApp = loadableWithRetry(() => import('#src/engagement/rate-the-app/RateTheApp.tsx'));

/** Features that appear automatically during the day. Each loads only for the people concerned. */
export default function Companions() {
  const names = featureAnnouncementsStore((state) => state.names);
  const generic = useSelector(providerSelectors.getGenericFeatureAnnouncements);
  const hasNames = Boolean(names?.length);
  // Remembers that there were names at some point. The host stays mounted after the list becomes
  // empty, so an announcement isn't torn down when its name is removed.
  const [hasHost, setHasHost] = useState(hasNames);
  // Setting state during render makes React render again at once. The check on hasHost is what
  // stops this from looping.
  if (hasNames && !hasHost) setHasHost(true);
  const { businessSettings, editBillingInfo, notifications, manageProviderOnboardingDrawer } =
    usePermissions();
  const isOwner = useIsWorkspaceOwner();
  const country = useSelector(providerSelectors.getProviderCountryCode);
  const flow = useSelector(getOnboardingFlow);
  // The hook stands before "&&" here and in the next line. In the other order it would be skipped
  // whenever the condition is false, which breaks React's rule that hooks run in the same order on
  // every render.
  const asksForAward = useFlag('B2B_WEMBRIK_STICKERS_AWARD_QUERY') && isOwner;
  const hasReceptionist = useFlag('NOLVARA_AI_RECEPTIONIST') && businessSettings;
  // Guides need the permission, open guides and finished mandatory steps together. While the flow
  // is undefined this is false. The value is used twice below: it mounts the guides and holds back
  // the survey, so the two don't appear together.
  const hasGuides =
    manageProviderOnboardingDrawer && Boolean(flow?.hasOpenGuides && flow.allMandatoryStepsCompleted);
  // A name counts as new if either source lists it. Both may still be missing, and the result is
  // then undefined, which renders nothing.
  const isNew = (name: string) => names?.includes(name) || generic?.includes(name);
  // "void" discards the return value, because React would treat anything returned from an effect
  // as its cleanup.
  useEffect(() => void resumeSupportChat(), []);
  return (
    <>
      <AsideBoundary>{hasHost && <AnnouncementHost />}</AsideBoundary>
      <AsideBoundary>{asksForAward && <AwardCompanion />}</AsideBoundary>
      <AsideBoundary>{hasGuides && <GuidesCompanion />}</AsideBoundary>
      <AsideBoundary>{isNew(CONNECT_ANNOUNCEMENTS.TEAM_CHAT_TOUR) && <TeamChatTour />}</AsideBoundary>
      <AsideBoundary>{editBillingInfo && <ZeroBalanceWatch />}</AsideBoundary>
      <AsideBoundary>{hasReceptionist && <ReceptionistWatch />}</AsideBoundary>
      <AsideBoundary>
        {country === 'SA' && editBillingInfo && <MissingBillingDetailsNotification />}
      </AsideBoundary>
      <AsideBoundary>{country === 'FR' && <Nf525Reminder />}</AsideBoundary>
      <AsideBoundary>{notifications && <NotificationTypesPolling />}</AsideBoundary>
      <AsideBoundary>{isPhoneApp() && <RateTheApp />}</AsideBoundary>
      {!hasGuides && <SurveyPrompt />}
    </>
  );
}
