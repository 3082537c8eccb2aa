import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { getOnboardingFlow } from '#src/engagement/account-setup/onboardingSelectors.ts';
import SurveyPrompt from '#src/engagement/surveys/SurveyPrompt.tsx';

const AnnouncementHost = loadableWithRetry(
  () => import('#src/engagement/announcements/AnnouncementHost.tsx'),
);
const GuidesCompanion = loadableWithRetry(() => import('#src/engagement/guides/GuidesCompanion.tsx'));
const MissingBillingDetailsNotification = loadableWithRetry(
  () => import('#src/settings/shared/MissingBillingDetailsNotification.tsx'),
);
const NotificationTypesPolling = loadableWithRetry(() => import('./NotificationTypesPolling.tsx'));
const RateTheApp = loadableWithRetry(() => import('#src/engagement/rate-the-app/RateTheApp.tsx'));

/** What accompanies a person through the day and speaks up by itself. Each loads only for whom it concerns. */
export default function Companions() {
  const hasNames = featureAnnouncementsStore(({ names }) => Boolean(names?.length));
  const [hasHost, setHasHost] = useState(hasNames);
  if (hasNames && !hasHost) setHasHost(true);
  const { editBillingInfo, notifications, manageProviderOnboardingDrawer } = usePermissions();
  const isSaudi = useSelector(providerSelectors.getProviderCountryCode) === 'SA';
  const flow = useSelector(getOnboardingFlow);
  const hasGuides =
    manageProviderOnboardingDrawer && Boolean(flow?.hasOpenGuides && flow.allMandatoryStepsCompleted);
  return (
    <>
      <AsideBoundary>{hasHost && <AnnouncementHost />}</AsideBoundary>
      <AsideBoundary>{hasGuides && <GuidesCompanion />}</AsideBoundary>
      <AsideBoundary>{isSaudi && editBillingInfo && <MissingBillingDetailsNotification />}</AsideBoundary>
      <AsideBoundary>{notifications && <NotificationTypesPolling />}</AsideBoundary>
      <AsideBoundary>{isPhoneApp() && <RateTheApp />}</AsideBoundary>
      {!hasGuides && <SurveyPrompt />}
    </>
  );
}
