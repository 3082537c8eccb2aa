/*
 * Collects the table models of the core entities in one read-only list, for code that needs them
 * all together. The model names imported here also name row types, but the list holds the models
 * themselves.
 */
import { Alert, AlertContext } from './Alert.ts';
import { CustomerAvatar, EmployeeAvatar, LocationImage } from './avatars.ts';
import {
  ContactInfo,
  ProviderAvailableChannels,
  ProviderLanguagesConfigurations,
  WalletLocationWallets,
} from './businessRecords.ts';
import { Customer } from './Customer.ts';
import { DraggingEvent } from './DraggingEvent.ts';
import { Employee } from './Employee.ts';
import { Location } from './Location.ts';
import { LocationOnlineProfile } from './LocationOnlineProfile.ts';
import { OnboardingFlow } from './OnboardingFlow.ts';
import { Provider } from './Provider.ts';
import { UserAccount } from './UserAccount.ts';
import { Workspace } from './Workspace.ts';
import type { ApiModel } from '#src/core/store/ApiModel.ts';

/**
 * Kept by hand: a new core model isn't part of the list until it is added here.
 */
export const CORE_MODELS: readonly ApiModel[] = [
  Provider,
  UserAccount,
  Workspace,
  Employee,
  Location,
  LocationOnlineProfile,
  Alert,
  AlertContext,
  Customer,
  CustomerAvatar,
  EmployeeAvatar,
  LocationImage,
  ContactInfo,
  ProviderAvailableChannels,
  ProviderLanguagesConfigurations,
  WalletLocationWallets,
  DraggingEvent,
  OnboardingFlow,
];
