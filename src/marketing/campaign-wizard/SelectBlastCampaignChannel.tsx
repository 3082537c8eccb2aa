/*
 * Makes the draft of a new campaign and moves on to the wizard that fits it. The state of the
 * history entry decides between two steps: an entry that already asks for a certain campaign is
 * turned into a draft on mount, otherwise the visitor picks a channel and submits. Both ways first
 * keep a visit key in the entry, then read the entry, send the key with the request and, if the
 * page is still mounted, replace it with the draft's page. The callouts get the settings and the
 * allowance through Redux selectors.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { MessagePhoneIcon } from '#src/design-icons/MessagePhoneIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import {
  initializeCampaign,
  initializeFollowUp,
  initializeForClients,
  readBlastMarketingSettings,
  readCampaignAllowance,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { campaignSelectors } from '#src/marketing/blast-campaigns/campaignModels.ts';
import {
  CAMPAIGN_WIZARD_KIND as KIND,
  getCampaignWizardKind,
} from '#src/marketing/blast-campaigns/wizardKinds.ts';
import { BLAST_CAMPAIGN_CREATE_PATH, campaignWizardPath } from '#src/marketing/paths.ts';
import { __, html__, n__ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_LOCATION_STATE_KEYS as KEYS,
  CAMPAIGN_TYPE,
} from '#src/marketing/wire.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  type CampaignCreationState,
  type CampaignEntryState,
  replaceCampaignCreationState,
  returnFromCampaign,
  stateOfEntry,
} from './campaignEntryState.ts';
import { normaliseCampaignType } from './campaignTypes.ts';
import { CampaignTypeTile } from './CampaignTypeTile.tsx';
import { learnMore } from './learnMore.tsx';
import { MultichannelGuideTooltip } from './guideTooltips.tsx';
import { smsMarketingActivationMailto } from './textActivation.ts';

/**
 * One key for each visit of the page. It is kept in the history entry: after a reload or a lost answer, the same
 * request returns the draft that exists instead of making a second one.
 */
function keepVisitKey() {
  // Has to run before the request goes out: only a key that is already in the entry can be found
  // again after a reload. The rest of the state is spread in again because `replace` sets a whole
  // new state.
  const { location, replace } = currentHistory();
  const visitKey = stateOfEntry().visitKey ?? generateId();
  replace(location, { ...stateOfEntry(), visitKey });
  return visitKey;
}

/** What a link, a deal or a voucher has suggested. */
const suggestedMail = ({ emailTemplatePresetKey, emailTemplateParams }: CampaignCreationState) => ({
  emailTemplatePresetKey,
  emailTemplateParams,
});

/** Replaces this page, so that Back leads to where the campaign was begun. */
const openDraft = (kind: string, id: string) =>
  replaceCampaignCreationState(campaignWizardPath(kind, id), { isNewlyCreatedCampaign: true });

const DedicatedNumberPendingCallout = () => (
  <Callout
    variant="warning"
    title={__('Your dedicated number verification is pending')}
    description={html__(
      'Until verification is complete, there’s a limit on how many messages you can send. <a>Learn more</a>',
      null,
      learnMore(HELP_CENTER_LINKS.NUMBER_VERIFICATION),
    )}
  />
);

const DedicatedNumberNotVerifiedCallout = () => (
  <Callout
    title={__('Your dedicated number is not yet verified')}
    description={html__(
      'Verification will begin when you send your first campaign that includes text messages. Until it’s complete, there’s a limit on how many messages you can send. <a>Learn more</a>',
      null,
      learnMore(HELP_CENTER_LINKS.NUMBER_VERIFICATION),
    )}
  />
);

/**
 * `emailCount` both picks singular or plural and fills the text, so 1 gives “1 free email”.
 */
function FreeEmailAllowanceCallout({ emailCount, validUntil }: { emailCount: number; validUntil: string }) {
  const { day } = useBusinessFormats();
  return (
    <Callout
      variant="accent"
      hasIcon={false}
      description={n__(
        '%{emailCount} free email to use before %{validUntil}',
        '%{emailCount} free emails to use before %{validUntil}',
        emailCount,
        { emailCount, validUntil: day(validUntil) },
      )}
    />
  );
}

/**
 * When no mail link comes back, the button is left out and the callout only informs.
 */
function SmsNotActivatedCallout() {
  const mail = smsMarketingActivationMailto();
  return (
    <Callout
      title={__('Text messages aren’t active for your business yet')}
      description={__('Ask us to activate text messages for you.')}
      suffix={mail && <LinkButton linkTo={mail}>{__('Request activation')}</LinkButton>}
    />
  );
}

/**
 * The order matters twice: it is the order of the tiles, and the first kind on offer counts as
 * chosen until somebody picks another. `campaign` is the part of the request that the channel
 * fixes; `create` spreads it first, so later fields win over it. The mixed kind goes out as email
 * with `multichannelSupport` switched on.
 */
const CHANNELS = [
  {
    kind: KIND.EMAIL,
    icon: MailIcon,
    // A function, so that the text is looked up when the tile is drawn and not once when the
    // module loads.
    title: () => __('Email'),
    description: () => __('Photos and as much text as you like'),
    campaign: {
      channel: CHANNEL.EMAIL,
      multichannelSupport: false,
      campaignType: CAMPAIGN_TYPE.EMAIL_COMPOSER,
    },
  },
  {
    kind: KIND.SMS,
    icon: MessagePhoneIcon,
    title: () => __('Text message'),
    description: () => __('Short, and usually read within minutes'),
    campaign: { channel: CHANNEL.SMS, multichannelSupport: false, campaignType: CAMPAIGN_TYPE.QUICK_UPDATE },
  },
  {
    kind: KIND.MULTICHANNEL,
    icon: MegaphoneIcon,
    title: () => __('Email and text message'),
    description: () => __('A text message for clients who can’t be reached by email'),
    campaign: {
      channel: CHANNEL.EMAIL,
      multichannelSupport: true,
      campaignType: CAMPAIGN_TYPE.EMAIL_COMPOSER,
    },
  },
];

/**
 * If either request fails, the whole read fails, so the step doesn't open with half of its facts.
 */
const readPage = () => Promise.all([readBlastMarketingSettings(), readCampaignAllowance()]);

function ChannelStep() {
  // `data` serves only as a sign that both answers are there: it is an array, which is truthy
  // whatever it holds.
  const { data: isRead, error, retry } = useNewestRead({}, readPage);
  const businessSettings = useSelector(campaignSelectors.getBlastMarketingSettings);
  const hasTexts = useSelector(campaignSelectors.isSmsChannelAvailable);
  const allowance = useSelector(campaignSelectors.getBlastMarketingCampaignAllowance);
  const isMounted = useIsMountedRef();

  // Email is offered to everybody; the two kinds with text messages need the text channel to be
  // available.
  const offered = CHANNELS.filter(({ kind }) => kind === KIND.EMAIL || hasTexts);
  const [chosen, choose] = useState<string>();
  // Nothing is chosen at first, so the first kind on offer, email, counts as the choice. The same
  // happens if the chosen kind drops out of the list.
  const choice = offered.find(({ kind }) => kind === chosen) ?? offered[0];

  async function create() {
    if (!choice) return;
    const visitKey = keepVisitKey();
    const { creationSource, upselledFromCampaignId, segmentId, campaignType, ...entry } = stateOfEntry();
    try {
      // A text message takes over the suggested type, or becomes a quick update if that type isn't
      // one for text messages. The kinds with a mail keep the composer type and get the suggested
      // template instead.
      const campaign = {
        ...choice.campaign,
        ...(choice.kind === KIND.SMS
          ? { campaignType: normaliseCampaignType(campaignType) }
          : suggestedMail(entry)),
        creationSource,
        upselledFromCampaignId,
        segmentId,
      };
      // The kind is part of the key because somebody may fail with email and then choose text
      // messages: with one key for both, the server could answer with the email draft. Another try
      // with the same kind keeps its key and finds its draft.
      const key = `${visitKey}-${choice.kind}`;
      const clients = entry[KEYS.CREATE_WITH_SELECTED_AUDIENCE];
      const id = clients
        ? await initializeForClients({ ...campaign, ...clients }, key)
        : await initializeCampaign(campaign, key);
      // Doesn't bring back somebody who has left the page.
      if (isMounted.current) openDraft(choice.kind, id);
    } catch (failure) {
      reportAndToastError(failure, undefined, { area: 'blast-marketing' });
    }
  }

  return (
    <WizardStepFrame
      title={__('How do you want to reach your clients?')}
      waiting={!isRead && { error, retry }}
      nextButton={isRead && !choice ? null : undefined}
      onSubmit={create}
    >
      {offered.length > 0 && (
        <ChoiceListTile
          choiceType="single"
          label={__('Channel')}
          isLabelHidden
          columnCount={1}
          value={choice?.kind}
          onChange={choose}
        >
          {offered.map(({ kind, icon, title, description }) => (
            <MultichannelGuideTooltip key={kind} hasGuideTooltip={kind === KIND.MULTICHANNEL}>
              {({ ref }) => (
                <CampaignTypeTile
                  anchorRef={ref}
                  value={kind}
                  icon={icon}
                  title={title()}
                  description={description()}
                />
              )}
            </MultichannelGuideTooltip>
          ))}
        </ChoiceListTile>
      )}
      {allowance && allowance.emailCount > 0 && <FreeEmailAllowanceCallout {...allowance} />}
      {!hasTexts && <SmsNotActivatedCallout />}
      {hasTexts && businessSettings?.numberVerification === 'pending' && <DedicatedNumberPendingCallout />}
      {hasTexts && businessSettings?.numberVerification === 'not-verified' && (
        <DedicatedNumberNotVerifiedCallout />
      )}
    </WizardStepFrame>
  );
}

/** We don't know yet how chosen clients can be reached, so that is asked first. */
function followUpIn(entry: CampaignEntryState) {
  // Chosen clients without a channel give `undefined`, which leads to the channel step. The `in`
  // check tells the two shapes of an audience apart.
  const audience = entry[KEYS.CREATE_WITH_SELECTED_AUDIENCE];
  return audience && 'channel' in audience ? audience : undefined;
}

/** Somebody who comes with a certain campaign in mind gets it at once. */
function BeginningStep() {
  const isMounted = useIsMountedRef();
  const { error, retry } = useLoadOnMount(async () => {
    const visitKey = keepVisitKey();
    const entry = stateOfEntry();
    const { creationSource, upselledFromCampaignId, segmentId } = entry;
    const mail = suggestedMail(entry);
    const forAudience = followUpIn(entry);
    // An audience with its channel goes before a campaign that was asked for. The `!` relies on
    // `hasWish`, which lets this step be shown only if one of the two is there.
    const campaign = forAudience ?? entry[KEYS.CREATE_NEW_CAMPAIGN]!;
    // A follow-up needs both the earlier campaign and its audience. With an audience alone, its
    // fields are spread into an ordinary new campaign.
    const id =
      forAudience && upselledFromCampaignId
        ? await initializeFollowUp(upselledFromCampaignId, forAudience, visitKey)
        : await initializeCampaign(
            {
              multichannelSupport: false,
              ...campaign,
              creationSource,
              upselledFromCampaignId,
              segmentId,
              ...mail,
            },
            visitKey,
          );
    // The kind comes from the same values that were sent, so the wizard that opens fits the draft.
    if (isMounted.current) openDraft(getCampaignWizardKind({ multichannelSupport: false, ...campaign }), id);
  });
  return <WizardStepFrame waiting={{ error, retry }} />;
}

const hasWish = (entry: CampaignEntryState) => Boolean(followUpIn(entry) ?? entry[KEYS.CREATE_NEW_CAMPAIGN]);

/** The first page of a new campaign. */
export default function SelectBlastCampaignChannel() {
  // Decided once, at the first render. `openDraft` takes the wish out of the entry, so deciding
  // anew could bring up the channel step while the page is being left.
  const [isBeginning] = useState(() => hasWish(stateOfEntry()));
  return (
    <WizardModal
      title={__('New campaign')}
      basePath={BLAST_CAMPAIGN_CREATE_PATH}
      steps={[
        {
          id: 'channel',
          url: BLAST_CAMPAIGN_CREATE_PATH,
          content: isBeginning ? <BeginningStep /> : <ChannelStep />,
        },
      ]}
      onClose={() => returnFromCampaign(stateOfEntry())}
    />
  );
}
