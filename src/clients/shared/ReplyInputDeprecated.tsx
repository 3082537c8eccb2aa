/*
 * Lets an employee write or edit the reply to a review: under whose name it appears, its text, and
 * whether the marketplace shows it. The submit button is outside, so `save` is registered with
 * FeedInputSubmitContext after each render. `save` stops at blank text; otherwise `write` reads
 * the stored reply, joins it with the user's version and the starting version, and saves the
 * result. A failure on that path goes to handleSubmitError, a finished save to
 * handleSubmitCallback.
 */
import { type RefObject, use, useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { readReply, type ReplyAttributes, saveReply } from '#src/clients/reviews/reviewReplies.ts';
import { __ } from '#src/clients/texts.ts';
import {
  REVIEW_REPLY_DISPLAY_AS as AS,
  REVIEW_REPLY_MAX_LENGTH,
  REVIEW_REPLY_VISIBLE_FOR as FOR,
} from '#src/clients/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useAvatarImage } from '#src/core/entities/useAvatarImage.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { FeedInputSubmitContext } from '#src/shared-ui/feeds/FeedInputContext.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import type { AppointmentReviewReply as Reply } from './AppointmentReview.ts';

function LocationPicture({ locationId = '' }: { locationId?: string }) {
  const image = useSelector((state: StoreState) => locationSelectors.getLocationAvatar(state, locationId));
  const [address, isReady] = useAvatarImage(image, 'm', false);
  const look = { size: 'm', qaType: 'reply-location-avatar' } as const;
  // The storefront icon stands in until the picture has an address and is ready, and it stays when
  // there is no picture. Both share `look`, so the swap keeps the size.
  return address && isReady ? (
    <ImageThumbnail {...look} src={address} alt="" />
  ) : (
    <IconThumbnail {...look} icon={StorefrontIcon} variant="accentBackground" />
  );
}

interface ReplyInputProps {
  reviewId: string;
  /** The id of the reply being edited. */
  replyId?: string;
  /**
   * Read only for the picture: its location or employee decides whose avatar appears. The text and
   * the settings come from the initial values below.
   */
  reply?: Reply;
  locationName: string;
  isLocationPublished: boolean;
  /**
   * This and the next two props fill the state at the first render. Passing other values later
   * doesn't change what is already typed or chosen.
   */
  initialValue?: string;
  initialDisplayAs?: Reply['displayAs'];
  initialVisibleFor?: Reply['visibleFor'];
  /**
   * Used for the picture when `reply` brings no location id, as with a new reply.
   */
  initialLocationId?: string;
  /** Set it to true to leave without a warning after saving or deleting. */
  intentionalNavigationRef?: RefObject<boolean>;
  /**
   * Runs after the save has succeeded, not when the join was called off.
   */
  handleSubmitCallback?: () => void;
  /**
   * Gets whatever made reading, joining or saving fail. Blank text isn't reported here but with a
   * toast.
   */
  handleSubmitError: (error: unknown) => void;
}

/** The field for writing a reply. The `FeedInputSubmitProvider` round it has the button. */
export function ReplyInputDeprecated({
  reviewId,
  replyId,
  reply,
  locationName,
  isLocationPublished,
  initialValue = '',
  initialDisplayAs = AS.EMPLOYEE,
  initialVisibleFor = FOR.MARKETPLACE,
  initialLocationId,
  intentionalNavigationRef,
  handleSubmitCallback,
  handleSubmitError,
}: ReplyInputProps) {
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  // Kept from the first render, so the prompt goes on comparing with the form's own path after the
  // history has moved.
  const [ownPath] = useState(() => currentHistory().location.pathname);
  // The state as the user first saw it, frozen because there is no setter. The join needs it as
  // the common starting point: a field that differs from it in `mine` was changed here, one that
  // differs in `stored` was changed elsewhere.
  const [before] = useState({
    text: initialValue,
    displayAs: initialDisplayAs,
    visibleFor: initialVisibleFor,
  });
  const [text, setText] = useState(initialValue);
  // Set by a blank save and never set back. The field also checks that the text is still blank, so
  // typing removes the error and clearing the field brings it back.
  const [isMissing, setIsMissing] = useState(false);
  const field = useRef<HTMLTextAreaElement>(null);
  const [displayAs, setDisplayAs] = useState(initialDisplayAs);
  const [chosenFor, setChosenFor] = useState(initialVisibleFor);
  // An unpublished location forces the client-only value without overwriting the choice. With
  // MARKETPLACE chosen and isLocationPublished false, CUSTOMER is saved and the checkbox is ticked
  // and disabled; if the location becomes published, MARKETPLACE counts again.
  const visibleFor = isLocationPublished ? chosenFor : FOR.CUSTOMER;

  const asMyself = __('Reply as myself');
  const asLocation = __('Reply as %{locationName}', { locationName });
  // One table serves both settings, because the join looks words up by value alone. No display
  // value may therefore equal a visibility value.
  const choices: Record<string, string> = {
    [AS.EMPLOYEE]: asMyself,
    [AS.BUSINESS]: asLocation,
    [FOR.MARKETPLACE]: __('Visible on Quorvel marketplace'),
    [FOR.CUSTOMER]: __('Visible only for client'),
  };
  // Names the fields for the join. The text needs just a label, while the settings also get
  // readable words for their stored values.
  const joinWithStored = useJoinWithStored<ReplyAttributes>((name, value) =>
    name === 'text' ? { label: __('Your reply') } : { label: __('Settings'), words: choices[String(value)] },
  );
  async function write() {
    const mine = { text: text.trim(), displayAs, visibleFor };
    // Somebody else may have answered in the meantime.
    const stored = (await readReply(reviewId)) ?? before;
    // With no stored reply, `stored` is `before` itself, so only the user's own changes stand out.
    const joined = await joinWithStored({ before, mine, stored });
    // Without a joined result nothing is saved and no callback runs, so the user's text stays in
    // the form.
    if (!joined) return;
    // Awaited so that the callback can't run before the reply is stored; a rejection skips it and
    // ends in the catch inside `save`.
    await saveReply(reviewId, replyId, joined);
    handleSubmitCallback?.();
  }
  async function save() {
    // The blank check comes before any request. `write` trims the text as well, so "  Thanks " is
    // saved as "Thanks".
    if (text.trim()) return write().catch(handleSubmitError);
    setIsMissing(true);
    field.current?.focus();
    return toastService.addWarningToast(__('You need to add text to save the reply'));
  }
  const register = use(FeedInputSubmitContext);
  // There is no dependency list on purpose: `save` is a new function in each render and closes
  // over the current text and settings. Registered only once, it would submit the values of the
  // first render.
  useEffect(() => register(save));

  const isBusiness = displayAs === AS.BUSINESS;
  return (
    <Flex direction="vertical" gap="200">
      <Flex alignItems="center" gap="50">
        {isBusiness ? (
          <LocationPicture locationId={reply?.location?.id ?? initialLocationId} />
        ) : (
          <EmployeeAvatar
            employeeId={reply?.employee?.id ?? me?.id ?? ''}
            size="s"
            qaType="reply-employee-avatar"
          />
        )}
        <Dropdown
          qaType="reply-display-as"
          onAction={(key) => setDisplayAs(key === 'reply-as-business' ? AS.BUSINESS : AS.EMPLOYEE)}
          triggerComponent={(ref, props) => (
            <Button
              ref={ref}
              {...props}
              variant="tertiary"
              icon={ChevronDownIcon}
              iconPosition="right"
              qaType="reply-input-options"
              css={{ minWidth: '0', flexShrink: 1 }}
            >
              {isBusiness ? asLocation : asMyself}
            </Button>
          )}
        >
          <Dropdown.Item key="reply-as-myself" textValue={asMyself} qaType="reply-display-as-employee">
            <DropdownItems.Inline title={asMyself} />
          </Dropdown.Item>
          <Dropdown.Item key="reply-as-business" textValue={asLocation} qaType="reply-display-as-business">
            <DropdownItems.Inline title={asLocation} />
          </Dropdown.Item>
        </Dropdown>
      </Flex>
      <TextArea
        ref={field}
        required
        isError={isMissing && !text.trim()}
        label={__('Your reply')}
        placeholder={__('Add a reply...')}
        maxLength={REVIEW_REPLY_MAX_LENGTH}
        rows={4}
        dir="auto"
        qaType="feed-input-textarea"
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <Checkbox
        name="visibleFor"
        qaType="reply-visible-for"
        label={__('Hide this reply from Quorvel marketplace')}
        isChecked={visibleFor === FOR.CUSTOMER}
        isDisabled={!isLocationPublished}
        onChange={(event) => setChosenFor(event.target.checked ? FOR.CUSTOMER : FOR.MARKETPLACE)}
      />
      <UnsavedChangesPrompt
        promptWhen={text.trim() !== initialValue}
        basePath={ownPath}
        intentionalNavigationRef={intentionalNavigationRef}
      />
    </Flex>
  );
}
ReplyInputDeprecated.displayName = 'Customers.ReplyInputDeprecated';
