import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type {
  CampaignForSelectedAudience,
  NewCampaign,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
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
  /** Where in the application that was, in the server's words. */
  [KEYS.CREATION_SOURCE]?: string;
  /** The wish for a new campaign, whose kind nobody has to choose. */
  [KEYS.CREATE_NEW_CAMPAIGN]?: Pick<NewCampaign, 'channel' | 'campaignType' | 'multichannelSupport'>;
  /** The same for those who got an earlier one, or for chosen clients, to whom the channel is still to be found. */
  [KEYS.CREATE_WITH_SELECTED_AUDIENCE]?: CampaignForSelectedAudience | AudienceSelection;
  [KEYS.UPSELLED_FROM_CAMPAIGN_ID]?: string;
  [KEYS.SEGMENT_ID]?: string;
  /** Of all requests for a new campaign that this entry sends, the server follows one. */
  visitKey?: string;
  /** Nobody has said yet that the draft shall stay. */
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

/** Writes into the object that it is given. */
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

/** For whoever leads to a campaign's page. */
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

/** The wish for a new campaign has been granted: nobody who comes back to this entry shall have it again. */
export function replaceCampaignCreationState(path: string, more: CampaignEntryState = {}) {
  const {
    [KEYS.CREATE_NEW_CAMPAIGN]: _,
    [KEYS.CREATE_WITH_SELECTED_AUDIENCE]: __,
    visitKey: ___,
    ...rest
  } = stateOfEntry();
  redirectTo(path || currentHistory().location.pathname, { userState: { ...rest, ...more } });
}
