/*
 * Holds the ready-made form sections and finds one by its type. Entries are built by two small
 * helpers: one for plain questions, one for questions whose answer can be prefilled.
 * `readQuestion` in versions.ts takes label, type and options from here, so an edit changes what
 * later versions store, while stored versions keep their copy.
 */
import type { PredefinedQuestion } from '#src/clients/wire.ts';

const item = (
  predefinedSectionItemKey: string,
  label: string,
  type: string,
  more?: Partial<PredefinedQuestion>,
): PredefinedQuestion => ({ predefinedSectionItemKey, label, type, ...more });

/**
 * The one key serves twice: “email” names the question and is also its `prefilledFrom`. The
 * emergency questions use `item` directly, so they have no `prefilledFrom`.
 */
const fromClient = (key: string, label: string, type: string, more?: Partial<PredefinedQuestion>) =>
  item(key, label, type, { prefilledFrom: key, ...more });

export const PREDEFINED_SECTIONS = [
  {
    id: '1',
    sectionType: 'personal_information',
    name: 'Personal information',
    description: '',
    predefinedQuestions: [
      fromClient('name', 'First name', 'short_answer'),
      fromClient('last_name', 'Last name', 'short_answer'),
      fromClient('email', 'Email', 'email'),
      fromClient('mobile', 'Mobile number', 'phone'),
      fromClient('birthday', 'Birthday', 'date_time'),
      fromClient('gender', 'Gender', 'dropdown', {
        answers: [
          { value: 'female', label: 'Female' },
          { value: 'male', label: 'Male' },
          { value: 'other', label: 'Other' },
          { value: 'no_share', label: 'Prefer not to say' },
        ],
      }),
    ],
  },
  {
    id: '2',
    sectionType: 'emergency_contact',
    name: 'Emergency contact',
    description: 'Who should we call in an emergency?',
    predefinedQuestions: [
      item('contact_name', 'Full name', 'short_answer'),
      item('contact_relationship', 'Relationship', 'short_answer'),
      item('contact_number', 'Phone number', 'phone'),
    ],
  },
];

/**
 * Gives undefined for a type that isn't in the list, custom sections included.
 */
export const predefinedSectionOf = (type: string) =>
  PREDEFINED_SECTIONS.find(({ sectionType }) => sectionType === type);
