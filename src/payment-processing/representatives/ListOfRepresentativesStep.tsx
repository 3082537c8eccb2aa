/*
 * Shows the people behind a business during verification and lets the user add, edit or remove
 * them. The list comes from the legal entity in the verification context, so it has no copy of its
 * own: adding and editing lead to the personal details step, and a removal puts the server's new
 * entity into the context. Two steps share this screen and differ in their texts and in whether at
 * least one person is required.
 */
import { generateId } from '#src/core/values/generateId.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { BusinessAnswers } from '#src/payment-processing/verification/businessAnswers.ts';
import { removePerson } from '#src/payment-processing/verification/session.ts';
import { useKycRequestContext } from '#src/payment-processing/verification/verificationAddress.ts';
import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { VerificationScreen } from '#src/payment-processing/verification/VerificationScreen.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { getPersonName, type LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { getRepresentativeRoleLabel } from '#src/settings/shared/legalEntityOptionLabels.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const Fields = FormBinding.of<BusinessAnswers>();

type Person = LegalEntity['childEntities'][number];

/**
 * With isOptional the step may be left with an empty list. Without it, the validation below asks
 * for at least one person.
 */
function PeopleStep({ isOptional }: { isOptional: boolean }) {
  const { legalEntity, openStep, setLegalEntity } = useVerification();
  const context = useKycRequestContext();
  // An entity can have children of other types too. Those are neither listed nor counted by the
  // rule below.
  const people = legalEntity.childEntities.filter(({ type }) => type === 'INDIVIDUAL');
  // No input is bound to this field. It is there so that the form has a rule about the list, which
  // is judged by the people of the current render and not by a form value.
  const { error } = Fields.useFormField('representatives', {
    validate: () => (people.length || isOptional ? undefined : __('Add at least one person')),
  });

  // Serves both adding and editing: a listed person's id opens that person, while the add button
  // passes a freshly generated id that no one in the list has yet.
  const open = (id: string) => openStep('ADD_PERSONAL_DETAILS', id);
  const remove = (person: Person) =>
    confirmDeletion({
      title: __('Remove %{name}?', { name: getPersonName(person) }),
      content: __('Their details and documents will be deleted.'),
      // The context changes only after the server has answered. If the removal is refused, the
      // await throws before setLegalEntity runs and the person stays in the list.
      onDelete: async () => setLegalEntity(await removePerson(legalEntity.id, person.id, context)),
      done: __('Person removed'),
      failed: __('This person couldn’t be removed. Please try again.'),
    });
  // Made once because it has two possible places: below the list, or inside the empty state when
  // there is no one yet.
  const addButton = (
    <Button
      variant="secondary"
      icon={PlusIcon}
      iconPosition="left"
      qaType="list-of-orepresentatives-add-new"
      css={{ justifySelf: 'start' }}
      onAction={() => open(generateId())}
    >
      {__('Add a person')}
    </Button>
  );
  // A person without documents is tagged as incomplete but still counts for the rule above. The
  // error text also checks that the list is empty, so it disappears with the first person even if
  // the form still holds the error.
  return (
    <VerificationScreen
      name="list-of-representative"
      title={isOptional ? __('Who else is involved in the business?') : __('Who owns and runs the business?')}
      subtitle={
        isOptional
          ? __('Add every partner, settlor, protector and beneficiary besides you.')
          : __('Add all directors, and everyone who owns or controls more than 25%.')
      }
    >
      {people.length ? (
        <>
          <div {...getQaProps('list-of-representatives-child-entities')}>
            <SettingsList label={__('People')}>
              {people.map((person) => (
                <SettingsList.Item
                  key={person.id}
                  title={getPersonName(person)}
                  description={getRepresentativeRoleLabel(person.roles)}
                  prefix={<IconThumbnail icon={UserIcon} variant="neutral" />}
                  value={!person.documents.length && <Tag variant="warning">{__('Incomplete')}</Tag>}
                  onEdit={() => open(person.id)}
                  onDelete={() => remove(person)}
                />
              ))}
            </SettingsList>
          </div>
          {addButton}
        </>
      ) : (
        <EmptyState about="people" isWhole header={__('No one yet')}>
          {addButton}
        </EmptyState>
      )}
      {error && !people.length && (
        <Text role="alert" font="body-xs-medium" color="danger">
          {error}
        </Text>
      )}
    </VerificationScreen>
  );
}

/** Who owns the business, runs it or signs for it. */
export const ListOfRepresentativesStep = () => <PeopleStep isOptional={false} />;

/** For a person who runs the business together with others. */
export const OtherPeopleStep = () => <PeopleStep isOptional />;
