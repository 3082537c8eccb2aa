import { type ReactNode, use } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { getAlertsList } from '#src/core/entities/alerts.ts';
import { NewsDrawerContext } from '#src/core/notices/NewsDrawerContext.ts';
import { HELP_CENTER_LINKS, OUTSIDE_LINKS } from '#src/core/paths/helpLinks.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { settings } from '#src/core/startup/settings.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { ListNumberedIcon } from '#src/design-icons/ListNumberedIcon.tsx';
import { PlayCircleIcon } from '#src/design-icons/PlayCircleIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { getOnboardingFlow } from '#src/engagement/account-setup/onboardingSelectors.ts';
import { GetTheAppButton } from '#src/engagement/announcements/GetTheAppButton.tsx';
import { NewsItem } from '#src/engagement/news/NewsItem.tsx';
import { useNewsPages } from '#src/engagement/news/useNewsPages.ts';
import {
  ONBOARDING_CHECKLIST_PATHS,
  onboardingChecklistDrawerUrl,
  onboardingGuidesDrawerUrl,
} from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';

const NEWEST = 2;

const ARTICLES = [
  [__('Appointment statuses'), HELP_CENTER_LINKS.APPOINTMENT_STATUSES],
  [__('Your service menu'), HELP_CENTER_LINKS.SERVICE_MENU],
  [__('Deposits and cancellation fees'), HELP_CENTER_LINKS.PAYMENT_POLICY],
  [__('Correcting a sale'), HELP_CENTER_LINKS.EDITING_SALES],
  [__('Gift cards'), HELP_CENTER_LINKS.GIFT_CARDS],
  [__('Client segments'), HELP_CENTER_LINKS.CLIENT_SEGMENTS],
] as const;

const section = css({ display: 'grid', gap: '200' });

const Section = ({ title, action, children }: { title: string; action?: ReactNode; children: ReactNode }) => (
  <section className={section}>
    <CardHead title={title} action={action} />
    {children}
  </section>
);

function News() {
  const { closeDrawer } = use(DrawerContext);
  const { openDrawer } = use(NewsDrawerContext);
  const alerts = useSelector(getAlertsList).slice(0, NEWEST);
  const { isLoading, error, retry } = useNewsPages();
  const showAll = () => {
    closeDrawer();
    openDrawer?.();
  };
  if (!alerts.length && !isLoading && !error) return null;
  return (
    <Section title={__('News')} action={<LinkButton onAction={showAll}>{__('Show all')}</LinkButton>}>
      {!alerts.length && (error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={160} />)}
      {alerts.map((alert) => (
        <NewsItem key={alert.id} alert={alert} closeDrawer={closeDrawer} />
      ))}
    </Section>
  );
}

function Guides() {
  const isLedThroughFirstSteps = Boolean(useSelector(getOnboardingFlow));
  const { manageProviderOnboardingDrawer } = usePermissions();
  return (
    <Section title={__('Guides')}>
      <div>
        {isLedThroughFirstSteps && manageProviderOnboardingDrawer && (
          <RowLink
            icon={ListNumberedIcon}
            label={__('Your first steps')}
            onAction={() => navigateTo(onboardingGuidesDrawerUrl())}
          />
        )}
        <RowLink
          icon={CheckCircleIcon}
          label={__('Set-up checklist')}
          onAction={() => navigateTo(onboardingChecklistDrawerUrl())}
        />
        {settings.PROFESSIONALS_VIDEO_URL && (
          <RowLink
            icon={PlayCircleIcon}
            label={__('Quorvel for professionals')}
            onAction={() => navigateTo(getModalRouteUrl(ONBOARDING_CHECKLIST_PATHS.VIDEO_SEGMENT)())}
          />
        )}
      </div>
    </Section>
  );
}

const PhoneApp = () => (
  <Section title={__('Quorvel on your phone')}>
    <Flex alignItems="center" justifyContent="space-between" gap="200">
      <GetTheAppButton platformIdentification={deviceDetails.platformDetails} />
    </Flex>
  </Section>
);

/** What is new, where to read on, and the way to the app. */
export default function InfoHubDrawer() {
  const { closeDrawer } = use(DrawerContext);
  const articles = ARTICLES.filter(([, address]) => address);
  return (
    <Drawer isOpen onClose={closeDrawer} aria-label={__('Info hub')}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('Info hub')} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded css={{ paddingBlockStart: '0', gap: '500' }}>
          <News />
          {articles.length > 0 && (
            <Section title={__('Help')}>
              <div>
                {articles.map(([label, address]) => (
                  <RowLink key={label} icon={LifebuoyIcon} label={label} linkTo={address} isExternal />
                ))}
              </div>
            </Section>
          )}
          <Guides />
          {OUTSIDE_LINKS.storeRedirect && !isPhoneApp() && <PhoneApp />}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
