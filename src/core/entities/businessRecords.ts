import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

// Single records of the business that several areas read and one of them loads.

/** The balance of a location's wallet. */
export interface WalletLocationWallets {
  id: string;
  location: { walletLocationId: string; avatar: string | null; name: string };
  /** Negative when the wallet owes money. */
  balance: number;
  currencyCode: string;
}

/** How clients reach the business. */
export interface ContactInfo {
  id: string;
  email: string | null;
  contactNumber: string | null;
  website: string | null;
}

/** The channels on which the business can message its clients. */
export interface ProviderAvailableChannels {
  id: string;
  email: boolean;
  sms: boolean;
  whatsapp: boolean;
}

export type ProviderLanguagesConfigurations = WireRow<'provider-languages-configurations'>;
export const ProviderLanguagesConfigurations = new ApiModel<ProviderLanguagesConfigurations>({
  modelName: 'ProviderLanguagesConfigurations',
  jsonApiType: 'provider-languages-configurations',
});

export const WalletLocationWallets = new ApiModel<WalletLocationWallets>({
  modelName: 'WalletLocationWallets',
  jsonApiType: 'wallet-location-wallets',
});

export const ContactInfo = new ApiModel<ContactInfo>({
  modelName: 'ContactInfo',
  jsonApiType: 'contact-infos',
});

export const ProviderAvailableChannels = new ApiModel<ProviderAvailableChannels>({
  modelName: 'ProviderAvailableChannels',
  jsonApiType: 'provider-available-channels',
});
