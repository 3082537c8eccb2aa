/*
 * Shows the reply to a review as a card with its author, date, text and visibility. The whole card
 * acts as a button that leads to the edit page, provided permittedAction lets the user through.
 * useAuthorName supplies the heading from the store and, if the employee isn't there, asks for the
 * record, which updates the card when it arrives.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { editReviewReplyPath } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { REVIEW_REPLY_DISPLAY_AS, REVIEW_REPLY_VISIBLE_FOR } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readEmployeesWithDeletedList } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ArrowBendDownRightIcon } from '#src/design-icons/ArrowBendDownRightIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ShowMore } from '#src/shared-ui/texts/ShowMore.tsx';
import type { AppointmentReviewReply } from './AppointmentReview.ts';

/**
 * The relative position makes the card the box that `cover` fills; without it the button would
 * stretch over some outer element. The zero minimum lets the column shrink below its content, so
 * that a long name is cut instead of widening the card.
 */
const paper = css({
  ...tintedGround,
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '100',
  paddingBlock: '150',
  paddingInline: '200',
  borderRadius: 'l',
  background: 'background.pageFaded',
  _hover: { background: 'background.neutralFaded' },
});
// The button covers the card but lies under "Show more", since a control can't contain another one.
const cover = css({ position: 'absolute', inset: '0', borderRadius: 'l', cursor: 'pointer' });
/**
 * Presses on the text fall through to what lies beneath it, while links and buttons inside the
 * text take their own. A new kind of control within the text has to be added to this selector to
 * work.
 */
const words = css({ pointerEvents: 'none', '& :is(a, button, [role=button])': { pointerEvents: 'auto' } });

/** Also finds people who have left the team. */
function useAuthorName({ displayAs, employee, location }: AppointmentReviewReply) {
  // A reply may come without an employee. Then nothing is requested below, and the name may be
  // undefined.
  const id = employee?.id;
  const stored = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, id));
  // The effect depends on this boolean, not on the record, so an update to a loaded employee
  // doesn't make it run again. It asks anew only when the id changes or the record disappears.
  const isKnown = Boolean(stored);
  useEffect(() => {
    // If they can't be loaded, the name that came with the reply is shown.
    if (id && !isKnown) readEmployeesWithDeletedList({ employeeIds: [id] }).catch(() => {});
  }, [id, isKnown]);
  // A business reply shows the location's name even if the employee is known. Otherwise the stored
  // name goes before the one sent with the reply, so a renamed employee appears under the current
  // name.
  return displayAs === REVIEW_REPLY_DISPLAY_AS.BUSINESS
    ? __('%{locationName} ', { locationName: location?.name ?? '' })
    : (stored?.name ?? employee?.name);
}

interface ReplyItemProps {
  reviewId: string;
  reply: AppointmentReviewReply;
  /**
   * Changes how the edit page is opened and adds "preview-" to the data-qa value.
   */
  fromPreview?: boolean;
  /**
   * Makes the caption read as client-only, whatever the reply's own setting.
   */
  isLocationDeleted?: boolean;
}

/** The reply under a review. A press opens it for editing. */
export function ReplyItemDeprecated({
  reviewId,
  reply,
  fromPreview = false,
  isLocationDeleted = false,
}: ReplyItemProps) {
  const { appointmentReviewReply: mayReply } = usePermissions();
  const { weekdayAndTime } = useBusinessFormats();
  const author = useAuthorName(reply);
  // Both ways of moving lead to the same path, which is built from the review's id and not from
  // the reply's.
  const edit = permittedAction(mayReply, () =>
    (fromPreview ? redirectTo : navigateTo)(editReviewReplyPath(reviewId)),
  );
  // A MARKETPLACE reply of a deleted location is captioned "Visible only for client", since both
  // conditions must hold.
  const isPublic = reply.visibleFor === REVIEW_REPLY_VISIBLE_FOR.MARKETPLACE && !isLocationDeleted;

  // The text is the key of ShowMore, so an edited reply mounts it afresh and doesn't inherit the
  // expanded state of the old text. The 21 passed to it and the 21px line height of the text are
  // one measure and have to change together. The date is that of the last update, or of the
  // creation if there was none.
  return (
    <div className={paper} data-qa={`${fromPreview ? 'preview-' : ''}reply-item-deprecated-${reply.id}`}>
      <button type="button" className={cover} aria-label={__('Edit reply')} onClick={edit} />
      <Flex alignItems="center" gap="100">
        <ArrowBendDownRightIcon size="m" />
        <Text font="body-s-semibold" overflow="ellipsis" qaType="display-name" css={{ flex: '1' }}>
          {author}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded" qaType="reply-date">
          {weekdayAndTime(reply.updatedAt ?? reply.createdAt)}
        </Text>
      </Flex>
      <ShowMore
        key={reply.text}
        className={words}
        lineClamp={2}
        lineHeight={21}
        showMoreText={<span data-qa="show-more-text">{__('Show more')}</span>}
        showLessText={<span data-qa="show-less-text">{__('Show less')}</span>}
      >
        <Text
          font="body-s-regular"
          preWrap
          overflow="break"
          dir="auto"
          qaType="reply-text"
          css={{ lineHeight: '[21px]' }}
        >
          {reply.text}
        </Text>
      </ShowMore>
      <Text font="body-xs-regular" color="neutralFaded" qaType="reply-caption">
        {isPublic ? __('Visible on Quorvel marketplace') : __('Visible only for client')}
      </Text>
    </div>
  );
}
ReplyItemDeprecated.displayName = 'Customers.ReplyItemDeprecated';
