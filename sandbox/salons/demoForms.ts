/*
 * Builds two forms for a salon and asks the client of one appointment to fill them in. Sections of
 * questions are saved as a form first, because requests read their questions from the stored
 * version that the form points to. Answers come from the client's record where a question is
 * prefilled, and otherwise from a fixed choice by question type. One request ends up completed,
 * the other stays open.
 */
import { predefinedSectionOf } from '#sandbox/engines/forms/predefinedSections.ts';
import { saveForm } from '#sandbox/engines/forms/versions.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { newFormRequest, type FormDefinition, type FormRequest } from '#sandbox/model/forms.ts';
import type { Site } from './Site.ts';
import { storeFile } from '#sandbox/storage/storage.ts';
import {
  CUSTOM_SECTION,
  type AnswerValue,
  type SentQuestion,
  type SentSection,
  type StoredQuestion,
} from '#src/clients/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

export const QUESTIONNAIRE = 'New client questionnaire';

const YES_OR_NO = [
  { value: 1, label: 'Yes' },
  { value: 0, label: 'No' },
];
/**
 * The value comes from the label, "Very dry" giving "very-dry", so labels within a question must
 * differ in more than upper and lower case.
 */
const options = (...labels: string[]) =>
  labels.map((label) => ({ label, value: label.toLowerCase().replaceAll(' ', '-') }));

export const ask = (type: string, label: string, required = true, answers: SentQuestion['answers'] = []) => ({
  id: '',
  type,
  label,
  answers,
  validations: { required },
});

export const ownSection = (name: string, questions: SentQuestion[], description = ''): SentSection => ({
  id: '',
  name,
  description,
  sectionType: CUSTOM_SECTION,
  questions,
});

function personalSection(): SentSection {
  // The ready-made questions are taken out and rebuilt in the shape of our own, none of them
  // required. Each keeps its key, which ties it to the question it came from.
  const { predefinedQuestions, ...section } = predefinedSectionOf('personal_information')!;
  const questions = predefinedQuestions.map(({ type, label, predefinedSectionItemKey }) => ({
    ...ask(type, label, false),
    predefinedQuestionKey: predefinedSectionItemKey,
  }));
  return { ...section, questions };
}

/**
 * `form` is spread over the defaults, so a name is enough for an active form that covers all
 * services and is sent by hand.
 */
export const addForm = (
  { tables, business, day }: Site,
  form: Pick<FormDefinition, 'name'> & Partial<FormDefinition>,
  sections: SentSection[],
) =>
  saveForm(
    tables,
    {
      id: tables.formDefinitions.newId(business.id),
      businessId: business.id,
      status: 'active',
      requestType: 'manual',
      allServicesIncluded: true,
      servicesIds: [],
      clientGroup: 'all',
      frequency: 'once',
      signatureRequired: false,
      createdAt: `${day(-28)}T09:00:00Z`,
      ...form,
    },
    sections,
  );

function addQuestionnaire(site: Site) {
  // Matches part of a name in upper or lower case, so "Express Facial" counts. The services have
  // to be in the tables by now, or the form is tied to none.
  const servicesIds = site.tables.services
    .where(({ businessId, name }) => businessId === site.business.id && /facial|peel|lash/i.test(name))
    .map(({ id }) => id);
  const settings = { requestType: 'before_appointment', allServicesIncluded: false, servicesIds } as const;
  return addForm(site, { name: QUESTIONNAIRE, signatureRequired: true, ...settings }, [
    personalSection(),
    ownSection(
      'Your health',
      [
        ask('yes_or_no', 'Are you taking any medication?', true, YES_OR_NO),
        ask(
          'multiple_checkbox',
          'Do any of these apply to you?',
          false,
          options('Eczema', 'Asthma', 'Diabetes'),
        ),
        ask('radio', 'How would you describe your skin?', true, options('Dry', 'Oily', 'Combination')),
        ask('long_answer', 'Is there anything else we should know?', false),
        ask('single_checkbox', 'My answers are true and complete'),
      ],
      'So we can choose what’s safe for you.',
    ),
  ]);
}

const SCRAWL =
  '<svg viewBox="0 0 656 140" xmlns="http://www.w3.org/2000/svg"><path fill="none" stroke="#000" stroke-width="5" ' +
  'stroke-linecap="round" d="M20 115C70 10 105 5 85 70S60 135 120 85s25 45 70 0 20 40 65 0 30-85 25-20 30 40 70 10 30 35 150-15"/></svg>';

function answerOf({ type, prefilledFrom, answers }: StoredQuestion, client: Client): AnswerValue | undefined {
  const { firstName: name, lastName, email, mobileNumber: mobile, gender } = client;
  const known: Record<string, string | null> = { name, last_name: lastName, email, mobile, gender };
  // A prefilled question depends on the client alone: a missing mobile number leaves it
  // unanswered, whatever its type.
  if (prefilledFrom) return known[prefilledFrom] ?? undefined;
  if (type === 'single_checkbox') return true;
  // Takes the last choice: "combination" for the skin, "0" for a yes or no. It has to be text,
  // because the caller drops falsy values and the number 0 would be lost.
  return type === 'radio' || type === 'yes_or_no' ? String(answers.at(-1)!.value) : undefined;
}

/** Returns a function that creates requests for a form, answered and signed unless another status is named. */
export function requestMaker({ tables, business: { id: businessId } }: Site, form: FormDefinition) {
  // Read once for all requests. Answers are stored under the ids of these questions, so they
  // belong to the same version that an answered request names.
  const questions = tables.formVersions.need(form.versionId).sections.flatMap((section) => section.questions);
  const picture = { businessId, name: 'signature.svg', type: 'image/svg+xml', bytes: Buffer.from(SCRAWL) };
  // The picture is stored once, and all requests from this function share it. A form that needs no
  // signature stores nothing.
  const presignId = form.signatureRequired ? storeFile(tables, picture).id : '';
  const device = { platform: 'web', userAgent: '', appVersion: '', signatoryTitle: '' };

  return (client: Client, createdAt: string, more: Partial<FormRequest> = {}) => {
    const id = tables.formRequests.newId(businessId);
    const signatoryName = fullNameOf(client);
    // Follows from the id of the request alone, not from the picture or the answers.
    const hash = (Number(id) * 2654435761).toString(16).toUpperCase();
    const answered: Partial<FormRequest> = {
      status: 'completed',
      versionId: form.versionId,
      completedAt: createdAt,
      answers: Object.fromEntries(
        questions.flatMap((question) => {
          // Questions without an answer are left out instead of being stored as undefined.
          const value = answerOf(question, client);
          return value ? [[question.id, value]] : [];
        }),
      ),
      signatures: presignId ? [{ ...device, presignId, signatoryName, hash }] : [],
    };
    // Without a mail address the request exists but counts as not sent.
    const sentAt = client.email ? createdAt : null;
    const known = { id, businessId, definitionId: form.id, clientId: client.id, createdAt, sentAt };
    // Any status in `more`, even "completed", leaves out the answers, the signature and the time
    // of completion, so a caller who names one has to bring them along. `more` comes last and wins
    // over the rest.
    return tables.formRequests.add(newFormRequest({ ...known, ...(!more.status && answered), ...more }));
  };
}

/** The main salon's two forms: one appointment has the first completed and the second still to do. */
export function askForDemoForms(site: Site, { id: appointmentId, clientId }: Appointment) {
  // The appointment has to be one with a client, not a walk-in.
  const client = site.tables.clients.need(clientId);
  const questionnaire = addQuestionnaire(site);
  // Created on day -29, one day before the questionnaire, which keeps the default of -28.
  const consent = addForm(site, { name: 'Photo consent', createdAt: `${site.day(-29)}T09:00:00Z` }, [
    ownSection('Photos of your result', [
      ask('no_answer', 'We like to show our work.\nWe never publish your name.', false),
      ask('yes_or_no', 'May we take photos?', true, YES_OR_NO),
      ask('short_answer', 'Where shouldn’t we show them?', false),
    ]),
  ]);
  const createdAt = `${site.day(-1)}T10:00:00Z`;
  // No status is named, so this request is answered and signed, and completed at the moment it was
  // created.
  requestMaker(site, questionnaire)(client, createdAt, { appointmentId });
  // Naming the status keeps the answers out, so this form is still to be filled in.
  requestMaker(site, consent)(client, createdAt, { appointmentId, status: 'not_completed' });
}
