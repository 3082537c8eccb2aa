/*
 * Draws one request to join: who is asking, their message if there is one, and buttons to accept
 * or decline. It keeps no state and sends nothing; a button reports the chosen answer through
 * `onAction`, and the caller decides what follows. The list of open requests and the modal for a
 * single request both use it, by spreading a request into its props.
 */
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/team/texts.ts';
import type { TeamRequestToJoin } from './requestsToJoin.ts';

/**
 * What was pressed, not the status that is sent: accepting may first open a form, and declining
 * first asks for a message.
 */
export type RequestAnswer = 'accept' | 'decline';

interface RequestToJoinCardProps extends Pick<TeamRequestToJoin, 'userAccount' | 'message'> {
  /** If missing, the card can't be closed. */
  onClose?: () => void;
  /**
   * The result is passed on to the button. Both callers return a promise.
   */
  onAction: (answer: RequestAnswer) => unknown;
}

const column = css({ display: 'grid', gap: '300', padding: '250' });
/**
 * Aligned to the start, so the avatar and the close button stay at the top beside a long message.
 */
const person = css({ display: 'flex', alignItems: 'flex-start', gap: '200' });
/**
 * A flex item doesn't shrink below its content by default. With a minimum of zero, a long name or
 * email breaks within the card instead of pushing the close button out.
 */
const words = css({ flex: '1', minWidth: '0' });

/** A person who has asked to join, with their message and the possible answers. */
export const RequestToJoinCard = ({ userAccount, message, onClose, onAction }: RequestToJoinCardProps) => (
  <Card variant="outlined" borderRadius="l" qaType="request-to-join">
    <article aria-label={__('%{name} would like to join', { name: userAccount.fullName })} className={column}>
      <div className={person}>
        <Avatar
          size="l"
          firstName={userAccount.firstName}
          lastName={userAccount.lastName}
          src={userAccount.avatar?.thumbUrl}
        />
        <div className={words}>
          <Text font="body-m-semibold" overflow="break">
            {__('%{name} would like to join', { name: userAccount.fullName })}
          </Text>
          <Text color="neutralFaded" overflow="break">
            {userAccount.email}
          </Text>
          {message && (
            <Text overflow="break" css={{ marginBlockStart: '100' }}>
              <q>{message}</q>
            </Text>
          )}
        </div>
        {onClose && (
          <Button variant="tertiary" size="s" icon={CloseIcon} isLabelHidden onAction={onClose}>
            {__('Close')}
          </Button>
        )}
      </div>
      <ButtonGroup>
        <Button qaType="accept-request" onAction={() => onAction('accept')}>
          {__('Accept')}
        </Button>
        <Button variant="secondary" qaType="decline-request" onAction={() => onAction('decline')}>
          {__('Decline')}
        </Button>
      </ButtonGroup>
    </article>
  </Card>
);
