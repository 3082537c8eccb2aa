import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { fieldCounterId, fieldDescriptionId, fieldLabelId, fieldStatusMessageId } from './fieldIds.ts';
import { FieldStructure } from './FieldStructure.tsx';
import type { FieldOptions } from './useField.ts';

const footer = css({ display: 'flex', gap: '200' });
const COUNTER = { marginInlineStart: 'auto', flexShrink: 0, fontVariantNumeric: 'tabular-nums' } as const;

interface FieldFrameProps extends Omit<FieldOptions, 'showCounter' | 'getCounterText'> {
  counter?: string;
  /** The id of the labelled control, if it isn't "input-<id>". */
  htmlFor?: string;
  /** For a control that can't be focused through its label. */
  onLabelClick?: () => void;
  /** Shown directly below the inputs. */
  hints?: ReactNode;
  children: ReactNode;
}

/** Arranges all parts of a `FieldStructure` around a control. `useField` returns its properties. */
export function FieldFrame({
  id,
  htmlFor = inputId(id),
  onLabelClick,
  label,
  isLabelHidden,
  isRequired,
  showRequiredHint,
  description,
  error,
  isError,
  success,
  counter,
  fieldSuffix,
  hints,
  children,
  ...rest
}: FieldFrameProps) {
  const part = (idOf: typeof fieldLabelId) => ({ id: idOf(id), qaType: idOf(rest.qaType) });
  return (
    <FieldStructure {...rest}>
      {(error || isError) && <FieldStructure.ErrorAnchor />}
      {label && (
        <FieldStructure.Label
          {...part(fieldLabelId)}
          htmlFor={htmlFor}
          isLabelHidden={isLabelHidden}
          isRequired={isRequired}
          showRequiredHint={showRequiredHint}
          onClick={onLabelClick}
        >
          <FieldStructure.Label.Text>{label}</FieldStructure.Label.Text>
        </FieldStructure.Label>
      )}
      {/* Extra height from a taller neighbour goes below the field's texts, not above them. */}
      <FieldStructure.InputGroup css={{ flexGrow: 0 }}>
        {children}
        {fieldSuffix}
      </FieldStructure.InputGroup>
      {hints}
      <FieldStructure.StatusMessage {...part(fieldStatusMessageId)} error={error} success={success} />
      {(description || counter) && (
        <div className={footer}>
          <FieldStructure.Description {...part(fieldDescriptionId)} text={description} />
          <FieldStructure.Description {...part(fieldCounterId)} text={counter} css={COUNTER} />
        </div>
      )}
    </FieldStructure>
  );
}
