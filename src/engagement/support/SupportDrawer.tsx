/*
 * Builds the support drawer and decides which ways to help it offers. The settings decide first:
 * with a support service there are chat, telephone, email and popular articles, and without one
 * just the help centre and an email address, or a note that nothing is set up. The flag and the
 * telephone setting then narrow the choice. Rows for telephone and email move to subdrawers by
 * path, while the chat closes the drawer and goes on over the page.
 */
import { use } from 'react';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { buildMailtoLink } from '#src/core/paths/contactLinks.ts';
import { SUPPORT_DRAWER_PATHS } from '#src/core/paths/generalPaths.ts';
import { helpArticleUrl } from '#src/core/paths/helpLinks.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { settings } from '#src/core/startup/settings.ts';
import { FileSimpleIcon } from '#src/design-icons/FileSimpleIcon.tsx';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, n__ } from '#src/engagement/texts.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { EmailSupportView } from './EmailSupportView.tsx';
import { CodeUnavailableView, PhoneSupportView } from './PhoneSupportView.tsx';
import { PremiumSupportGraphqlProvider } from './premiumSupportClient.tsx';
import {
  PremiumSupportUnavailableNotice,
  usePremiumSupportStatus,
} from './PremiumSupportUnavailableNotice.tsx';
import { StartChatButton } from './StartChatButton.tsx';
import { kbPopularArticle } from './support.graphql.ts';
import {
  PremiumSupportDrawerFrame,
  PremiumSupportSkeleton,
  PremiumSupportSubdrawer,
  SUPPORT_EMAIL_PATH,
} from './supportFrames.tsx';
import { useAvailableAgents } from './useAvailableAgents.ts';

/**
 * Read once when the module loads, so a later change of the settings has no effect here.
 */
const { HELP_CENTRE_URL, PREMIUM_SUPPORT_API_URL, SUPPORT_CHAT_URL, SUPPORT_EMAIL_ADDRESS } = settings;
/**
 * The largest number of articles asked for. The list may be shorter.
 */
const ARTICLES = 4;

const chat = css({ display: 'grid', justifyItems: 'start', gap: '150', padding: '300' });

/** Shows who would answer, and starts the chat. */
function ChatCard() {
  // Passed to `StartChatButton` as `onStarted`, so it runs after the chat has opened. If starting
  // fails, the drawer stays and the other ways remain at hand.
  const { closeDrawer } = use(DrawerContext);
  const { agentsCount, agents, fetching, error } = useAvailableAgents();
  const isSomebodyThere = agentsCount > 0;

  // The order of the checks matters. A known count wins even while a new one is loading, so the
  // line doesn't flicker: 1 gives the singular text and 3 the plural. "No one" needs a finished
  // request without an error. After an error the result is false, and the line is left out.
  function whoIsThere() {
    if (isSomebodyThere)
      return n__('%{count} specialist is here for you', '%{count} specialists are here for you', agentsCount);
    if (fetching) return __('Checking who’s available…');
    // An unknown number doesn't mean nobody: the chat itself will say.
    return !error && __('No one is available right now. Leave a message, or browse the articles below.');
  }
  const who = whoIsThere();
  return (
    <Card variant="outlined">
      <div className={chat}>
        {fetching && !isSomebodyThere && <Skeleton width={128} height={40} />}
        {isSomebodyThere && (
          <Flex gap="50">
            {agents.map(({ fullname }) => {
              // Takes the first two words: a name of three words loses its third here, and a
              // single word leaves `lastName` undefined. The full name is still the alternative
              // text and also serves as the key, so it should be unique among the agents shown.
              const [firstName, lastName] = fullname.split(' ');
              return (
                <Avatar key={fullname} size="m" alt={fullname} firstName={firstName} lastName={lastName} />
              );
            })}
          </Flex>
        )}
        <div>
          <Text font="body-m-semibold">{__('Chat with a specialist')}</Text>
          {who && <Text color="neutralFaded">{who}</Text>}
        </div>
        {/* Closes the drawer, because the answer is needed on the page below. */}
        <StartChatButton onStarted={closeDrawer} />
      </div>
    </Card>
  );
}

/**
 * An extra below the ways to reach somebody, so it shows neither loading nor failure: the section
 * is simply absent until there are articles.
 */
function PopularArticles() {
  // The language is part of the variables, so the articles are asked for in the one the person
  // uses.
  const [{ data }] = useGatewayQuery({
    query: kbPopularArticle,
    variables: { locale: getCurrentLanguage(), limit: ARTICLES },
  });
  // Covers loading and failure alike, since `data` is missing in both.
  const articles = data?.kbPopularArticle.kb_articles ?? [];
  if (!articles.length) return null;
  // The link joins the category's slug and the article's own: "billing" and "refunds" give
  // "billing/refunds". Without a category the missing part is filtered out, which leaves "refunds"
  // and no stray slash at the front.
  return (
    <section>
      <CardHead title={__('Popular articles')} />
      {articles.map(({ id, slug, title, previewDescription, subCategory }) => (
        <RowLink
          key={id}
          icon={FileSimpleIcon}
          label={title}
          description={previewDescription}
          linkTo={helpArticleUrl([subCategory?.category?.slug, slug].filter(Boolean).join('/'))}
          isExternal
        />
      ))}
    </section>
  );
}

function WaysToSpecialists() {
  const { navigateToInDrawer } = useDrawerNavigation();
  const { fetching, isPhoneSupportEnabled, isUnavailable } = usePremiumSupportStatus();
  // Waits for the telephone setting, so that the row for calling doesn't push the others down
  // after they have appeared.
  if (fetching) return <PremiumSupportSkeleton />;
  // While the flag is on, chat and telephone go and the notice explains why. Otherwise chat needs
  // its own address in the settings, and telephone needs to be enabled. The email row has no
  // condition, so there is at least one way left in each case.
  return (
    <>
      <PremiumSupportUnavailableNotice />
      {SUPPORT_CHAT_URL && !isUnavailable && <ChatCard />}
      <div>
        {isPhoneSupportEnabled && !isUnavailable && (
          <RowLink
            icon={PhoneIcon}
            label={__('Call us')}
            description={__('Get a code so we know it’s you')}
            qaType="support-phone"
            onAction={() => navigateToInDrawer(SUPPORT_DRAWER_PATHS.PHONE)}
          />
        )}
        <RowLink
          icon={MailIcon}
          label={__('Send an email')}
          description={__('We reply within a day')}
          qaType="support-email"
          onAction={() => navigateToInDrawer(SUPPORT_EMAIL_PATH)}
        />
        <HelpCentre />
      </div>
    </>
  );
}

/**
 * Without an address this returns the missing setting itself, which React renders as nothing. That
 * lets both lists include it without a check.
 */
const HelpCentre = () =>
  HELP_CENTRE_URL && (
    <RowLink
      icon={LifebuoyIcon}
      label={__('Help center')}
      description={__('Guides and answers, available at any time')}
      linkTo={HELP_CENTRE_URL}
      isExternal
    />
  );

/** Shown if the page's settings name no support service. */
const WaysWithoutSpecialists = () =>
  HELP_CENTRE_URL || SUPPORT_EMAIL_ADDRESS ? (
    <div>
      <HelpCentre />
      {SUPPORT_EMAIL_ADDRESS && (
        <RowLink
          icon={MailIcon}
          label={__('Email us')}
          description={SUPPORT_EMAIL_ADDRESS}
          linkTo={buildMailtoLink({ to: SUPPORT_EMAIL_ADDRESS })}
          target="_self"
          isExternal
        />
      )}
    </div>
  ) : (
    <EmptyState
      about="news"
      isWhole
      header={__('Support isn’t set up yet')}
      description={__('Ask your administrator for help.')}
    />
  );

/**
 * Each view belongs to one path, and `navigateToInDrawer` with the same path brings it up. The
 * rows above lead to email and telephone; no row leads to the view for a missing code, because it
 * is the outcome of a failed request for one.
 */
const Views = () => (
  <>
    <PremiumSupportSubdrawer path={SUPPORT_EMAIL_PATH} title={__('Send an email')}>
      <EmailSupportView />
    </PremiumSupportSubdrawer>
    <PremiumSupportSubdrawer path={SUPPORT_DRAWER_PATHS.PHONE} title={__('Call us')}>
      <PhoneSupportView />
    </PremiumSupportSubdrawer>
    <PremiumSupportSubdrawer path={SUPPORT_DRAWER_PATHS.CODE_UNAVAILABLE} title={__('No support code')}>
      <CodeUnavailableView />
    </PremiumSupportSubdrawer>
  </>
);

/**
 * The address of the support service decides three times: which list of ways shows, whether
 * articles may appear, and whether the subdrawers exist at all. Articles also need the help
 * centre, since their links lead there.
 */
const WorkspaceSupportDrawer = () => (
  <PremiumSupportDrawerFrame backLinkText={__('Help and support')} qaType="support-drawer">
    <Drawer.View.Primary>
      <Drawer.HeaderFlow
        content={<Drawer.Title.Content title={__('Help and support')} />}
        suffix={<Drawer.HeaderFlow.Close />}
      />
      <Drawer.Body isPadded>
        {PREMIUM_SUPPORT_API_URL ? <WaysToSpecialists /> : <WaysWithoutSpecialists />}
        {PREMIUM_SUPPORT_API_URL && HELP_CENTRE_URL && <PopularArticles />}
      </Drawer.Body>
      {PREMIUM_SUPPORT_API_URL && <Views />}
    </Drawer.View.Primary>
  </PremiumSupportDrawerFrame>
);

/** The ways to somebody who can help, without leaving the page. */
export default function WorkspaceSupportDrawerWrapperWithGraphql() {
  // Hooks see only the providers above their component. The drawer is therefore a component of its
  // own inside the provider, so that the queries within it can use the provider's client.
  return (
    <PremiumSupportGraphqlProvider>
      <WorkspaceSupportDrawer />
    </PremiumSupportGraphqlProvider>
  );
}
