// Form fields for the memberships or vouchers that something applies to.
import type { ReactNode } from 'react';
import { __, n__ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SelectionField, type SelectionOption } from '#src/shared-ui/pickers/SelectionField.tsx';
import { readMembershipNames } from './membershipTemplatesApi.ts';
import { vouchersApi } from './vouchersApi.ts';

/**
 * Flattens the JSON:API rows to the id and name that the picker works with. A failed request isn't
 * caught here; it rejects into the read in `PrepaidOptions`.
 */
async function readVouchers(): Promise<SelectionOption[]> {
  const { body } = await vouchersApi.readVoucherTemplatesList<{
    data: { id: string; attributes: { name: string } }[];
  }>();
  return body.data.map(({ id, attributes }) => ({ id, name: attributes.name }));
}

/**
 * What differs between the two pickers. The keys also form the `kind` type, so a new entry here
 * becomes a valid `kind` at once.
 */
const KINDS = {
  memberships: {
    read: () => readMembershipNames(),
    // A function, so that the texts are translated on render and not once when the module loads.
    words: () => ({
      label: __('Memberships'),
      placeholder: __('Select memberships'),
      allLabel: __('All memberships'),
    }),
    // The count picks the singular or the plural form.
    describeCount: (count: number) =>
      n__('%{count} selected membership', '%{count} selected memberships', count),
  },
  vouchers: {
    read: readVouchers,
    words: () => ({
      label: __('Vouchers'),
      placeholder: __('Select vouchers'),
      allLabel: __('All vouchers'),
    }),
    describeCount: (count: number) => n__('%{count} selected voucher', '%{count} selected vouchers', count),
  },
};

interface PrepaidOptionsProps {
  kind: keyof typeof KINDS;
  children: (options: SelectionOption[]) => ReactNode;
}

/** Loads the available choices. Renders nothing for a business that has none. */
export function PrepaidOptions({ kind, children }: PrepaidOptionsProps) {
  // The readers belong to the module-level `KINDS`, so a kind passes the same function on each
  // render.
  const { data: options, error, retry } = useNewestRead({}, KINDS[kind].read);
  // Data is tested before the error, so choices that are there win over an error. An empty array
  // is truthy and gets in here too; the comparison then gives `false`, which React renders as
  // nothing.
  if (options) return options.length > 0 && children(options);
  return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={68} />;
}

function PrepaidPickerField({ name, kind }: { name: string; kind: keyof typeof KINDS }) {
  const { words, describeCount } = KINDS[kind];
  return (
    <PrepaidOptions kind={kind}>
      {(options) => (
        <SelectionField name={name} options={options} describeCount={describeCount} {...words()} />
      )}
    </PrepaidOptions>
  );
}

/**
 * The comma in `<Values,>` keeps the TSX parser from taking the type parameter for a JSX tag.
 */
export const MembershipPickerField = <Values,>({ name }: { name: FieldName<Values> }) => (
  <PrepaidPickerField name={name} kind="memberships" />
);
export const VoucherPickerField = <Values,>({ name }: { name: FieldName<Values> }) => (
  <PrepaidPickerField name={name} kind="vouchers" />
);
