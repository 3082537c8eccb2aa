/*
 * Lists the chosen targets as one card per mapping step. Each step supplies its own lines from the
 * form's values and the loaded books, so a new step in MAPPING_STEPS appears here without a
 * change. The edit link hands the step's id back to the caller, which decides how to get there.
 */
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { __ } from '#src/settings/texts.ts';
import { useBooks } from './AccountingBooks.tsx';
import type { AccountingValues } from './accountingSettings.ts';
import { MAPPING_STEPS } from './mappingSteps.tsx';

interface MappingSummaryProps {
  values: AccountingValues;
  onEdit: (step: string) => void;
}

/** All choices, each with a link to the step where it was made. */
export function MappingSummary({ values, onEdit }: MappingSummaryProps) {
  const { books, accountOptions } = useBooks();
  return MAPPING_STEPS.map(({ id, name, linesOf }) => {
    // A step without lines gets no card. The comparison with 0 below matters, since React would
    // print a bare length of 0 as text.
    const lines = linesOf({ values, books, accountOptions });
    return (
      lines.length > 0 && (
        <SettingsCard
          key={id}
          title={name()}
          titleSuffix={
            <Link
              text={__('Edit')}
              aria-label={__('Edit %{name}', { name: name() })}
              onAction={() => onEdit(id)}
            />
          }
        >
          <DescriptionList>
            {lines.map(({ key, label, target }) => (
              <DescriptionList.Item key={key} direction="row" title={label} description={target} />
            ))}
          </DescriptionList>
        </SettingsCard>
      )
    );
  });
}
