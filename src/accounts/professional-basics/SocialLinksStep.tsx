/*
 * Edits the handles of a person's social networks, with one text field for each network in use.
 * The form values decide which fields exist: a string, even an empty one, shows a field, and null
 * or a missing key hides it. Adding a network sets an empty string and removing it sets null, so
 * both count as ordinary form changes until the step is submitted. Saving sends the complete list
 * of remaining handles.
 */
import { useState } from 'react';
import { SOCIAL_NETWORKS, toHandle } from '#src/accounts/professional-profile/socialNetworks.ts';
import { __ } from '#src/accounts/texts.ts';
import {
  SOCIAL_HANDLE,
  SOCIAL_NETWORK_TYPES,
  type SocialNetworkType,
} from '#src/accounts/professional-profile/wire.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { AddSocialLinksModal } from './AddSocialLinksModal.tsx';
import { BasicsForm, type BasicsStepProps } from './BasicsForm.tsx';

const Fields = FormBinding.of<Handles>();

/** A network without a field is null or missing. */
type Handles = Partial<Record<SocialNetworkType, string | null>>;

/**
 * An empty or blank field is valid, so a field that was added by mistake doesn't block the step.
 * Other input is tested after `toHandle`, the same conversion that is used for saving, so a link
 * is judged by the handle taken from it.
 */
const checkHandle = (typed: string | null = '') =>
  !typed?.trim() || SOCIAL_HANDLE.test(toHandle(typed))
    ? undefined
    : __('Enter your username or a link to your page.');

function HandleFields() {
  const { values, setFieldValue } = Fields.useFormContext();
  const [isAdding, setAdding] = useState(false);
  // Tests for a string and not for truthiness, or a field that was just added with '' wouldn't
  // appear. The fields follow the order of `SOCIAL_NETWORK_TYPES`, not the order in which they
  // were added.
  const shown = SOCIAL_NETWORK_TYPES.filter((type) => typeof values[type] === 'string');
  // Only these are offered in the modal, so a network can't be added twice and its handle can't be
  // overwritten with ''.
  const others = SOCIAL_NETWORK_TYPES.filter((type) => !shown.includes(type));
  return (
    <>
      {shown.map((type) => (
        <Fields.TextField
          key={type}
          name={type}
          label={SOCIAL_NETWORKS[type].label}
          placeholder={__('Username or link')}
          autoCapitalize="none"
          spellCheck={false}
          validate={checkHandle}
          fieldSuffix={
            <Button
              size="l"
              variant="tertiary"
              icon={TrashIcon}
              isLabelHidden
              onAction={() => void setFieldValue(type, null)}
            >
              {__('Remove %{name}', { name: SOCIAL_NETWORKS[type].label })}
            </Button>
          }
        />
      ))}
      {others.length > 0 && (
        <div>
          <Button variant="secondary" icon={PlusIcon} iconPosition="left" onAction={() => setAdding(true)}>
            {__('Add social links')}
          </Button>
        </div>
      )}
      <AddSocialLinksModal
        socialNetworks={others}
        isOpen={isAdding}
        onClose={() => setAdding(false)}
        onSubmit={(type) => void setFieldValue(type, '')}
      />
    </>
  );
}

/**
 * Networks that the profile doesn't have get no key, and so no field.
 */
const toHandles = ({ socialNetworks }: BasicsStepProps['profile']): Handles =>
  Object.fromEntries(socialNetworks.map(({ type, handle }) => [type, handle]));

export function SocialLinksStep({ save, ...step }: BasicsStepProps) {
  // Goes through all types and not just the typed ones. A removed or missing network becomes ''
  // before the conversion, and the filter drops empty handles. With one network set to null and
  // another to 'sam', only the second can be in the list: a removal shows by absence, not as an
  // entry of its own.
  const saveLinks = (typed: Handles) =>
    save({
      socialNetworks: SOCIAL_NETWORK_TYPES.map((type) => ({
        type,
        handle: toHandle(typed[type] ?? ''),
      })).filter(({ handle }) => handle),
    });
  return (
    <BasicsForm
      title={__('Where else can clients find you?')}
      subtitle={__('These links appear on your profile.')}
      {...step}
      toValues={toHandles}
      onSave={saveLinks}
    >
      <HandleFields />
    </BasicsForm>
  );
}
