/*
 * Asks for the introduction, the interests and the languages, one step each. Each step gives
 * BasicsForm a toValues function that picks the starting values from the profile, and hands its
 * save function on as onSave. The fields then reach the form's values through their names. The
 * interests step also reads those values back while it draws, to count the choices and to lock the
 * rest at the limit.
 */
import type { ProfileSummary } from '#src/accounts/professional-profile/profile.ts';
import { __ } from '#src/accounts/texts.ts';
import { PROFILE_LIMITS } from '#src/accounts/professional-profile/wire.ts';
import type { ProfessionalProfileBasicsWizardInterestsCategoriesFragment as Category } from '#src/core/graphql/types.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BasicsForm, type BasicsStepProps } from './BasicsForm.tsx';
import { ToggleChoiceField } from './ToggleChoiceField.tsx';

const AboutFields = FormBinding.of<Pick<ProfileSummary, 'headline' | 'about'>>();

interface Interests {
  interestIds: string[];
}

interface Languages {
  languageCodes: string[];
}

/**
 * The field names must match the keys that toValues returns. One limit serves both the input's
 * maxLength and the validator, so the two can't disagree.
 */
export const AboutStep = ({ save, ...step }: BasicsStepProps) => (
  <BasicsForm
    title={__('Introduce yourself')}
    subtitle={__('Help clients get to know you before they book.')}
    {...step}
    toValues={({ headline, about }) => ({ headline, about })}
    onSave={save}
  >
    <AboutFields.TextField
      name="headline"
      label={__('Headline')}
      placeholder={__('For example: Curl specialist')}
      maxLength={PROFILE_LIMITS.headline}
      showCounter
      validate={formValidators.maxLength(PROFILE_LIMITS.headline)}
    />
    <AboutFields.TextArea
      name="about"
      label={__('About you')}
      rows={6}
      maxLength={PROFILE_LIMITS.about}
      showCounter
      validate={formValidators.maxLength(PROFILE_LIMITS.about)}
    />
  </BasicsForm>
);

/**
 * Every category's toggles write to the same interestIds field, so the count and the limit cover
 * all categories together.
 */
function InterestChoices({ categories, most }: { categories: readonly Category[]; most: number }) {
  // With a limit of 3 and 3 chosen, the unchosen options are disabled but the chosen ones stay
  // enabled, so that one can be given up for another. With 2 chosen, nothing is disabled.
  const { interestIds: chosen } = FormBinding.useFormContext<Interests>().values;
  return (
    <>
      <Text as="output" font="body-s-semibold">
        {__('%{count} of %{total} selected', { count: chosen.length, total: most })}
      </Text>
      {categories.map(({ id, displayName, interests }) => (
        <ToggleChoiceField<Interests>
          key={id}
          name="interestIds"
          label={displayName}
          options={interests.map(({ id: value, emoji, label }) => ({
            value,
            // When selected, the check mark needs the emoji's space.
            label: chosen.includes(value) ? label : `${emoji} ${label}`,
            disabled: chosen.length >= most && !chosen.includes(value),
          }))}
        />
      ))}
    </>
  );
}

/**
 * The choices are a component of their own because they read the form context, which exists only
 * below BasicsForm. The limit comes with the profile and not from PROFILE_LIMITS.
 */
export const InterestsStep = ({
  save,
  categories,
  ...step
}: BasicsStepProps & { categories: readonly Category[] }) => (
  <BasicsForm
    title={__('What are you into?')}
    subtitle={__('Shared interests are a good conversation starter.')}
    {...step}
    toValues={({ interests }) => ({ interestIds: interests.map(({ id }) => id) })}
    onSave={save}
  >
    <InterestChoices categories={categories} most={step.profile.interestsMaxCount} />
  </BasicsForm>
);

/**
 * Unlike the interests, the languages have no upper limit here. A toggle is drawn only for the
 * languages in available.
 */
export const LanguagesStep = ({
  save,
  available,
  ...step
}: BasicsStepProps & { available: ProfileSummary['languages'] }) => (
  <BasicsForm
    title={__('Which languages do you speak?')}
    subtitle={__('Choose the languages you can speak with clients.')}
    {...step}
    toValues={({ languages }) => ({ languageCodes: languages.map(({ code }) => code) })}
    onSave={save}
  >
    <ToggleChoiceField<Languages>
      name="languageCodes"
      label={__('Languages')}
      options={available.map(({ code, label }) => ({ value: code, label }))}
    />
  </BasicsForm>
);
