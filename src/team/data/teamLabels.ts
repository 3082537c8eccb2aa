/*
 * Turns the relationship codes of emergency contacts into translated labels, as a list of options
 * or for a single code. The options follow the order of the imported code list, not of the table
 * here, and the lookup of one label searches those same options.
 */
import { __ } from '#src/team/texts.ts';
import { EMERGENCY_CONTACT_RELATIONSHIPS, type EmergencyContactRelationship } from '#src/team/wire.ts';

/**
 * Each label is a function, so the text is looked up when it is needed and not once when the
 * module loads. The Record type makes the compiler demand an entry for every code in the union.
 */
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

/** This version has no label for newer relationships. */
export const relationshipLabel = (value: string) =>
  getRelationshipOptions().find((option) => option.value === value)?.label;
