/** What travels with the history entry of a campaign's pages. None of it makes anything by itself. */
export interface CampaignEntryState {
  /** The page from which the campaign was begun. */
  redirectFrom?: string;
  /** Where in the application that was, in the server's words. */
  creationSource?: string;
  visitKey?: string;
  /** Nobody has said yet that the draft shall stay. */
  isNewlyCreatedCampaign?: boolean;
}
