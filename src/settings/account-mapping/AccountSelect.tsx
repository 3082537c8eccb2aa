/*
 * Renders a select for an account id, with the existing choices in one group and the ways to make
 * a new account in a second one. Picking a row passes its id to onChange, except for the row that
 * opens a dialog for typing a name. There onAddAccount turns the name into an id, which then goes
 * to onChange like any other choice. The only state kept here is whether that dialog is open; the
 * chosen value belongs to the parent.
 */
import { type ReactNode, useState } from 'react';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { isCreateNewAccountId, toCreateNewAccountId } from '#src/settings/accounting/wire.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { accountLabel, type MappingOption } from './mappedAccounts.ts';

interface NewAccountValues {
  name: string;
}

const Fields = FormBinding.of<NewAccountValues>();

/**
 * Stands in for an account id in the list. The selection handler catches it and opens the dialog,
 * so onChange never gets it.
 */
const TYPE_A_NAME = '__type_a_name__';

interface AccountSelectProps {
  label: string;
  isLabelHidden?: boolean;
  placeholder?: string;
  value: string;
  error?: ReactNode;
  accountOptions: readonly MappingOption[];
  onChange: (accountId: string) => void;
  /** Offers to add an account by name, and returns it. */
  onAddAccount?: (name: string) => { id: string };
  /** Suggests a new account with this name. */
  suggestedName?: string;
  /** What else can be chosen, such as going back to the default. */
  otherOptions?: readonly MappingOption[];
  disabled?: boolean;
  qaType?: string;
}

/** Chooses one of the service's accounts, or a new one. */
export function AccountSelect({
  accountOptions,
  value,
  onChange,
  onAddAccount,
  suggestedName,
  otherOptions = [],
  ...field
}: AccountSelectProps) {
  const [isNaming, setIsNaming] = useState(false);
  // A missing or empty suggestedName stays falsy here, and the suggestion row is left out.
  const suggested = suggestedName && toCreateNewAccountId(suggestedName);
  const options = [
    ...otherOptions,
    ...accountOptions,
    // A new account that was chosen by name isn't in the list yet.
    ...(isCreateNewAccountId(value) ? [{ id: value, label: accountLabel(value, accountOptions) }] : []),
  ];
  // Once the suggestion is the value, it is already listed among the options, so it is dropped
  // here to keep the same id from appearing twice.
  const additions = [
    ...(suggested && suggested !== value
      ? [{ id: suggested, label: __('New account “%{name}”', { name: suggestedName }) }]
      : []),
    ...(onAddAccount ? [{ id: TYPE_A_NAME, label: __('New account…') }] : []),
  ];
  return (
    <>
      <Select
        {...field}
        value={value || null}
        onSelectionChange={(id) => (id === TYPE_A_NAME ? setIsNaming(true) : onChange(id))}
      >
        {[options, additions]
          .filter((group) => group.length > 0)
          .map((group, index) => (
            <Select.List key={index}>
              {group.map(({ id, label }) => (
                <Select.Item key={id}>{label}</Select.Item>
              ))}
            </Select.List>
          ))}
      </Select>
      {isNaming && onAddAccount && (
        <FormBinding
          initialValues={{ name: '' }}
          onSubmit={({ name }: NewAccountValues) => {
            // The account has to be added first, because its id exists only afterwards. If adding
            // throws, the dialog stays open.
            onChange(onAddAccount(name.trim()).id);
            setIsNaming(false);
          }}
        >
          <FormDialog
            title={__('New account')}
            description={__('The account will be created when you finish the setup.')}
            submitLabel={__('Add')}
            onClose={() => setIsNaming(false)}
          >
            <Fields.TextField
              name="name"
              label={__('Account name')}
              autoFocus
              maxLength={100}
              validate={formValidators.required()}
            />
          </FormDialog>
        </FormBinding>
      )}
    </>
  );
}
