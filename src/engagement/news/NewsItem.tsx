import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import type { Alert } from '#src/core/entities/Alert.ts';
import { patchAlertClickCount } from '#src/core/entities/alerts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { settings } from '#src/core/startup/settings.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { UnreadDot } from '#src/engagement/inbox/UnreadDot.tsx';
import { __ } from '#src/engagement/texts.ts';
import { leavesTheApp, newsLinkFrom } from './newsLinks.ts';

const body = css({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'start',
  gap: '100',
});
const dot = css({ position: 'absolute', insetBlockStart: '200', insetInlineEnd: '200' });

interface NewsArticleProps {
  qaType?: string;
  title: string;
  description?: string;
  buttonLabel?: string | null;
  defaultButtonLabel: string;
  image?: string | null;
  link?: string;
  openNewWindow?: boolean;
  handleAlertClick?: () => void;
  createdAt: string;
  isUnread?: boolean;
}

export function NewsArticle({
  qaType = 'news-item',
  title,
  description,
  buttonLabel,
  defaultButtonLabel,
  image,
  link,
  openNewWindow,
  handleAlertClick,
  createdAt,
  isUnread = false,
}: NewsArticleProps) {
  const target = link && { linkTo: link, target: openNewWindow ? '_blank' : '_self' };
  return (
    <Card qaType={qaType}>
      <Card.Section className={body}>
        {isUnread && <UnreadDot className={dot} />}
        {image && <Image src={image} alt={title} width="full" borderRadius="m" />}
        <Text
          as="h3"
          font="header-xs-semibold"
          qaType="activity-row-button-title"
          css={{ paddingInlineEnd: '300' }}
        >
          {title}
        </Text>
        <Text
          font="body-xs-regular"
          color="neutralFaded"
          css={{ '&::first-letter': { textTransform: 'uppercase' } }}
          qaType="activity-row-button-time-since-posted"
        >
          {createdAt}
        </Text>
        {description && (
          <Text font="body-s-regular" overflow="break" qaType="activity-row-button-body">
            {description}
          </Text>
        )}
        {(link || handleAlertClick) && (
          <Button
            variant="secondary"
            size="s"
            qaType="news-row-link"
            css={{ marginBlockStart: '50' }}
            onAction={handleAlertClick}
            {...target}
          >
            {buttonLabel || defaultButtonLabel}
          </Button>
        )}
      </Card.Section>
    </Card>
  );
}
NewsArticle.displayName = 'Quorvel.NewsArticle';

const isUnread = ({ createdAt, readAt }: Alert) => !readAt || Date.parse(createdAt) > Date.parse(readAt);

/** One piece of news. A link inside the application closes the drawer, so that its page is visible. */
export function NewsItem({ alert, closeDrawer }: { alert: Alert; closeDrawer: () => void }) {
  const { pathname, search } = useRouterLocation();
  const { ago } = useBusinessFormats();
  const { id, title, description, buttonLabel, imageCdnUrl, openNewWindow, createdAt } = alert;
  const link = alert.link
    ? newsLinkFrom(window.location.origin + pathname + search, alert.link, settings.APP_URL)
    : undefined;

  function follow() {
    if (link && !leavesTheApp(link)) closeDrawer();
    patchAlertClickCount(id, {}).catch(appErrorHandler());
  }
  return (
    <NewsArticle
      qaType="news-row-button"
      title={title}
      description={description}
      buttonLabel={buttonLabel}
      link={link}
      defaultButtonLabel={__('Learn more')}
      image={imageCdnUrl}
      openNewWindow={openNewWindow && !deviceDetails.platformDetails.isMobile()}
      handleAlertClick={link ? follow : undefined}
      createdAt={ago(createdAt)}
      isUnread={isUnread(alert)}
    />
  );
}
NewsItem.displayName = 'Quorvel.NewsItem';
