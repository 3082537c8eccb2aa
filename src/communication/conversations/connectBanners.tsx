// Notices between the messages and the place to write.
import type { ReactNode } from 'react';
import { __ } from '#src/communication/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { cx, recipe, css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';

/**
 * The ai variant is empty because its background is a picture that depends on the theme, which
 * ConnectBanner sets as an inline style. The backgroundSize in the base makes that picture cover
 * the banner at any width.
 */
const look = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '100',
    minHeight: '500',
    paddingBlock: '75',
    paddingInline: '200',
    borderRadius: 'l',
    textStyle: 'body.s.regular',
    color: 'foreground.neutral',
    backgroundSize: 'cover',
  },
  variants: {
    variant: {
      ai: {},
      error: { background: 'background.dangerFaded' },
      neutral: { background: 'background.page', border: '1px solid var(--color-border-neutral)' },
    },
  },
});
/**
 * A flex item does not shrink below its content's minimum width unless minWidth is 0; with it,
 * long text wraps beside the action instead of pushing it out.
 */
const words = css({ flex: '1 1 0', minWidth: '0' });

/**
 * The variant sets the background and the colour of the icon. Icon and action may be left out, and
 * the text then takes the free width.
 */
interface ConnectBannerProps {
  variant: 'ai' | 'error' | 'neutral';
  text: ReactNode;
  icon?: DesignIconComponent;
  action?: ReactNode;
  className?: string;
  qaType: string;
}

/**
 * The common frame of the four banners that follow: an optional icon, the text and an optional
 * action in one row. It keeps no state about the conversation, so the caller decides which banner
 * is shown and when it goes away.
 */
function ConnectBanner({ variant, text, icon: ItsIcon, action, className, qaType }: ConnectBannerProps) {
  // Hooks have to run in the same order on each render, so the theme is read for every variant
  // although only ai uses the picture.
  const { theme } = useTheme({ observe: true });
  const picture = GRADIENT_IMAGES[theme === 'dark' ? 'dark' : 'light'].roseEmbrace;
  return (
    <div
      className={cx(look({ variant }), className)}
      style={variant === 'ai' ? { backgroundImage: `url("${picture}")` } : undefined}
      data-qa={qaType}
    >
      {ItsIcon && <ItsIcon color={variant === 'error' ? 'danger' : undefined} />}
      <span className={words}>{text}</span>
      {action}
    </div>
  );
}

/**
 * The counterpart of HumanLeadingBanner. Taking over only calls onTakeOver; the banner does not
 * replace itself, so the caller has to render the other one once the conversation has changed
 * hands.
 */
export const AiLeadingBanner = ({ onTakeOver }: { onTakeOver: () => unknown }) => (
  <ConnectBanner
    variant="ai"
    qaType="ai-leading-banner"
    text={__('DI Vezavoriz is handling the conversation')}
    action={
      <Link
        variant="quiet"
        text={__('Take over')}
        onAction={onTakeOver}
        qaType="ai-leading-banner-take-over"
      />
    }
  />
);

/**
 * The name is a placeholder inside the whole sentence, so a translation can put it where its
 * grammar needs it.
 */
export const NoAnswersBanner = ({ name }: { name: string }) => (
  <ConnectBanner
    variant="neutral"
    icon={WarningCircleIcon}
    qaType="no-answers-banner"
    text={__('Client messages are disabled. %{name} can read your messages but can’t reply.', {
      name,
    })}
  />
);

export const HumanLeadingBanner = ({ onResume }: { onResume: () => unknown }) => (
  <ConnectBanner
    variant="neutral"
    qaType="human-leading-banner"
    text={__('DI Vezavoriz responses paused')}
    action={
      <Link variant="quiet" text={__('Resume')} onAction={onResume} qaType="human-leading-banner-resume" />
    }
  />
);

/**
 * The error variant colours both the background and the icon as danger, so the icon needs no
 * colour of its own here.
 */
export const ContactDetailsBanner = ({ onAddContactDetails }: { onAddContactDetails: () => unknown }) => (
  <ConnectBanner
    variant="error"
    icon={WarningCircleIcon}
    qaType="contact-details-banner"
    text={__('Client contact information required')}
    action={
      <Link
        variant="quiet"
        text={__('Add details')}
        onAction={onAddContactDetails}
        qaType="contact-details-banner-add-button"
      />
    }
  />
);

const centered = css({
  paddingBlock: '100',
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
  textAlign: 'center',
  textWrap: 'balance',
});

/**
 * Without a help address the sentence stands alone. The space before the link is written out
 * because JSX drops the line break between the two.
 */
export const BlockedConversationBanner = () => (
  <p className={centered} data-qa="blocked-conversation-banner">
    {__('This client is blocked and won’t be able to message you.')}{' '}
    {HELP_CENTER_LINKS.BLOCKED_CLIENTS && (
      <Link
        isExternal
        linkTo={HELP_CENTER_LINKS.BLOCKED_CLIENTS}
        text={__('Learn more')}
        qaType="blocked-conversation-banner-learn-more"
      />
    )}
  </p>
);

/**
 * Gives the notice a filled, rounded box of at least a fixed height, unlike the plain centred text
 * of the blocked notice.
 */
const placeholder = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '75',
  minHeight: '600',
  paddingInline: '200',
  borderRadius: 'l',
  background: 'background.neutralFaded',
  textStyle: 'body.s.regular',
  textAlign: 'center',
});

/** Shown instead of the composer. */
export const ViewOnlyComposerPlaceholder = () => (
  <p className={placeholder} data-qa="view-only-composer-placeholder">
    <LockIcon size="s" />
    {__('Your role has view-only access to client messages')}
  </p>
);
