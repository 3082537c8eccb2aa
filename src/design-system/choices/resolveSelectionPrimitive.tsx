/*
 * Chooses the visible control for a selectable row by name. `resolveSelectionPrimitive` returns a
 * component together with the class its row needs, and the adapters above it translate the common
 * `RowState` into the properties of each kind of control. They only draw; the caller supplies the
 * state.
 */
import { type ComponentType, createContext } from 'react';
import { cx, type StyleObject } from '#src/design-system/foundations/css.ts';
import { CheckboxParts } from '#src/design-system/toggles/CheckboxParts.tsx';
import { CumulativeParts } from '#src/design-system/toggles/CumulativeParts.tsx';
import { RadioParts } from '#src/design-system/toggles/RadioParts.tsx';

export const PRIMITIVE_TYPE_NONE = 'none';
export type PrimitiveType = 'checkbox' | 'radio' | 'cumulative' | typeof PRIMITIVE_TYPE_NONE;

/** For a disabled row: "partial" fades the control and the texts, "full" fades everything, pictures too. */
export const SelectionDisabledVariantContext = createContext<{ disabledVariant: 'partial' | 'full' }>({
  disabledVariant: 'partial',
});
SelectionDisabledVariantContext.displayName = 'Quorvel.DesignSystem.SelectionDisabledVariantContext';

/**
 * One shape for all controls, though not each uses all of it: `isIndeterminate` has an effect on
 * none but the checkbox. `error` is `unknown` because only its truthiness counts.
 */
interface RowState {
  isSelected?: boolean;
  isIndeterminate?: boolean;
  isDisabled?: boolean;
  error?: unknown;
  focusRingClasses?: string;
}

export const getRadioWrapperClassName = ({ css }: { css?: StyleObject }) =>
  RadioParts.getWrapperProps({ css }).className;

/**
 * A disabled radio doesn't show the error.
 */
export const RadioListPrimitive = ({ focusRingClasses, isSelected, isDisabled, error }: RowState) => (
  <RadioParts.Primitive
    focusRingClasses={focusRingClasses}
    isSelected={isSelected}
    isDisabled={isDisabled}
    hasError={Boolean(error) && !isDisabled}
  />
);

/**
 * Here `isDisabled` is passed on beside `hasError`, so an error is still handed over for a
 * disabled checkbox.
 */
const CheckboxListPrimitive = ({ isSelected, error, ...rest }: RowState) => (
  <CheckboxParts.Primitive {...rest} isChecked={isSelected} hasError={Boolean(error)} />
);

/**
 * Takes neither an error nor the indeterminate state. The focus ring goes on the outer span,
 * together with the class for the current state.
 */
function CumulativeListPrimitive({ isSelected: isChecked, isDisabled, focusRingClasses }: RowState) {
  const { className } = CumulativeParts.getPrimitiveProps({ isChecked, isDisabled });
  return (
    <span className={cx(className, focusRingClasses)}>
      <CumulativeParts.Primitive isChecked={isChecked} />
    </span>
  );
}

/** The control of a selectable row, and the row's class for it. */
export function resolveSelectionPrimitive({
  primitiveType,
  ...row
}: RowState & { primitiveType?: string; css?: StyleObject }): {
  wrapperClassName: string;
  Primitive: ComponentType<RowState> | null;
} {
  // `primitiveType` is any string, so "none", `undefined` and unknown names all reach the default.
  // Callers must check `Primitive` for `null` before rendering it. The components are defined
  // outside the function, so repeated calls return the same ones and React keeps the control
  // mounted.
  switch (primitiveType) {
    case 'cumulative':
      return {
        wrapperClassName: cx(CumulativeParts.getWrapperProps().className, 'group'),
        Primitive: CumulativeListPrimitive,
      };
    case 'checkbox':
      return {
        wrapperClassName: CheckboxParts.getWrapperProps().className,
        Primitive: CheckboxListPrimitive,
      };
    case 'radio':
      // The row's `css` has an effect in this case only.
      return { wrapperClassName: getRadioWrapperClassName(row), Primitive: RadioListPrimitive };
    default:
      return { wrapperClassName: '', Primitive: null };
  }
}
