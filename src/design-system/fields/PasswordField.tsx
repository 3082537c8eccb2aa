/*
 * Renders a password input with a button that shows or hides the text, and optionally a checklist
 * of rules. The rules run again on each render against the current value, and their result decides
 * both the state of each line and whether the caller's error text appears. The field, the list and
 * the button are tied together by ids derived from one field id.
 */
import { type ReactNode, useId, useState } from 'react';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { MinusCircleIcon } from '#src/design-icons/MinusCircleIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/design-system/texts.ts';
import { FieldFrame } from './FieldFrame.tsx';
import { InputStructure } from './InputStructure.tsx';
import type { TextFieldProps } from './TextField.tsx';
import { useField } from './useField.ts';

const passwordHintsId = (id: string) => `${id}-password-hints`;
const showPasswordId = (id: string) => `${id}-show-password`;

export interface PasswordRule {
  label: ReactNode;
  isValid: (password: string) => boolean;
}

/**
 * Both props are left out because the show button owns them: it sits in the suffix and switches
 * the type.
 */
export interface PasswordFieldProps extends Omit<TextFieldProps, 'type' | 'suffix'> {
  /** The rules as a checklist that updates while typing. It replaces the error text. */
  validators?: PasswordRule[];
}

const list = css({ display: 'grid', gap: '50', marginBlockStart: '50' });
const rule = recipe({
  base: { display: 'flex', gap: '50', textStyle: 'body.xs.regular' },
  variants: {
    state: {
      met: { color: 'foreground.positive' },
      open: { color: 'foreground.neutralFaded' },
      failed: { color: 'foreground.danger' },
    },
  },
});
const SIGNS = { met: CheckCircleIcon, open: MinusCircleIcon, failed: WarningCircleIcon };

/**
 * Colour and icon don't reach a screen reader, so hidden text repeats the state. Open and failed
 * both read as not met.
 */
function Rule({ state, children }: { state: keyof typeof SIGNS; children: ReactNode }) {
  // JSX treats a lowercase or looked-up tag differently from a component, so the icon needs a
  // capitalised variable.
  const Sign = SIGNS[state];
  return (
    <li className={rule({ state })}>
      <Sign size="s" />
      {children}
      <VisuallyHidden>{state === 'met' ? __('Met') : __('Not met')}</VisuallyHidden>
    </li>
  );
}

export function PasswordField({ validators = [], error, ...rest }: PasswordFieldProps) {
  const generatedId = useId();
  const [isShown, setIsShown] = useState(false);
  // Settled before useField runs, because the list and the button need the same id even when the
  // caller gives none.
  const id = rest.id ?? generatedId;
  // The rules see only the value prop, so a field with validators has to be controlled. Null or
  // undefined is checked as an empty string.
  const password = String(rest.value ?? '');
  const hasRules = validators.length > 0;
  // Errors that the rules don't cover, such as the server's, are still shown.
  const breaksRule = validators.some(({ isValid }) => !isValid(password));
  // While a rule is broken, the error text is held back but the field stays marked as failed. With
  // "scissors", a rule asking for a number and an error, the checklist shows the problem; with
  // "scissors1" the error text appears.
  const { frame, control } = useField({
    ...rest,
    id,
    error: breaksRule ? undefined : error,
    isError: Boolean(error) || rest.isError,
    'aria-describedby': cx(hasRules && passwordHintsId(id), rest['aria-describedby']),
  });
  // An unmet rule turns from open to failed only once the field has an error, so an empty new form
  // isn't red from the start.
  const hints = hasRules && (
    <ul id={passwordHintsId(id)} className={list}>
      {validators.map(({ label, isValid }, index) => (
        <Rule key={index} state={isValid(password) ? 'met' : frame.isError ? 'failed' : 'open'}>
          {label}
        </Rule>
      ))}
    </ul>
  );

  return (
    <FieldFrame {...frame} hints={hints}>
      <InputStructure
        autoCapitalize="none"
        autoCorrect="off"
        spellCheck={false}
        inputDir="ltr"
        {...control}
        type={isShown ? 'text' : 'password'}
        suffix={
          <InputStructure.ActionSuffix
            id={showPasswordId(id)}
            icon={isShown ? EyeSlashIcon : EyeIcon}
            actionLabel={isShown ? __('Hide password') : __('Show password')}
            onAction={() => setIsShown(!isShown)}
            // The focus stays where it is: in the input after a click, on the button after a key press.
            onClick={undefined}
          />
        }
      />
    </FieldFrame>
  );
}
PasswordField.displayName = 'Quorvel.DesignSystem.PasswordField';
