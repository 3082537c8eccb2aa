/*
 * Presents one type of automated message: its name, status and actions, with the channel previews
 * or the sent messages below. Both the type and the open tab are read from the route, so changing
 * tabs is a redirect and not a change of state. The head is drawn from fixed words at once and
 * gains status, description and further actions when the record arrives. The modals for disabling
 * and removing are mounted at page level, outside the part that depends on the record.
 */
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { __ } from '#src/communication/texts.ts';
import { type ClientNotificationType, NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { AUTOMATED_MESSAGES_PATHS, automatedMessageOverviewPath } from '#src/marketing/paths.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { ChannelPreviews } from './ChannelPreviews.tsx';
import { ClientNotificationTypesV3 } from './ClientNotificationTypesV3.ts';
import { MESSAGE_TYPES, toUrlKey, typeOfUrlKey } from './messageTypes.ts';
import { MessagesHistory } from './MessagesHistory.tsx';
import { StatusBadge } from './StatusBadge.tsx';
import { actionsOf, configure } from './typeActions.ts';
import { DisableMessageModal, RemoveMessageModal } from './typeQuestions.tsx';

const read = clientNotificationsApi.readNotificationTypesV3ByType;

/**
 * The keys are the tab names used in the path, and their order is the order on screen. The labels
 * are functions, so they are looked up at render and not when the module loads.
 */
const TABS = { preview: () => __('Preview'), history: () => __('History') };

/**
 * Used for known and unknown types alike, so there is a way back even when the key in the path
 * means nothing.
 */
const Back = () => (
  <WayBack
    qaType="automated-messages-back-button"
    onAction={() => navigateBack(AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT, { strict: true })}
  >
    {__('Automated messages')}
  </WayBack>
);

function MessageType({ typeId }: { typeId: ClientNotificationType }) {
  const { data: type, error, retry } = useRecord(ClientNotificationTypesV3, typeId, read);
  // Comes from the id and not from the record, which is why the name can stand there while the
  // record is still loading.
  const { name, description } = MESSAGE_TYPES[typeId];
  // A missing or unknown tab falls back to the preview, so `tab` is a valid key for the rail in
  // any case.
  const tab = useRouteParams().tab === 'history' ? 'history' : 'preview';
  function content() {
    // Tested before the tab, so a record that can't be read replaces the history as well.
    if (error) return <LoadFailure error={error} onRetry={retry} />;
    // The history needs the id alone and starts its own read, so it doesn't wait for the record as
    // the previews do.
    if (tab === 'history') return <MessagesHistory type={typeId} />;
    return type ? <ChannelPreviews type={type} /> : <Skeleton height={480} css={{ borderRadius: 'l' }} />;
  }
  // Editing has its own button in the head, so it is taken out here, along with empty entries. The
  // result is undefined until the record is there and may be an empty list; the menu is left out
  // in both cases.
  const others = type && actionsOf(type).filter((action) => action && action.key !== 'edit');
  return (
    <>
      <PageHead
        qaType="page-header"
        trail={<Back />}
        title={name()}
        status={type && <StatusBadge isEnabled={type.status === NOTIFICATION_STATUS.ENABLED} />}
        description={type && description(type)}
      >
        {others && others.length > 0 && <ActionsMenu label={name()} actions={others} />}
        <HeadButton icon={EditIcon} onAction={() => configure(typeId)}>
          {__('Edit')}
        </HeadButton>
      </PageHead>
      <TabRail
        aria-label={name()}
        renderPanel="none"
        selectedKey={tab}
        onSelectionChange={(key) => redirectTo(automatedMessageOverviewPath(toUrlKey(typeId), String(key)))}
      >
        {Object.entries(TABS).map(([key, title]) => (
          <TabRail.Tab key={key} title={title()} />
        ))}
      </TabRail>
      {content()}
    </>
  );
}

/** One kind of automated message, with all that has gone out. */
export default function MessageTypeOverviewPage() {
  // The id also serves as the `key` of `MessageType`: moving to another type mounts it afresh, so
  // no state of the previous type is carried over.
  const typeId = typeOfUrlKey(useRouteParams().type);
  return (
    <PageFrame>
      {typeId ? (
        <MessageType key={typeId} typeId={typeId} />
      ) : (
        <>
          <PageHead trail={<Back />} title={__('Automated message')} />
          <LoadFailure error={GONE} onRetry={() => {}} />
        </>
      )}
      <DisableMessageModal.Route />
      <RemoveMessageModal.Route />
      <CutUnknownWords />
    </PageFrame>
  );
}
