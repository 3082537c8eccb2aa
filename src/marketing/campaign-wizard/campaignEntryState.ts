import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import type {
  CampaignForSelectedAudience,
  NewCampaign,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { BLAST_CAMPAIGN_PATHS } from '#src/marketing/paths.ts';
import {
  type AudienceSelection,
  CAMPAIGN_LOCATION_STATE_KEYS as KEYS,
  type CampaignTemplateId,
  type CampaignType,
  type EmailTemplateParams,
} from '#src/marketing/wire.ts';

/** What travels with the history entry of a campaign's pages. */
export interface CampaignEntryState {
  /** The page from which the campaign was begun. */
  redirectFrom?: string;
  /** The part of the application where the campaign was begun, in the server's words. */
  [KEYS.CREATION_SOURCE]?: string;
  /** The new campaign that somebody asked for, so that nobody has to choose its kind. */
  [KEYS.CREATE_NEW_CAMPAIGN]?: Pick<NewCampaign, 'channel' | 'campaignType' | 'multichannelSupport'>;
  /** The same for the recipients of an earlier campaign, or for chosen clients, whose channel is still open. */
  [KEYS.CREATE_WITH_SELECTED_AUDIENCE]?: CampaignForSelectedAudience | AudienceSelection;
  [KEYS.UPSELLED_FROM_CAMPAIGN_ID]?: string;
  [KEYS.SEGMENT_ID]?: string;
  /** The server makes one campaign for all requests with this key. */
  visitKey?: string;
  /** True until somebody decides to keep the draft. */
  isNewlyCreatedCampaign?: boolean;
}

/** What a new campaign begins with, where something else suggests it. */
export interface CampaignCreationState {
  campaignType?: CampaignType;
  voucherTemplateId?: string;
  emailTemplatePresetKey?: CampaignTemplateId;
  emailTemplateParams?: EmailTemplateParams;
  linkGeneratorContext?: object;
  discountCodePromotion?: object;
  offPeakDiscountDetails?: object;
  lastMinuteDiscountDetails?: object;
  flashSaleDiscountDetails?: object;
}

type EntryState = CampaignEntryState & CampaignCreationState;

export const stateOfEntry = () => (currentHistory().location.state ?? {}) as EntryState;

/** Back to where the campaign was begun, else to the list. */
export const returnFromCampaign = ({ redirectFrom }: CampaignEntryState) =>
  navigateBack(getSafeRedirectPath(redirectFrom, BLAST_CAMPAIGN_PATHS.LIST), { strict: true });

/** Changes the object that it is given. */
class StateBuilder<State extends object> {
  readonly #state: State;
  constructor(state: State) {
    this.#state = state;
  }
  /** Without an argument, a state of its own. */
  static instance<State extends object, Builder>(
    this: new (state: State) => Builder,
    state: State | null = {} as State,
  ) {
    if (state === null) throw new Error('Location state is not defined');
    return new this(state);
  }
  protected with(changes: Partial<State>) {
    Object.assign(this.#state, changes);
    return this;
  }
  build = () => this.#state;
}

/** For pages that lead to a campaign's page. */
export class MarketingLocationStateBuilder extends StateBuilder<CampaignEntryState> {
  withRedirectFrom = (redirectFrom: string) => this.with({ redirectFrom });
  withCreationSource = (source: string) => this.with({ [KEYS.CREATION_SOURCE]: source });
}

export class CampaignLocationStateBuilder extends MarketingLocationStateBuilder {
  withIsNewlyCreatedCampaign = (isNewlyCreatedCampaign: boolean) => this.with({ isNewlyCreatedCampaign });
  withUpselledFromCampaignId = (id: string) => this.with({ [KEYS.UPSELLED_FROM_CAMPAIGN_ID]: id });
  withCreateNewCampaignState = (campaign: CampaignEntryState[typeof KEYS.CREATE_NEW_CAMPAIGN]) =>
    this.with({ [KEYS.CREATE_NEW_CAMPAIGN]: campaign });
  withCreateNewCampaignWithSelectedAudience = (campaign: CampaignForSelectedAudience) =>
    this.with({ [KEYS.CREATE_WITH_SELECTED_AUDIENCE]: campaign });
  withSegmentId = (id: string) => this.with({ [KEYS.SEGMENT_ID]: id });
}

export class CampaignCreationStateBuilder extends StateBuilder<CampaignCreationState> {
  withCampaignType = (campaignType: CampaignType) => this.with({ campaignType });
  withVoucherTemplateId = (voucherTemplateId: string) => this.with({ voucherTemplateId });
  withEmailTemplate = (
    emailTemplatePresetKey: CampaignTemplateId,
    emailTemplateParams?: EmailTemplateParams,
  ) => this.with({ emailTemplatePresetKey, emailTemplateParams });
  withLinkGeneratorContext = (linkGeneratorContext: object) => this.with({ linkGeneratorContext });
  withDiscountCodePromotion = (discountCodePromotion: object) => this.with({ discountCodePromotion });
  withOffPeakDiscountDetails = (offPeakDiscountDetails: object) => this.with({ offPeakDiscountDetails });
  withLastMinuteDiscountDetails = (lastMinuteDiscountDetails: object) =>
    this.with({ lastMinuteDiscountDetails });
  withFlashSaleDiscountDetails = (flashSaleDiscountDetails: object) =>
    this.with({ flashSaleDiscountDetails });
}

/** The new campaign has been made: coming back to this entry must not make another one. */
export function replaceCampaignCreationState(path: string, more: CampaignEntryState = {}) {
  const {
    [KEYS.CREATE_NEW_CAMPAIGN]: _,
    [KEYS.CREATE_WITH_SELECTED_AUDIENCE]: __,
    visitKey: ___,
    ...rest
  } = stateOfEntry();
  redirectTo(path || currentHistory().location.pathname, { userState: { ...rest, ...more } });
}
