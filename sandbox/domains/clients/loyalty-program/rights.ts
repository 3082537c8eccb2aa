/** Who may send what: see sandbox/rights.test.ts. */
export default {
  VIEW_LOYALTY_SETTINGS: [
    'Loyalty_loyaltyPointsStoreRewardTemplates',
    'Loyalty_pointsCampaigns',
    'Rewards_rewardTemplate',
  ],
  MANAGE_LOYALTY_SETTINGS: [
    'Loyalty_activateLoyaltyPointsSetting',
    'Loyalty_activateLoyaltyReferralsSetting',
    'Loyalty_activateLoyaltyTiersSetting',
    'Loyalty_createLoyaltyTierDefinition',
    'Loyalty_deactivateLoyaltyPointsSetting',
    'Loyalty_deactivateLoyaltyReferralsSetting',
    'Loyalty_deactivateLoyaltyTiersSetting',
    'Loyalty_deleteLoyaltyPointsStoreRewardTemplate',
    'Loyalty_deleteLoyaltyTierDefinition',
    'Loyalty_savePointsCampaign',
    'Loyalty_startProgram',
    'Loyalty_updateLoyaltyPointsSetting',
    'Loyalty_updateLoyaltyReferralsSetting',
    'Loyalty_updateLoyaltyTierDefinition',
    'Loyalty_updateLoyaltyTiersSetting',
    'Loyalty_updateLoyaltyWorkspaceSetting',
    'Rewards_saveRewardTemplate',
  ],
  'CUSTOMERS or CAN_SEE_CUSTOMER_DETAILS': ['Rewards_rewards'],
  MANAGE_CLIENT_REWARDS: ['Rewards_deactivateReward'],
};
