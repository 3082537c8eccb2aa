import { expect, test, vi } from 'vitest';
import { openRefusedStep, placeRefusals } from './refusals.ts';
import { joinSteps, stepAfter, stepBefore, type VerificationStep } from './verificationSteps.ts';

const step = (id: string, more: Partial<VerificationStep> = {}): VerificationStep => ({
  id,
  url: id.toLowerCase(),
  component: () => null,
  ...more,
});
const STEPS = [
  step('ADDRESS', { sections: ['ADDRESS'] }),
  step('PEOPLE'),
  step('DETAILS', { sections: ['PERSONAL_DETAILS', 'CONTACT'], isAboutPerson: true }),
  step('DOCUMENT', { sections: ['IDENTITY_DOCUMENT'], isAboutPerson: true }),
  step('BANK', { sections: ['BANK_ACCOUNT'] }),
];
const field = (key: string, sectionType: string) => ({ key, sections: [{ sectionType, orderKey: '' }] });
const place = {
  steps: STEPS,
  fieldConfigurations: [
    field('organization.registeredAddress.city', 'ADDRESS'),
    field('individual.email', 'CONTACT'),
  ],
};
const refused = (key: string, childEntityId: string | null = null) => ({
  key,
  message: 'No.',
  childEntityId,
});

test.each([
  ['of the business', refused('organization.registeredAddress.city'), ['ADDRESS', undefined]],
  ['of a director', refused('individual.email', 'ana'), ['DETAILS', 'ana']],
])('a refused answer %s opens its step', async (_, error, opened) => {
  const openStep = vi.fn();
  await openRefusedStep([error], place, openStep);
  expect(openStep).toHaveBeenCalledExactlyOnceWith(...opened);
  expect(placeRefusals([error], place)).toEqual([error]);
});

test.each([
  ['no field has it', refused('organization.secret')],
  ['only a person is asked it', refused('individual.email')],
  ['nobody asks a person', refused('organization.registeredAddress.city', 'ana')],
])('a refusal stands above the form where %s', async (_, error) => {
  const openStep = vi.fn();
  await openRefusedStep([error], place, openStep);
  expect(openStep).not.toHaveBeenCalled();
  expect(placeRefusals([error], place)).toEqual([refused('_error')]);
});

test('the steps of a person begin and end at the list of people', () => {
  const walk = (from: string, move: typeof stepBefore) =>
    move(
      STEPS,
      STEPS.find(({ id }) => id === from)!,
    )?.id;
  expect(['ADDRESS', 'PEOPLE', 'DETAILS', 'DOCUMENT'].map((id) => walk(id, stepAfter))).toEqual([
    'PEOPLE',
    'BANK',
    'DOCUMENT',
    'PEOPLE',
  ]);
  expect(['ADDRESS', 'DETAILS', 'BANK'].map((id) => walk(id, stepBefore))).toEqual([
    undefined,
    'PEOPLE',
    'PEOPLE',
  ]);
});

test('two steps of one name keep apart', () => {
  const groups = [
    { name: 'entity', steps: [step('BUSINESS_DETAILS')] },
    { name: 'financial', steps: [step('BUSINESS_DETAILS')] },
  ];
  expect(joinSteps(groups).map(({ url }) => url)).toEqual(['business_details', 'financial_business_details']);
});
