import { __ } from '#src/team/texts.ts';
import {
  EMERGENCY_CONTACT_RELATIONSHIPS,
  type EmergencyContactRelationship,
  TEAM_MEMBER_PAY_METHODS,
} from '#src/team/wire.ts';

const RELATIONSHIPS: Record<EmergencyContactRelationship, () => string> = {
  mother: () => __('Mother'),
  father: () => __('Father'),
  parent: () => __('Parent'),
  brother: () => __('Brother'),
  sister: () => __('Sister'),
  son: () => __('Son'),
  daughter: () => __('Daughter'),
  child: () => __('Child'),
  friend: () => __('Friend'),
  spouse: () => __('Spouse'),
  partner: () => __('Partner'),
  assistant: () => __('Assistant'),
  manager: () => __('Manager'),
  other: () => __('Other'),
  housemate: () => __('Housemate'),
  doctor: () => __('Doctor'),
  emergency: () => __('Emergency'),
  family_member: () => __('Family member'),
  teacher: () => __('Teacher'),
  carer: () => __('Carer'),
  guardian: () => __('Guardian'),
  social_worker: () => __('Social worker'),
  school: () => __('School'),
  day_care: () => __('Day care'),
};

export const getRelationshipOptions = () =>
  EMERGENCY_CONTACT_RELATIONSHIPS.map((value) => ({ value, label: RELATIONSHIPS[value]() }));

/** A relationship that is newer than this page has no words. */
export const relationshipLabel = (value: string) =>
  getRelationshipOptions().find((option) => option.value === value)?.label;

export const getPayMethodOptions = () => [
  { value: TEAM_MEMBER_PAY_METHODS.OFFLINE, label: __('Pay manually') },
  { value: TEAM_MEMBER_PAY_METHODS.WALLET_TRANSFER, label: __('Wallet transfer') },
  { value: TEAM_MEMBER_PAY_METHODS.BANK_TRANSFER, label: __('Bank transfer') },
];
