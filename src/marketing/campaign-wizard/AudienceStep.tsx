/*
 * Asks who should get a campaign: a segment, or clients picked one by one. The saved audience and
 * the list of segments load side by side, and the form starts afresh once both are there. Inside
 * it, one field holds the choice and another the picked clients; the estimate of the reach follows
 * both. Two converters translate between these fields and what the API reads and stores. Going on
 * first checks that at least one client can be reached, while leaving with a draft skips that
 * check.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { PredefinedSegmentIcon } from '#src/clients/shared/PredefinedSegmentIcon.tsx';
import {
  BaseCreateSegmentModal,
  BaseDuplicateSegmentModal,
  BaseEditSegmentModal,
} from '#src/clients/shared/segmentModals.tsx';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import {
  estimateReach,
  readCampaignAudience,
  saveAudience,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { type AudienceSelection, CAMPAIGN_CHANNEL } from '#src/marketing/wire.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { AllClientsSelection } from './AllClientsSelection.tsx';
import { DEFAULT_AUDIENCE_SELECTION } from './audienceSelection.ts';
import { CampaignSegments } from './campaignSegments.graphql.ts';
import { CampaignStepForm } from './CampaignStepForm.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';
import { CreateCustomSegmentCard, SegmentItem } from './SegmentList.tsx';

/** Stands for a segment's id. */
const SINGLE_CLIENTS = 'clients';
const TYPING_PAUSE = 300;

interface Audience {
  /** A segment, or single clients. */
  choice: string;
  /**
   * Kept in the form even while a segment is chosen, so switching back to single clients finds the
   * earlier picks again. It is dropped in toChoice when a segment is saved.
   */
  selection: AudienceSelection;
}

const Fields = FormBinding.of<Audience>();

/**
 * A segment id wins; a selection without one means single clients; with neither, the choice is an
 * empty string, which the form treats as unanswered. Called with undefined while the audience
 * loads, it yields that empty choice and the default selection.
 */
const toAudience = ({
  segmentId,
  selection,
}: Partial<Awaited<ReturnType<typeof readCampaignAudience>>> = {}): Audience => ({
  choice: segmentId ?? (selection ? SINGLE_CLIENTS : ''),
  selection: selection ?? DEFAULT_AUDIENCE_SELECTION,
});

/**
 * The way back from toAudience. Single clients send an explicit null as the segment id along with
 * the selection; a segment sends its id alone. An empty choice would go out as an empty segment
 * id, so callers have to rule it out first.
 */
const toChoice = ({ choice, selection }: Audience) =>
  choice === SINGLE_CLIENTS ? { segmentId: null, selection } : { segmentId: choice };

/** Who may get it, and what to do if that is nobody. */
const CONSENT_WORDS = {
  email: {
    // These are functions so that the text is looked up when the step renders, not once when the
    // module loads.
    rule: () => __('Only clients who have agreed to marketing emails will get it.'),
    nobody: () =>
      __(
        'None of these clients can get marketing emails yet. They need an email address and have to agree first: when they book online, or when they tell you and you record it in their profile.',
      ),
  },
  sms: {
    rule: () => __('Only clients who have agreed to marketing text messages will get it.'),
    nobody: () =>
      __(
        'None of these clients can get marketing text messages yet. They need a mobile number and have to agree first: when they book online, or when they tell you and you record it in their profile.',
      ),
  },
};

const useAudience = () => Fields.useFormContext();

/** How many will get it. */
function Reach() {
  const { values } = useAudience();
  const { campaign } = useCampaignWizard();
  // Without a choice there is no question to ask, so undefined is passed instead.
  const { data, lastData } = useNewestRead(
    values.choice ? { campaignId: campaign.id, ...toChoice(values) } : undefined,
    estimateReach,
    TYPING_PAUSE,
  );
  // The previous figure stays in view while a new one is being read. A reach of 0 is shown too,
  // since the check below is against undefined.
  const reach = data ?? lastData;
  return (
    values.choice &&
    reach !== undefined && (
      <Text font="body-s-medium" noWrap qaType="audience-reach">
        {n__('%{count} client will get your message', '%{count} clients will get your message', reach)}
      </Text>
    )
  );
}

type Segments = ReturnType<typeof useSegments>['segments'];

function useSegments() {
  // Tells an answer with no segments apart from no answer yet: the list handed out alone would not
  // show the difference.
  const { data, ...state } = useNewestQuery(CampaignSegments, {});
  return { segments: nodesOf(data?.segmentDefinitions), isThere: data !== undefined, ...state };
}

/** An email campaign with text messages reaches whoever has either. */
function reachFieldOf({
  channel,
  multichannelSupport,
}: Pick<BlastMarketingCampaign, 'channel' | 'multichannelSupport'>) {
  // Has to come before the check of the channel: an email campaign that also sends text messages
  // would otherwise be counted by email addresses alone.
  if (multichannelSupport) return 'reachableCount';
  return channel === CAMPAIGN_CHANNEL.SMS ? 'reachableBySmsCount' : 'reachableByEmailCount';
}

function AudienceFields({ segments, reload }: { segments: Segments; reload: () => unknown }) {
  const { clientSegments } = usePermissions();
  const { campaign } = useCampaignWizard();
  // Names the size that is shown beside a segment, so the count fits the channels of this
  // campaign. The three modals get the same field.
  const sizeField = reachFieldOf(campaign);
  const { values, setFieldValue } = useAudience();
  const { value, error, setValue } = Fields.useFormField('choice', {
    validate: (choice: string) => (choice ? undefined : __('Choose who gets the message')),
  });
  // Runs after a segment was created, duplicated or edited, so editing one also selects it. The
  // reload is not awaited: the id is set at once, and the list catches up when the new answer
  // arrives.
  const choose = (id: string) => {
    void reload();
    setValue(id);
  };
  const host = { sizeField, onSuccess: choose } as const;

  return (
    <>
      <ChoiceListTile
        choiceType="single"
        label={__('Audience')}
        isLabelHidden
        columnCount={1}
        value={value}
        error={error}
        onChange={setValue}
      >
        {segments.map(({ id, name, description, predefinedType, size }) => (
          <SegmentItem
            key={id}
            value={id}
            icon={<PredefinedSegmentIcon type={predefinedType} />}
            name={name}
            description={description}
            count={n__('%{count} client', '%{count} clients', size[sizeField])}
          >
            {clientSegments && (
              <ActionsMenu
                label={name}
                actions={[
                  { label: __('Edit'), onAction: () => BaseEditSegmentModal.navigateTo([id]) },
                  { label: __('Duplicate'), onAction: () => BaseDuplicateSegmentModal.navigateTo([id]) },
                ]}
              />
            )}
          </SegmentItem>
        ))}
        <SegmentItem
          value={SINGLE_CLIENTS}
          icon={<IconThumbnail size="l" shape="circle" variant="neutral" icon={UsersIcon} />}
          name={__('Choose clients yourself')}
          description={__('Choose everyone, leave some out, or pick just a few')}
        />
      </ChoiceListTile>
      {value === SINGLE_CLIENTS ? (
        <AllClientsSelection
          value={values.selection}
          onChange={(selection) => void setFieldValue('selection', selection)}
        />
      ) : (
        clientSegments && <CreateCustomSegmentCard onAction={() => BaseCreateSegmentModal.navigateTo()} />
      )}
      <BaseCreateSegmentModal.Route {...host} />
      <BaseDuplicateSegmentModal.Route {...host} />
      <BaseEditSegmentModal.Route {...host} />
    </>
  );
}

/** Who gets a campaign. */
export function AudienceStep() {
  const { campaign } = useCampaignWizard();
  const saved = useNewestRead(campaign.id, readCampaignAudience);
  const { segments, isThere, error, reload, retry } = useSegments();
  // Both answers are needed before the form can be used. This flag is also the form's key: when it
  // turns from true to false, React mounts a new form, which starts from the saved audience.
  // Without that, the form created while waiting would live on with the empty choice it was given
  // at first.
  const isWaiting = !saved.data || !isThere;
  const words = CONSENT_WORDS[campaign.channel === CAMPAIGN_CHANNEL.SMS ? 'sms' : 'email'];

  return (
    <CampaignStepForm<Audience>
      key={String(isWaiting)}
      title={__('Who should get your message?')}
      subtitle={words.rule()}
      summary={<Reach />}
      waiting={
        isWaiting && {
          error: saved.error ?? error,
          // Repeats both reads, whichever of them failed.
          retry: () => Promise.all([saved.retry(), retry()]),
        }
      }
      initialValues={toAudience(saved.data)}
      stored={{
        // Reads the audience again from the API and brings it into the shape of the form, so that
        // stored and entered values can be compared field by field.
        read: async () => toAudience(await readCampaignAudience(campaign.id)),
        tables: ['campaigns'],
        // The value for single clients matches no segment id and so gets the fallback wording. The
        // selection field gets no words of its own.
        describe: (name, value) => ({
          label: __('Audience'),
          words:
            name === 'choice'
              ? (segments.find(({ id }) => id === value)?.name ?? __('Choose clients yourself'))
              : undefined,
        }),
      }}
      save={async (audience, { isExiting, setFieldError }) => {
        // Leaving before anything was chosen is fine: there is nothing to store, and true lets the
        // form carry on as if it had been saved.
        if (isExiting && !audience.choice) return true;
        // The estimate is awaited before saving, so an audience that reaches nobody is not stored
        // when going on. Somebody who is exiting skips the request and can keep such an audience
        // in the draft.
        const isEmpty =
          !isExiting && !(await estimateReach({ campaignId: campaign.id, ...toChoice(audience) }));
        if (isEmpty) setFieldError('choice', words.nobody());
        else await saveAudience(campaign.id, toChoice(audience));
        // False keeps the person on this step, with the reason shown at the choice.
        return !isEmpty;
      }}
    >
      <AudienceFields segments={segments} reload={reload} />
    </CampaignStepForm>
  );
}
